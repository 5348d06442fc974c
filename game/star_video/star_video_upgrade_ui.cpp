#include "game/star_video/star_video_upgrade_ui.h"

#include <algorithm>
#include <utility>

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/anim/tween.h"
#include "engine/base/format.h"
#include "engine/base/random.h"
#include "game/items/backpack_model.h"
#include "proto/game_message.pb.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/widgets/properties_grow_ui.h"

ENG_CLASS(StarVideoUpgradeUI, BaseFullScreen)

namespace CUI::View {

constexpr float kDegreeRunSeconds = 0.5f;
constexpr int kBarWithoutLabel = -1;

void StarVideoUpgradeUI::AddListeners() {
    using Self = StarVideoUpgradeUI;
    Listen(EventConstants::StarVideo_ScAvworksInviteDiscuss, Bind<&Self::OnScAvworksInviteDiscussSucc>(this));
    Listen(EventConstants::StarVideo_ScAvworksUpgradeStar, Bind<&Self::OnScAvworksUpgradeStarSucc>(this));
    Listen(EventConstants::StarVideo_InviteItemSelected, Bind<&Self::OnSelectedInvitationItem>(this));
    Listen(EventConstants::StarVideo_UpgradeSelectPopConfirm, Bind<&Self::OnUpgradeSelectPopConfirm>(this));
    Listen(BackpackModel::Event_PropUpdate, Bind<&Self::RefreshStock>(this));
}

void StarVideoUpgradeUI::InitUI() {
    m_Use->onClickCustom = Bind<&StarVideoUpgradeUI::OnUseButtonClick>(this);
    m_Autofill->onClickCustom = Bind<&StarVideoUpgradeUI::OnAutofillButtonClick>(this);
    m_Tabs->E_OnNotifyToggleOn = Bind<&StarVideoUpgradeUI::OnTabSelected>(this);
    m_Tabs->LabelNormalColor = Color::FromBytes(195, 177, 177);
    m_Tabs->LabelSelectColor = Color::FromBytes(255, 255, 255);
}

// The player may come back from the shop, with more invitations.
void StarVideoUpgradeUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenBackgroupUI(kStarVideoBackground);
    if (!RenewWork(m_Work)) return;
    SetData(m_Work);
    RefreshUI();
}

void StarVideoUpgradeUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
    m_Comments.clear();
    m_HasBegunComments = false;
    RefreshProgressHalo(0);
}

void StarVideoUpgradeUI::SetData(AVWorkPtr work) {
    const auto* row = StarVideoRules::BaseRowOf(work->cid());
    if (!row) return Log::Error("AVWorksBaseCfg has no row {0}", work->cid());
    const bool isAnother = m_Work && m_Work->uuid() != work->uuid();
    m_Work = std::move(work);
    m_Row = row;
    if (!std::exchange(m_HasBegunComments, true) || isAnother) {
        m_Comments.clear();
        if (std::ranges::any_of(m_Work->disc_consume_nums(), [](int used) { return used > 0; }))
            AddDiscussionExplanation(0, {});
    }

    const int star = m_Work->star_level();
    Log::Info("curinfo starlevel：{0}", star);
    if (star > row->StarLevelLimit) Log::Error("星级超过升星上限了");
    if (star == row->StarLevelLimit) Log::Info("已到达星级上限");
    const int target = IsAtLimit() ? row->StarLevelLimit : star + 1;
    const auto* starRow = StarVideoRules::StarRowOf(*row, target);
    const auto* costRow = StarVideoRules::CostRowOf(*row, target);
    if (!starRow || !costRow) Log::Error("升星配置不存在");
    m_Total = starRow ? std::max(starRow->TotalDiscussion, 0) : 0;
    m_Costs = costRow ? StarVideoRules::CostsOf(*costRow) : decltype(m_Costs){};
    m_UpgradeTip->Show(TipType::StarVideoBeginCreatUI_Upgrade, row->Id);
}

bool StarVideoUpgradeUI::IsAtLimit() const {
    return m_Work->star_level() >= m_Row->StarLevelLimit;
}

int StarVideoUpgradeUI::Degree() const {
    return IsAtLimit() ? m_Total : std::clamp(m_Work->discuss_degree(), 0, m_Total);
}

void StarVideoUpgradeUI::RefreshUI() {
    if (!m_Work) return;
    m_Debris.RefreshDebris(*m_Row);
    m_Face.RefreshCover(*m_Row);
    m_Face.RefreshAttr(*m_Work);
    m_Face.RefreshTopInfo(*m_Work, *m_Row);
    RefreshStarLevelPanel();
    RefreshDiscussionProgress();
    RefreshProgressHalo(Degree());
    RefreshLikePanel();
    RefreshDiscussionExplanationPanel();
    RefreshTabBar();
}

void StarVideoUpgradeUI::RefreshStarLevelPanel() {
    ShowFirstNodes(m_GreyStars, m_Row->StarLevelLimit);
    ShowFirstNodes(m_Stars, m_Work->star_level());
}

void StarVideoUpgradeUI::RefreshDiscussionProgress() {
    m_Bar->SetValue(Degree(), m_Total, kBarWithoutLabel);
    m_DegreeText->SetText(std::to_string(Degree()));
    m_TotalText->SetText(Format("/{0}", m_Total));
}

void StarVideoUpgradeUI::RunDiscussionProgress(int degree, int total, Callback<> onComplete) {
    m_Bar->PlayProgressTween(degree, total, kDegreeRunSeconds, std::move(onComplete));
    m_DegreeText->SetText(std::to_string(degree));
    m_TotalText->SetText(Format("/{0}", total));
}

// Those that shine already stay as they are.
void StarVideoUpgradeUI::RefreshProgressHalo(int degree) {
    constexpr float kLightSeconds = 0.1f;
    const int step = m_Total / StarVideoRules::kDiscussionLevels;
    const auto lit = static_cast<size_t>(step > 0 ? degree / step : 0);
    for (size_t index = 0; index < m_Halos.Size(); ++index) {
        KillTweens(m_Halos[index]);
        if (index < lit) {
            ScaleTo(m_Halos[index], 1, kLightSeconds);
        } else {
            m_Halos[index]->SetLocalScale({0, 0, 0});
        }
    }
}

void StarVideoUpgradeUI::RefreshLikePanel() {
    constexpr int64_t kLikesPerInvitation = 10;
    int64_t comments = 0;
    for (int kind = 0; kind < static_cast<int>(m_Likes.Size()); ++kind) {
        const int used = kind < m_Work->disc_consume_nums_size() ? m_Work->disc_consume_nums(kind) : 0;
        m_Likes[static_cast<size_t>(kind)]->SetText(std::to_string(used * kLikesPerInvitation));
        comments += used * kLikesPerInvitation;
    }
    m_CommentCount->SetText(std::to_string(comments));
}

// The newest comment slides in from above, once there are more than the view holds.
void StarVideoUpgradeUI::RefreshDiscussionExplanationPanel() {
    constexpr float kSlideSeconds = 0.2f;
    m_CommentHeader->SetText(Format("{0}的评论区", m_Work->av_name()));
    m_CommentPool->Create(m_Comments, [this](Node* entry) {
        if (m_CommentPool->mIndex < m_CommentPool->mNum) return;
        const float hidden = entry->Height() * static_cast<float>(m_CommentPool->mNum) - m_CommentView->ViewSize().y;
        if (hidden <= 0) return;
        m_CommentView->SetPosition({0, 1 - entry->Height() / hidden});
        ScrollTo(m_CommentView, {0, 1}, kSlideSeconds);
    });
}

// One of the comments on one of the work's tags.
void StarVideoUpgradeUI::AddDiscussionExplanation(int64_t addition, const RoleAttrList& gains) {
    const auto anyOf = [](const auto& list) {
        return list[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(list.size())))];
    };
    if (m_Row->Flag.empty()) return;
    const auto rows = Velmark::Core::XProto::ConfigService::Instance().AVWorksCommentCfgList.FindAll(
        [tag = anyOf(m_Row->Flag)](const auto& row) { return row.TagID == tag; });
    if (!rows.empty()) m_Comments.insert(m_Comments.begin(), {"", anyOf(rows)->CommentContent, addition, gains});
}

void StarVideoUpgradeUI::OnScAvworksInviteDiscussSucc(const GEvent& event) {
    if (!RenewWorkIfNamed(m_Work, event.GetData<AVWorkPtr>(0))) return;
    const bool isNewStar = event.GetData<bool>(1);
    const int reached = isNewStar ? m_Total : m_Work->discuss_degree();
    AddDiscussionExplanation(int64_t{reached} - event.GetData<int>(2),
                             *event.GetData<std::shared_ptr<RoleAttrList>>(3));
    SetData(m_Work);
    if (isNewStar) EndStarRun();
    if (IsAtLimit()) return RefreshUI();
    if (m_RunningToStar) return;  // its end shows this reply, too

    if (isNewStar) {
        m_RunningToStar = m_Work->star_level();
        RunDiscussionProgress(reached, reached, {});
        m_StarRunCall = ToolKit::DelayCall(kDegreeRunSeconds, Bind<&StarVideoUpgradeUI::EndStarRun>(this));
        return RefreshInvitationPanel();  // what was chosen is spent
    }
    m_Face.RefreshAttr(*m_Work);
    RunDiscussionProgress(Degree(), m_Total, Callback<>(this, [this] { RefreshProgressHalo(Degree()); }));
    RefreshLikePanel();
    RefreshDiscussionExplanationPanel();
    RefreshTabBar();
}

// Not the callback of the bar, which another value would cancel.
void StarVideoUpgradeUI::EndStarRun() {
    const std::optional<int> star = std::exchange(m_RunningToStar, std::nullopt);
    if (!star) return;
    ToolKit::StopDelayCall(m_StarRunCall);
    ShowStarGains(*star);
    RefreshUI();
}

void StarVideoUpgradeUI::OnScAvworksUpgradeStarSucc(const GEvent& event) {
    if (!RenewWorkIfNamed(m_Work, event.GetData<AVWorkPtr>(0))) return;
    SetData(m_Work);
    RefreshUI();
    ShowStarGains(m_Work->star_level());
}

void StarVideoUpgradeUI::ShowStarGains(int star) const {
    const auto* row = StarVideoRules::StarRowOf(*m_Row, star);
    if (!row) return;
    const auto gains = RoleAttrList(StarVideoRules::AttributesOf(*row)).Attrs;
    PropertiesGrowUI::OpenUI("升星成功", {gains.begin(), gains.end()});
}

}  // namespace CUI::View
