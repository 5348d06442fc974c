// The pinboard with a photo of each partner. Its template ties photos and labels to partners by the ids in their names:
// "Partner1001", "Bond1001", and "1001_1002" for a pair.
#pragma once

#include "game/partners/partner_model.h"
#include "game/partners/popularity_digits.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/controls/scroll_rect_button.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// One photo on the board. It remembers the partner it was last given, which is how the click
// handler learns whose page to open.
class PartnerUIItem final : public ScrollRectButton {
public:
    // info must not be empty, since it is read at once.
    void SetData(const PartnerModel::Partner& info);
    const PartnerModel::Partner& GetData() const { return partnerInfo; }
    void SetXinVis(bool isShow) { imgXin->SetActive(isShow); }

private:
    Widget<TextBase> txtName{this, "txtName"};
    Widget<Node> imgXin{this, "imgXin"};
    Widget<Image> imgProgress{this, "imgProgress"};
    Widget<TextBase> txtXinLevel{this, "txtXinLevel"};
    Widget<Node> commisionPoint{this, "commisionPoint", kOptional};

    void UpdateRedPoint();

    PartnerModel::Partner partnerInfo;
};

// The screen that holds the photos and both sets of labels. It fills them from the shared model
// and keeps no list of partners of its own.
class PartnerUI final : public BaseFullScreen {
public:
    // Counts tabs from 1, unlike the enum below.
    void SetTabOn(int tabId) override;

private:
    // The values are compared with the toggles' ids, so their order has to match the template.
    enum Tab { kMyBonds, kTheirBonds };

    Widget<RawImage> rawImgLine{this, "rawImgLine"};
    Widget<Image> imgRole{this, "imgRole"};
    Widget<Node> textMe{this, "textMe"};
    Widget<Node> textOther{this, "textOther"};
    Widget<TextBase> txtPopNum{this, "txtPopNum"};
    Widget<PopularityDigits> m_Level{this, "Level"};
    Widget<CustomButton> PopularityBtn{this, "PopularityBtn"};
    Widget<CustomToggleGroup> m_TabNav{this, "TabNav"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;

    void OnPartnersChange();
    void ShowCardItemUI();
    // Takes the two ids in either order; null if the board has no label for the pair.
    TextBase* GetTextBy2Id(int cid1, int cid2) const;
    void GetRelationshipHandler();
    void GetPopularityInfoHandler();
    void OnTabSelected(CustomToggle* toggle);
    void OnPopularityBtn();
    void PartnerUIItemClickHandler(CustomButton* button);

    // Filled once in InitUI with components found below this screen's nodes, and not owned here.
    std::vector<PartnerUIItem*> partnerUIItem;
    std::vector<TextBase*> textMeArr, textOtherArr;
};

}  // namespace CUI::View
