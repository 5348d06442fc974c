/*
 * Fills the three pages of the picker and reports what the player picks on them. The owner hands
 * each page a callback through SetAction: the emoticon page puts it on its buttons, while the
 * sticker and phrase pages keep it and call it from OnItemSelected with the picked item's string.
 * Stickers are listed within SetAction, phrases anew with each RefreashUI.
 */
#include "game/social/chat/face_pages.h"

#include "game/account/player_role_info.h"
#include "game/social/chat_model.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(FaceLittleUI, eng::Component)
ENG_CLASS(FaceBigUI, eng::Component)
ENG_CLASS(FaceBigUIItem, CustomToggle)
ENG_CLASS(FaceTalkUI, eng::Component)
ENG_CLASS(FaceTalkUIItem, CustomToggle)

namespace CUI::View {

void FaceLittleUI::SetAction(const Callback<CustomButton*>& action) {
    // Hidden buttons are included, so that they have their icon and callback when they are shown
    // later.
    for (CustomButton* button : node->Below<CustomButton>(/*withInactive=*/true)) {
        SpriteTool::SetFaceContentIcon1(button->node->name, button->node->Get<Image>());
        button->onClickCustom = action;
    }
}

void FaceBigUIItem::SetFace(const std::string& name) {
    faceName = name;
    SpriteTool::SetFaceContentIcon2(name, m_BigFace.Get());
}

// Names are appended to the list, so this is to be called once per page, and after ChatModel has
// read its limits, since a later change of them doesn't reach the list.
void FaceBigUI::SetAction(Callback<std::string> picked) {
    action = std::move(picked);
    m_ItemsSelectGroup->E_OnNotifyToggleOn = Bind<&FaceBigUI::OnItemSelected>(this);

    const auto addSet = [this](const std::string& name, int count) {
        for (int number = 1; number <= count; ++number)
            bigFaceNameList.push_back(name + std::to_string(number));
    };
    // With the default limits the list holds banban1 to banban20, then boy1 to boy6 or girl1 to
    // girl6, so index 20 is the first one that depends on the sex. A limit of 0 adds no names.
    addSet("banban", ChatModel::MaxBFaceCatNum);
    PlayerRoleInfo::Sex == 1 ? addSet("boy", ChatModel::MaxBFaceBoyNum) : addSet("girl", ChatModel::MaxBFaceGirlNum);
    ListPool* pool = m_ItemsSelectGroup->ItemsPool();
    pool->Create(static_cast<int>(bigFaceNameList.size()), [this, pool](int index) {
        pool->GetItemComponent<FaceBigUIItem>(index)->SetFace(bigFaceNameList[static_cast<size_t>(index)]);
    });
}

void FaceBigUI::OnItemSelected(CustomToggle* toggle) {
    m_ItemsSelectGroup->SetAllTogglesOff();  // first, since the pick may hide the page
    action(toggle->node->Get<FaceBigUIItem>()->GetFaceName());
}

void FaceTalkUIItem::SetTalkInfo(const std::string& info) {
    talkInfo = info;
    m_Text->SetText(info);
}

void FaceTalkUI::SetAction(Callback<std::string> picked) {
    action = std::move(picked);
    m_ItemsSelectGroup->E_OnNotifyToggleOn = Bind<&FaceTalkUI::OnItemSelected>(this);
}

void FaceTalkUI::RefreashUI(const std::vector<std::string>& phrases) {
    m_NoPhrases->SetActive(phrases.empty());
    ListPool* pool = m_ItemsSelectGroup->ItemsPool();
    // The lambda has its own copy of the phrases and so doesn't depend on the caller's vector
    // after this call.
    pool->Create(static_cast<int>(phrases.size()), [pool, phrases](int index) {
        pool->GetItemComponent<FaceTalkUIItem>(index)->SetTalkInfo(phrases[static_cast<size_t>(index)]);
    });
}

void FaceTalkUI::OnItemSelected(CustomToggle* toggle) {
    m_ItemsSelectGroup->SetAllTogglesOff();
    action(toggle->node->Get<FaceTalkUIItem>()->GetTalkInfo());
}

}  // namespace CUI::View
