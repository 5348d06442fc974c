// The mail box: the envelopes, and the letter that is chosen.
#pragma once

#include "engine/anim/tween.h"
#include "engine/ui/scroll_view.h"
#include "game/items/item_list.h"
#include "game/social/mail/mail_item.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"
#include "ui/texts/link_image_text.h"

namespace CUI::View {

// Pairs the letter in curInfo with the marked envelope in LastSelectedItem. After a rebuild the
// same mail may sit in another envelope; the mark then moves while the letter stays as it is.
class MailPop final : public BasePop {
    Widget<Node> m_Empty{this, "emptyUI"};
    Widget<Node> m_NotEmpty{this, "notEmptyUI"};
    Widget<ScrollView> m_ListScroll{this, "ListScroll"};
    Widget<ScrollView> m_LetterScroll{this, "LetterScroll"};
    // Shares its node with m_ItemsSelectGroup: the pool makes the envelopes, the group reports the
    // one that was turned on.
    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};
    Widget<CustomToggleGroup> m_ItemsSelectGroup{this, "ItemsGrids"};
    Widget<TextBase> m_Title{this, "LetterTitle"};
    Widget<TextBase> m_Time{this, "LetterTime"};
    Widget<TextBase> m_Sender{this, "txtSender"};
    Widget<LinkImageText> m_Content{this, "txtContent"};
    Widget<ItemList> m_Things{this, "itemList"};
    Widget<Node> m_Finished{this, "ImgFinished"};
    Widget<CustomButton> BtnClearReaded{this, "BtnClearReaded"};
    Widget<CustomButton> BtnOneKeyGet{this, "BtnOneKeyGet"};
    Widget<CustomButton> BtnGet{this, "BtnGet"};
    // Both write buttons lead to OnBtnWrite, and Clear hides neither.
    Widget<CustomButton> BtnWrite1{this, "BtnWrite1"};
    Widget<CustomButton> BtnWrite2{this, "BtnWrite2"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;

    void Clear();
    void MailListGetHandler();
    void ShowFirstMail();
    void Choose(int index);
    void OnItemSelected(CustomToggle* toggle);
    void GetOneItemBackHandler(const GEvent& event);
    void OnHrefClickHandler(const std::string& href);
    void OnBtnGet();
    void OnBtnOneKeyGet();
    void OnBtnClearReaded();
    void OnBtnWrite();

    // Null until the first choice, hence the test before it is unmarked.
    Ref<MailItem> LastSelectedItem;
    // Null while no letter is open. It is the model's own record and no copy, so flags set
    // elsewhere show here, and comparing pointers tells whether the mail is still in the list.
    MailModel::Mail curInfo;
    // Kept so that the next claim can finish this stamp first.
    Tween m_Stamping;
    bool m_IsListStale = false;  // a new one came while it was hidden
};

}  // namespace CUI::View
