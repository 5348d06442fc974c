/*
 * Shows the player's grade beside the next one, what the next one demands, and the buttons that
 * lead there by a stage battle or a contest. Refresh redraws everything from GradeModel, and the
 * model's register event calls it again. During a contest a timer counts down to the end of the
 * current status, then asks the server for the new one, which closes the circle. The cups can be
 * leafed through by tier without touching the rest. Both ways to promotion pass CheckNeeds first
 * and send their request only after some words have been told.
 */
#include "game/grade/grade_promote_ui.h"

#include <algorithm>
#include <utility>

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/battle/forms/fight_before_pop.h"
#include "game/fans/fans_add_path_way_pop.h"
#include "game/grade/grade_cup_item.h"
#include "game/grade/grade_model.h"
#include "game/grade/grade_position_detail_pop.h"
#include "game/grade/grade_sign_up_pop.h"
#include "game/grade/grade_words.h"
#include "game/items/item_prop_manager.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GradePromoteUI, UIBaseBehaviour)

namespace CUI::View {

// Tiers count from 1 and this array from 0, so tier 3 takes the icon at index 2. The length also
// sets how far the arrows can go.
constexpr const char* kTierIcons[] = {"Primary", "Jonior", "Senior"};
constexpr int kTiers = std::ssize(kTierIcons);

void GradePromoteUI::OnCreate() {
    UIBaseBehaviour::OnCreate();
    m_NameListBtn->onClickCustom = Bind<&GradePromoteUI::OnNameListBtn>(this);
    m_SignUpBtn->onClickCustom = Bind<&GradePromoteUI::OnSignUpBtn>(this);
    m_PromoteBtn->onClickCustom = Bind<&GradePromoteUI::OnPromoteBtn>(this);
    m_LookBtn->onClickCustom = Bind<&GradePromoteUI::OnLookBtn>(this);
    m_Arrow0->onClickCustom = Bind<&GradePromoteUI::OnArrowBtn0>(this);
    m_Arrow1->onClickCustom = Bind<&GradePromoteUI::OnArrowBtn1>(this);
}

void GradePromoteUI::AddListeners() {
    Listen(EventConstants::GradeRegisterInfoUpdate, Bind<&GradePromoteUI::Refresh>(this));
}

void GradePromoteUI::OnEnable() {
    constexpr float kSlide = 40, kSlideSeconds = 0.22f;
    // Forgetting the tier makes the cups play their entrance again when they are next drawn.
    m_ArrivedLevel = 0;
    // A slide still under way is finished first, or the sheet's halfway position would be taken as
    // its resting place. The new one then starts 40 to the side and ends where the sheet stands.
    m_Slide.Complete();
    m_Slide = MoveAnchoredX(m_Sheet.Get(), m_Sheet->AnchoredPosition().x + kSlide, kSlideSeconds).From();
}

void GradePromoteUI::OnGradeInfoUpdate() {
    // No longer matches the player's grade, so the cups are chosen anew; a Refresh from the event
    // alone keeps the tier she is looking at.
    m_CupsOfGrade = 0;
    Refresh();
}

// The order matters: the first call writes the schedule and blanks the countdown, and the second
// may replace the one and restart the other.
void GradePromoteUI::Refresh() {
    UpdateCenterInfo();
    UpdateButtonInfo();
}

static void ShowNeed(Text& text, int need, int own) {
    constexpr Color kMet = Color::FromBytes(94, 58, 92), kLacking = Color::FromBytes(212, 108, 127);
    text.SetText(std::to_string(need));
    // Having exactly what is needed counts as met.
    text.SetColor(own >= need ? kMet : kLacking);
}

void GradePromoteUI::UpdateCenterInfo() {
    const GradeModel& grades = *DataAccess::gradeModel;
    const auto* nextGrade = grades.GetNextGradeCfg();
    if (const auto* now = grades.GetCurGradeCfg()) {
        // A level outside the tiers keeps the old icon instead of reading past the array.
        if (now->GradeLevel >= 1 && now->GradeLevel <= kTiers)
            SpriteTool::SetGradeIcon(kTierIcons[now->GradeLevel - 1], m_GradeImg.Get());
        m_GradeTxt->SetText(now->Name);
        m_GradeNowTxt->SetText(now->Name);
        SpriteTool::SetCommonSprite(now->RankLabel, m_GradeQualityNowBg.Get());
        // Stores the new grade and compares the old one in a single step. The higher of the two
        // tiers is shown: with the current grade in tier 1 and the next in tier 2, the cups of
        // tier 2 come up.
        if (std::exchange(m_CupsOfGrade, now->GradeID) != now->GradeID)  // else the player may look at others
            SetCupsInfo(std::max(now->GradeLevel, nextGrade ? nextGrade->GradeLevel : 0));
    }

    const Challenge* next = grades.GetNextGradeChallegeCfg();
    // No next challenge means the top is reached, so the demands give way to the best-grade text
    // and the rest is skipped.
    m_BottomGo->SetActive(next != nullptr);
    m_BestGradeTxt->SetActive(!next);
    if (!next) return;
    if (nextGrade) SpriteTool::SetCommonSprite(nextGrade->RankLabel, m_GradeQualityNextBg.Get());
    m_GradeNextTxt->SetText(next->Name);
    ShowNeed(*m_LevelNeedTxt, next->RequireLevel, PlayerRoleInfo::Level);
    ShowNeed(*m_FansTxt, next->RequireFans, GradeModel::OwnFans());
    ShowNeed(*m_InfurienceTxt, next->RequireGuildImpact, GradeModel::OwnInfluence());
    m_TestingTimeTxt->SetText("");
    for (Text* price : {m_ConsumeTxt.Get(), m_SignUpConsumeTxt.Get(), m_PromoteComsumeTxt.Get()})
        price->SetText(std::to_string(next->RequireCyNum));
    if (next->RequireCyType) {
        for (Image* icon : {m_SignUpConsumeImg.Get(), m_PromoteConsumeImg.Get()})
            icon->SetSprite(SpriteTool::GetItemMiniIcon(next->RequireCyType));
    }
    m_TimeTipsTxt->node->SetActive(next->PromoteType == GradeModel::kByContest);
    m_TimeTipsTxt->SetText(GradeWords::Schedule(*next));
}

void GradePromoteUI::SetCupsInfo(int gradeLevel) {
    // The arrows pass the shown tier plus or minus one unchecked; the clamp keeps a 0 or a 4
    // within 1 to 3.
    m_CurShowLevel = std::clamp(gradeLevel, 1, kTiers);
    m_Arrow0->Show(m_CurShowLevel > 1);
    m_Arrow1->Show(m_CurShowLevel < kTiers);
    const auto cups = DataAccess::gradeModel->GetCupsList(m_CurShowLevel);
    if (cups.empty()) return;
    m_CupListPool->Create(static_cast<int>(cups.size()), [this, cups](int index) {
        auto* cup = m_CupListPool->GetItemComponent<GradeCupItem>(index);
        cup->SetData(*cups[static_cast<size_t>(index)], DataAccess::gradeModel->CurrentGrade());
        // The tier is marked as arrived only at the last cup, so each cup of the batch still sees
        // the old value and makes its entrance. Only the latest tier is remembered: going from 1
        // to 2 and back plays it again, while a redraw of the same tier does not.
        if (m_ArrivedLevel != m_CurShowLevel) cup->Arrive(index);
        if (index == std::ssize(cups) - 1) m_ArrivedLevel = m_CurShowLevel;
    });
}

void GradePromoteUI::UpdateButtonInfo() {
    using enum GradeRegisterStatus;
    const Challenge* next = DataAccess::gradeModel->GetNextGradeChallegeCfg();
    // Stopped before any return, so that no old countdown goes on ticking when there is no next
    // grade or it needs no contest.
    m_Timer.Stop();
    if (!next) return;
    m_PromoteBtn->Show(next->PromoteType == GradeModel::kByStage);

    const auto& state = DataAccess::gradeModel->GradeRegisterInfo;
    const bool hasContest = next->PromoteType == GradeModel::kByContest;
    // Without a contest or its state the status falls back to GrsUnknown, which hides the
    // contest's buttons and tips below.
    const auto status = hasContest && state ? static_cast<GradeRegisterStatus>(state->register_status()) : GrsUnknown;
    if (hasContest && status == GrsUnknown) Log::HarmlessError(state ? "报名数据为GrsUnknown" : "报名信息为空");

    const bool hasSignedUp = state && state->is_register() == 1;
    const bool hasList = status == GrsRegistering || status == GrsReviewing;
    // While registering, a player who has not signed up gets the button, and one who has may look
    // at the list. While reviewing, the latter can still look, but the former sees that it is too
    // late.
    m_SignUpBtn->Show(status == GrsRegistering && !hasSignedUp);
    m_LookBtn->Show(hasList && hasSignedUp);
    m_CantSignUpImg->SetActive(status == GrsNotregister || (status == GrsReviewing && !hasSignedUp));
    m_InfoTipsTxt->node->SetActive(hasList);
    m_TestingGo->SetActive(status == GrsFihgting && SecondsOfStatus() > 0);
    if (hasList) ShowSignUp(*next);
    if (status == GrsFihgting)
        m_TimeTipsTxt->SetText(hasSignedUp ? "您已报名本次考核,请等待考核结果" : "您未报名本次考核,请等待下次");
    // Runs in any status with time left, not just while the countdown is visible, because the tick
    // is also what notices that the status has ended.
    if (hasContest && SecondsOfStatus() > 0) m_Timer.Start(0, 1000, Bind<&GradePromoteUI::SecondsTickHandler>(this));
}

void GradePromoteUI::ShowSignUp(const Challenge& next) {
    // The register info must exist here; the caller makes sure of it, as its status is known only
    // with a state.
    const int count = DataAccess::gradeModel->GradeRegisterInfo->register_count();
    m_SignUpLockImg->SetActive(!GradeModel::Qualifies(next));
    // A positive number is the limit, 0 means that all are admitted, and a negative one leaves the
    // tip empty.
    if (next.AdmissionCount > 0)
        m_InfoTipsTxt->SetText(Format("当前报名{0}人,本次录取{1}人", count, next.AdmissionCount));
    else
        m_InfoTipsTxt->SetText(next.AdmissionCount == 0 ? Format("当前报名{0}人,本次录取无限人", count) : "");
}

int32_t GradePromoteUI::SecondsOfStatus() {
    const auto& state = DataAccess::gradeModel->GradeRegisterInfo;
    // Goes below zero once the time has passed: an end at 1000 seen at 1003 gives -3. The tick
    // handler relies on that sign, while 0 also stands for having no state.
    return state ? static_cast<int32_t>(state->status_time() - DataAccess::playerInfoModel->GetTimestamp()) : 0;
}

// The server decides when the contest goes on, so it is asked what comes next.
void GradePromoteUI::SecondsTickHandler() {
    const int32_t left = SecondsOfStatus();
    m_TestingTimeTxt->SetText(ToolKit::GetTimeString(std::max(left, 0)));
    if (left > 0) return;
    m_TestingGo->SetActive(false);
    // At exactly 0 the countdown is hidden but the timer goes on; the server is asked only on a
    // later tick, when the time has surely passed. Stopping the timer first keeps the request from
    // being repeated with each tick.
    if (left == 0) return;
    m_Timer.Stop();
    DataAccess::gradeModel->CS_GRADE_REGISTER_INFO();
}

void GradePromoteUI::OnNameListBtn() {
    UIManager::Instance().OpenUI<GradePositionDetailPop>();
}

void GradePromoteUI::OnLookBtn() {
    if (auto* pop = UIManager::Instance().OpenUI<GradeSignUpPop>()) pop->SetInfo();
}

// Checks level, fans, influence and price in that order and speaks only of the first that falls
// short. If the item to pay with has no config row, it returns false without a toast.
bool GradePromoteUI::CheckNeeds(const Challenge& next, const std::string& levelToast) {
    if (PlayerRoleInfo::Level < next.RequireLevel) {
        MsgCenter::ShowToast(levelToast);
    } else if (GradeModel::OwnFans() < next.RequireFans) {
        MsgCenter::ShowConfirm("当前粉丝不足，是否查看增加粉丝的方式？", {}, {},
                               [](const Value&) { UIManager::Instance().OpenUI<FansAddPathWayPop>(); });
    } else if (GradeModel::OwnInfluence() < next.RequireGuildImpact) {
        MsgCenter::ShowConfirm("您协会的影响力不足，成员参与协会活动可增加影响力，是否前往协会？", {}, {},
                               [](const Value&) { LinkNavigation::UILink(Link::Guild); });
    } else if (ItemPropManager::Instance().GetItemCount(next.RequireCyType) < next.RequireCyNum) {
        if (const auto* item = ConfigService::Instance().ItemsCfgList.GetOne(next.RequireCyType))
            MsgCenter::ShowToast(Format("{0}不足", item->Name));
    } else {
        return true;
    }
    return false;
}

void GradePromoteUI::OnPromoteBtn() {
    GradeModel& grades = *DataAccess::gradeModel;
    const Challenge* next = grades.GetNextGradeChallegeCfg();
    if (!next || !CheckNeeds(*next, Format("需要达到{0}级，可通过主线和挂机提升等级", next->RequireLevel))) return;
    // The reward row is not used further on; it only has to exist before the battle form may open.
    if (!grades.GetNextGradeRewardCfg()) return Log::Error("gradeRewardCfg 为空");
    const auto* stage = grades.GetNextGradeStageCfg();
    if (!stage) return Log::Error("stagesCfg 为空");

    auto* pop = UIManager::Instance().OpenUI<FightBeforePop>();
    if (!pop) return;
    // The form calls back first, then the words are told, and only their end sends the challenge.
    // The callback keeps the pointer to the config row, which therefore has to outlive the form.
    pop->SetPanelInfo(FightMode::GradePromote, stage->StageID, 0, [next] {
        GradeWords::Tell(next->PromoteAnimateID, [] { DataAccess::gradeModel->CS_GRADE_CHALLENGE(); });
    });
}

void GradePromoteUI::OnSignUpBtn() {
    const Challenge* next = DataAccess::gradeModel->GetNextGradeChallegeCfg();
    if (!next || !CheckNeeds(*next, "您的等级不足，可通过主线和挂机提升等级")) return;
    // The request waits for the end of the words, so signing up is not yet done when this returns.
    GradeWords::Tell(next->RegisterAnimateID, [] { DataAccess::gradeModel->CS_GRADE_REGISTER(); });
}

}  // namespace CUI::View
