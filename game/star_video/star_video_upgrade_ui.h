// Raises the stars of a work: invitations fill its discussion degree, then debris pays for the star. A star that costs
// no debris comes with the invitation that fills the degree. The tabs stand in star_video_upgrade_ui_tabs.cpp.
#pragma once

#include <optional>

#include "engine/ui/scroll_view.h"
#include "game/star_video/star_video_invitation_item.h"
#include "game/star_video/star_video_upgrade_item.h"
#include "ui/controls/custom_progress.h"
#include "ui/framework/base_full_screen.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::View {

class StarVideoUpgradeUI final : public BaseFullScreen {
public:
    struct Stock {
        int owned;
        int degreeEach;
    };

    // How many to take of each kind, the last kind first, without passing the need.
    static std::vector<int> AutofillCounts(const std::vector<Stock>& stocks, int need);

    void SetData(AVWorkPtr work);
    void RefreshUI();

private:
    WorkDebrisWidgets m_Debris{this};
    WorkFaceWidgets m_Face{this, "m_AttrPool"};
    WidgetList<Node> m_GreyStars{this, "starLevelGreyStars"};
    WidgetList<Node> m_Stars{this, "starLevelStars"};
    Widget<CustomProgress> m_Bar{this, "discussionProgress"};
    Widget<CustomProgress> m_PreviewBar{this, "discussionFakeProgress"};
    WidgetList<Node> m_Halos{this, "progressHaloTransList"};
    Widget<TextBase> m_DegreeText{this, "curDiscussionLevelText"};
    Widget<TextBase> m_TotalText{this, "maxDiscussionLevelText"};
    WidgetList<TextBase> m_Likes{this, "likeNumTexts"};
    Widget<TextBase> m_CommentCount{this, "commentNumText"};
    Widget<TextBase> m_CommentHeader{this, "discussionExplanationHeaderText"};
    Widget<ListPool> m_CommentPool{this, "discussionExplanationListPool"};
    Widget<ScrollView> m_CommentView{this, "discussionExplanationScrollRect"};
    Widget<CustomToggleGroup> m_Tabs{this, "invitationOrUpgradeTabBar"};
    Widget<Node> m_UpgradeTab{this, "upgradeTab"};
    Widget<UI_RedTip> m_UpgradeTip{this, "upgradeTabRedTip"};
    Widget<Node> m_InvitationArea{this, "invitationItemContainer"};
    Widget<Node> m_UpgradeArea{this, "upgradeItemContainer"};
    WidgetList<StarVideoInvitationItem> m_Invitations{this, "invitationItems"};
    WidgetList<StarVideoUpgradeItem> m_Slots{this, "upgradeItems"};
    Widget<Node> m_Buttons{this, "availButtonPanel"};
    Widget<CustomButton> m_Autofill{this, "autofillButton"};
    Widget<CustomButton> m_Use{this, "useButton"};
    Widget<Node> m_NotYetHint{this, "unavailTipTextObject"};
    Widget<Node> m_LimitHint{this, "maxStarLevelTipTextObject"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    bool IsAtLimit() const;
    int Degree() const;  // between 0 and the total

    void RefreshStarLevelPanel();
    void RefreshDiscussionProgress();
    void RunDiscussionProgress(int degree, int total, Callback<> onComplete);
    void RefreshProgressHalo(int degree);
    void RefreshLikePanel();
    void RefreshDiscussionExplanationPanel();
    void AddDiscussionExplanation(int64_t addition, const RoleAttrList& gains);

    void OnScAvworksInviteDiscussSucc(const GEvent& event);
    void EndStarRun();
    void OnScAvworksUpgradeStarSucc(const GEvent& event);
    void ShowStarGains(int star) const;

    void RefreshTabBar();
    void OnTabSelected(CustomToggle* toggle);
    void RefreshInvitationPanel();
    void RefreshUpgradePanel();
    void RefreshStock();
    void CheckGlobalMaxFlag();
    void OnSelectedInvitationItem(const GEvent& event);
    void OnUpgradeSelectPopConfirm(const GEvent& event);
    void OnAutofillButtonClick();
    void OnUseButtonClick();
    void UseDebris();
    void UseInvitations();
    void InviteDiscuss();

    // Both or neither.
    AVWorkPtr m_Work;
    const StarVideoRules::BaseRow* m_Row = nullptr;
    int m_Total = 0;  // the degree that the next star needs; at the limit, that of the last one
    std::array<int, StarVideoRules::kDebrisSlots> m_Costs{};

    int64_t m_PreviewDegree = 0;
    bool m_IsUpgradeTab = false;
    std::vector<DiscussExplanationItemModel> m_Comments;  // of this visit, the newest first
    bool m_HasBegunComments = false;
    std::optional<int> m_RunningToStar;  // while the bar runs to its end for a star that the work has already
    std::string m_StarRunCall;
};

}  // namespace CUI::View
