/*
 * Counts idle seconds between two server messages and shows them with the coin rate and an effect
 * that grows with the time. AskForInfo sends the request, and IdleInfoHandler takes the info from
 * the event into m_CurInfo. IdleInfoUI then takes over the server's count and starts the timer
 * that redraws each second. A reply to collecting or speeding up goes the same way through
 * IdleInfoGetHandler, which also lets effects fly and opens the reward pop. Until m_CurInfo is
 * set, the buttons do nothing.
 */
#include "game/mainscreen/main_hook_idle.h"

#include "config/conf_value.h"
#include "config/links.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/anim/tween.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "game/account/system_open_manager.h"
#include "game/battle/fight_model.h"
#include "game/cards/role_base.h"
#include "game/mainscreen/hook_reward_pop.h"
#include "game/mainscreen/hook_speed_pop.h"
#include "game/mainscreen/on_hook_model.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "proto/game_message.pb.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_pop_event_manager.h"

ENG_CLASS(MainHookIdle, BaseEventListener)

namespace CUI::View {
namespace {

bool IsOpen() {
    return DataAccess::systemOpenModel->IsSystemOpen(System::IdlePlay, false);
}

int LongestTime() {
    return ConfValue(Conf::IdleLongestSeconds);
}

// The longest time is tested first, so level 3 is reached even if the configured limit is below
// 300. With a higher limit, 59 seconds give 0, 60 give 1, 299 still 1, and 300 give 2.
int LevelOf(int seconds) {
    constexpr int kSome = 60, kMore = 300;
    if (seconds >= LongestTime()) return 3;
    return seconds >= kMore ? 2 : seconds >= kSome ? 1 : 0;
}

// No form gives no node, which FlyTo accepts, so a missing screen or header only leaves out its
// flight.
Node* FindBelow(const BaseFormsBehaviour* form, std::string_view name) {
    return form ? ToolKit::FindChildDeep(form->node, name) : nullptr;
}

// Tasks and goals lead here.
const LinkNavigation::Entry s_EarningsEntry(Link::IdleEarnings, [](const Callback<BaseForms*>& opened) {
    const auto* screen = UIManager::Instance().GotoUI(UIConst::MainUI, 0, opened);
    if (!screen) return;
    // The widget switches its own node off until info has come, so a search among active nodes
    // alone could miss it.
    constexpr bool kWithInactive = true;
    for (MainHookIdle* idle : screen->node->Below<MainHookIdle>(kWithInactive))
        idle->PointAtEarnings();
});

}  // namespace

void MainHookIdle::AddListeners() {
    Listen(EventConstants::OnHookModel_IdleInfo, Bind<&MainHookIdle::IdleInfoHandler>(this));
    Listen(EventConstants::OnHookModel_IdleInfoGet, Bind<&MainHookIdle::IdleInfoGetHandler>(this));
    Listen(RoleBase::E_OnPlayerLevelUp, Bind<&MainHookIdle::AskForInfo>(this));
    Listen(EventConstants::MainStagePassNtf, Bind<&MainHookIdle::AskForInfo>(this));
    Listen(EventConstants::Reconnect_Login_Success, Bind<&MainHookIdle::AskForInfo>(this));
}

void MainHookIdle::OnStart() {
    m_HookRewardBtn->onClickCustom = Bind<&MainHookIdle::OnHookRewardUI>(this);
    m_HookSpeedBtn->onClickCustom = Bind<&MainHookIdle::OnHookSpeeUI>(this);
    m_HookRewardView->onClickCustom = Bind<&MainHookIdle::ShowHookRewardView>(this);
    // Hidden until IdleInfoUI finds a main stage; the request below starts that.
    node->SetActive(false);
    AskForInfo();
}

void MainHookIdle::AskForInfo() {
    if (IsOpen()) DataAccess::onHookModel->CsIdlePlayInfo();
}

// Before the server has told of them there is nothing to point at.
void MainHookIdle::PointAtEarnings() {
    constexpr int kAbove = 1;
    // Remembers the wish while there is no info. IdleInfoUI calls this again once info is there,
    // and that call clears the flag.
    m_IsToPoint = !m_CurInfo;
    if (!node->ActiveInTree()) return;
    DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg("点击收取挂机收益", m_HookRewardBtn.Get(), kAbove,
                                                         UINodesManager::kAboveScreens);
}

void MainHookIdle::OnHookRewardUI() {
    if (m_CurInfo) DataAccess::onHookModel->CsIdlePlayGet(OnHookModel::kCollect, OnHookModel::kFree);
}

void MainHookIdle::OnHookSpeeUI() {
    if (!m_CurInfo) return;
    if (auto* pop = UIManager::Instance().OpenUI<HookSpeedPop>()) pop->SetData(*m_CurInfo);
}

void MainHookIdle::ShowHookRewardView() {
    if (m_CurInfo) UIManager::Instance().OpenUI<HookRewardReviewPop>();
}

void MainHookIdle::IdleInfoHandler(const GEvent& event) {
    // If idle play isn't open, the info isn't taken over and the widget is hidden.
    if (!IsOpen()) return node->SetActive(false);
    m_CurInfo = event.GetData<std::shared_ptr<Velmark::IdlePlayInfo>>(0);
    IdleInfoUI();
}

// Something was collected, or time was sped up.
void MainHookIdle::IdleInfoGetHandler(const GEvent& event) {
    const auto reply = event.GetData<std::shared_ptr<Velmark::SC_IDLE_PLAY_GET>>(0);
    if (!reply->has_info()) return;
    // Points at the info inside the reply but shares ownership of the whole reply, so the reply
    // lives as long as m_CurInfo needs it and nothing is copied.
    m_CurInfo = {reply, &reply->info()};
    IdleInfoUI();
    FlyTo(FindBelow(UIManager::Instance().GetUIIfExist(UIConst::MainUI), "LevelCircleBG"), "ui_guaji_shoucai_jingyan");
    FlyTo(FindBelow(UIManager::Instance().GetSubFormUI("HeaderUI"), "Resource_SilverCoin"), "ui_guaji_shoucai_maobi");
    // The pop waits a second, a little longer than the 0.8 seconds that the pieces fly. The
    // callback holds the reply until then.
    constexpr float kHasArrived = 1;
    ToolKit::DelayCall(kHasArrived, Callback<>(this, [this, reply] { ShowEarnings(reply); }));
}

// A new level that they brought has its say first.
void MainHookIdle::ShowEarnings(const std::shared_ptr<Velmark::SC_IDLE_PLAY_GET>& reply) {
    constexpr float kPause = 0.05f;
    // Looks again every 0.05 seconds while other pops are playing, and hands the same reply on
    // each time.
    if (UIPopEventManager::Instance().IsPlaying) {
        ToolKit::DelayCall(kPause, Callback<>(this, [this, reply] { ShowEarnings(reply); }));
    } else if (auto* pop = UIManager::Instance().OpenUI<HookRewardPop>()) {
        pop->SetData(reply->info(), reply->drop_items());
    }
}

void MainHookIdle::IdleInfoUI() {
    const FightModel& fights = *DataAccess::fightModel;
    // Without a current main stage the widget hides and the returns below leave count and timer as
    // they were. A wish to point stays noted too.
    node->SetActive(fights.CurMainStageId != 0);
    if (!fights.CurMainStageId) return Log::RedInfo("curMainStageId == 0 ,可能是因为没有挑战过关卡");
    if (!fights.GetCurMainStageCfg()) return Log::Error("mainStageCfg == null ,可能是因为没有挑战过关卡");

    m_NowSeconds = m_CurInfo->played_time();
    // Set together with the count, so that the next tick measures its gap from this message and
    // not from an older one.
    m_LastTick = DataAccess::playerInfoModel->GetTimestamp();
    Log::RedInfo("服务器下发当前挂机时间 == {0}", m_NowSeconds);
    ShowProgress();
    constexpr int kSecond = 1000;
    m_SecondsTimer.Start(kSecond, kSecond, Bind<&MainHookIdle::SecondsTickHandler>(this));
    if (m_IsToPoint) PointAtEarnings();
}

void MainHookIdle::SecondsTickHandler() {
    // Stops at the largest int, since one more would overflow, which is undefined for signed
    // numbers.
    if (m_NowSeconds < INT32_MAX) ++m_NowSeconds;
    ShowProgress();
    // The server's time may have gone on without this, as in the background.
    constexpr uint64_t kJump = 10;
    const uint64_t now = DataAccess::playerInfoModel->GetTimestamp();
    // Stores the new time and compares with the old one in one step. After 1000, a tick at 1010
    // passes, but one at 1011 asks the server for the true count. Adding to the old time, instead
    // of subtracting it from the new one, keeps a clock that went back from wrapping round to a
    // huge gap.
    if (now > std::exchange(m_LastTick, now) + kJump) AskForInfo();
}

// A new grade raises the rate at any time.
void MainHookIdle::ShowProgress() {
    m_TxtCoin->SetText(Format("+{0}/分", DataAccess::onHookModel->InitHookExpCoin().totleCoin));
    // Only the shown time stops at the limit; m_NowSeconds counts on.
    m_TxtTime->SetText(ToolKit::SecondToSF(static_cast<uint64_t>(std::min(m_NowSeconds, LongestTime()))));
    // The effect is started on a change of level, not on each tick. m_EffectType begins at -1, so
    // the first call sets it up even for level 0.
    if (const int level = LevelOf(m_NowSeconds); level != m_EffectType) ShowLevel(level);
}

void MainHookIdle::ShowLevel(int level) {
    m_EffectType = level;
    m_ExpNoEffect->SetActive(level == 0);
    m_ExpEffextContainer->SetActive(level != 0);
    if (level == 0) return;
    // The old effects go in the callback that brings the new node, not before PlayEffect, so the
    // container isn't emptied ahead of time.
    const auto replaceOthers = [this](const Node* effect) {
        const auto all = m_ExpEffextContainer->Children();
        // Walks a copy, because destroying a child may change the list of children during the
        // loop.
        for (Node* other : std::vector(all.begin(), all.end())) {
            if (other != effect) Destroy(other);
        }
    };
    UIEffectManager::Instance().PlayEffect(Format("zhujiemian_guaji_{0}", level), m_ExpEffextContainer.Get(), {}, 1,
                                           UINodesManager::kAboveScreens, Callback<Node*>(this, replaceOthers));
}

// Each piece of the effect flies by itself.
void MainHookIdle::FlyTo(const Node* target, const char* effect) {
    if (!target) return;
    // The place is taken now and kept by value, so the flight neither needs the target later nor
    // follows it if it moves.
    const auto fly = [place = target->WorldCenter()](Node* pieces) {
        constexpr float kFlight = 0.8f, kEnd = 1;
        for (Node* piece : pieces->Children())
            MoveInWorld(piece, place, kFlight).SetEase(Ease::CubicIn);
        // Clears the effect away after one second, when the flight of 0.8 seconds is over. The Ref
        // is held for that time in place of a bare pointer.
        ToolKit::DelayCall(kEnd, [pieces = Ref<Node>(pieces)] { Destroy(pieces); });
    };
    UIEffectManager::Instance().PlayEffect(effect, m_HookRewardBtn->node, {}, 1, UINodesManager::kAboveScreens,
                                           Callback<Node*>(this, fly));
}

}  // namespace CUI::View
