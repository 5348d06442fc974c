/*
 * Runs a timed game in which the player pets a live2d cat and is rewarded by the number of touches
 * the cat answered. Play resets the form and builds the stage, GameStart starts the clock, and
 * either the clock or a confirmed early exit leads to HandIn, which sends the count. The answer
 * comes back as an event, opens the rewards, and then SayGoodbye lets a timer close the form.
 * m_IsExit ties this together: it is false just while a game runs, and so decides whether closing
 * asks first and whether a count may be sent.
 */
#include "game/bar/cat/lu_mao_ui.h"

#include "core/data_access.h"
#include "core/log.h"
#include "core/time_converter.h"
#include "core/tool_kit.h"
#include "engine/base/error.h"
#include "engine/base/random.h"
#include "engine/input/input.h"
#include "engine/loop/calls.h"
#include "game/bar/lu_mao_model.h"
#include "game/mainscreen/touch_handler.h"
#include "proto/game_message.pb.h"
#include "res/live2d/live2d_rt_mgr.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/rewards_ui.h"

ENG_CLASS(LuMaoUI, BaseFullScreen, FIELD(CAT_OFFSET_CENTER))

namespace CUI::View {

constexpr const char* DESC_PLAYING = "正在努力掏空斑斑的零食...";
constexpr const char* EXIT_TXT =
    "还能再享受一下轻松时光,确定要现在就离开吗\n<color=#ca6c5e>提前关闭将无法获得全部奖励</color>";
constexpr const char* OVER_ANIM = TouchHandler::END_FLAG;
// Serves for loading, for filtering touches and for the goodbye animation, so all three must keep
// using the same name.
constexpr const char* kPettedCat = "lumao";
constexpr float kClockFadeSeconds = 0.4f;

LuMaoUI::LuMaoUI() = default;
LuMaoUI::~LuMaoUI() = default;

void LuMaoUI::OpenUI() {
    if (auto* form = UIManager::Instance().OpenUI<LuMaoUI>()) form->Play();
}

void LuMaoUI::AddListeners() {
    Listen(LuMaoModel::E_OnLuMaoRes, Bind<&LuMaoUI::OnRewardRes>(this));
}

void LuMaoUI::InitUI() {
    constexpr int kIntroText = 500001;
    m_CloseBtn->onClickCustom = Bind<&LuMaoUI::GameExit>(this);
    m_StartBtn->onClickCustom = Bind<&LuMaoUI::GameStart>(this);
    m_CdText->SetText(DESC_PLAYING);
    UiExt::SetTxtById(m_IntroTxt.Get(), kIntroText, /*isdecode*/ false);
}

void LuMaoUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenBackgroupUI("112026");
    if (m_RTMgr) m_RTMgr->ShowRTCamera(true);
}

// The window has another size. In the next frame everything around has it, too.
void LuMaoUI::OnRect() {
    if (m_RTMgr) AfterFrames(1, Bind<&LuMaoUI::UpdatePos>(this));
}

void LuMaoUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
    if (m_RTMgr) m_RTMgr->ShowRTCamera(false);
}

void LuMaoUI::OnDestroy() {
    BaseFullScreen::OnDestroy();
    ReleaseStage();
}

// Also when the session ends, and then no main screen may follow.
void LuMaoUI::ReleaseSelf() {
    if (Destroyed()) return;
    if (IsVisible()) BackgroudUI::Instance()->Show(false);
    m_RTTexture->SetTexture(nullptr);
    ReleaseStage();
    BaseFullScreen::ReleaseSelf();
}

void LuMaoUI::Leave() {
    // Visibility has to be read before ReleaseSelf, which takes the form down. A form that was
    // hidden goes without opening the main screen over whatever is showing.
    const bool wasVisible = IsVisible();
    ReleaseSelf();
    if (wasVisible) UIManager::OpenMainUI();
}

// Brings a form back to the state before a game, even one that was already in use. Stopping
// m_Leaving matters there: a goodbye still counting down would close the new game.
void LuMaoUI::Play() {
    m_Timer.Stop();
    m_Leaving.Stop();
    m_CDGroup->alpha = 0;
    m_IsExit = true;
    m_Count = 0;
    m_StartBtn->Show(true);
    m_Intro->SetActive(true);
    // The old stage must go first, as BindModelNode overwrites m_RTMgr and the former manager
    // would then miss its Release.
    ReleaseStage();
    BindModelNode(Live2dRTMgr::LoadL2dNode("Live2dRoot", /*isMainUI*/ false));
    LoadCat();
}

void LuMaoUI::BindModelNode(Live2dRTMgr* mgr) {
    m_RTMgr = mgr;
    mgr->IsInterAct = true;
    mgr->OnTouchEnd = Bind<&LuMaoUI::OnTouchEnd>(this);
    m_RTTexture->SetTexture(mgr->RT());
    OFF_SET.x = mgr->X_OffSet();
}

// A cat that can't be loaded, by an error or a null result, leaves CatHandler empty. The form
// stays open, and GameStart then leaves instead of starting the clock.
void LuMaoUI::LoadCat() {
    constexpr float kCloseUp = 2.27f;
    PlotL2dRoleCtrler* cat = nullptr;
    try {
        cat = m_RTMgr->LoadL2dRole(kPettedCat);
    } catch (const Error& failure) {
        Log::Error("{0}", failure.what());
    }
    if (!cat) return;
    cat->node->SetLocalScale({kCloseUp, kCloseUp, 1});
    const Vec3 place = m_RTMgr->UIToWorldPos(Center.Get(), CAT_OFFSET_CENTER);
    CatHandler = std::make_unique<TouchHandler>(this, cat->node, TalkBubble.Get(), place);
    CatHandler->BindCtrler(cat);
    CatHandler->OnClick = Bind<&LuMaoUI::OnClickSucceed>(this);
}

// Runs a frame after the resize, when the stage may already be gone. The texture is fetched again
// after InitRT, and the cat's place is computed anew from the moved Center.
void LuMaoUI::UpdatePos() {
    if (!m_RTMgr || !CatHandler) return;
    m_RTMgr->InitRT();
    m_RTTexture->SetTexture(m_RTMgr->RT());
    CatHandler->SetModelPos(m_RTMgr->UIToWorldPos(Center.Get(), CAT_OFFSET_CENTER));
}

// The handler goes before the manager, because it works on the cat's node that the manager loaded.
// A second call does nothing, so OnDestroy may follow ReleaseSelf.
void LuMaoUI::ReleaseStage() {
    CatHandler.reset();
    if (m_RTMgr) m_RTMgr->Release();
    m_RTMgr = nullptr;
}

Vec3 LuMaoUI::GetPosition() {
    const auto touches = Input::Touches();
    if (touches.empty()) return OFF_SET;
    const Vec2 finger = touches.front().position;
    // Maps the screen to -1..1 on both axes, then shifts by OFF_SET. A finger at three quarters of
    // the width and half the height gives (0.5, 0), and with an OFF_SET of (1, -0.25) the cat
    // looks at (1.5, -0.25). A finger in the exact centre equals no finger at all.
    return OFF_SET + Vec3{finger.x / static_cast<float>(Screen::Width()) * 2 - 1,
                          finger.y / static_cast<float>(Screen::Height()) * 2 - 1, 0};
}

void LuMaoUI::GameStart() {
    constexpr int kGameSeconds = 30;  // the first of them is taken at once
    if (!CatHandler) return Leave();
    FadeTo(m_CDGroup, 1, kClockFadeSeconds);
    m_StartBtn->Show(false);
    m_Intro->SetActive(false);
    // Must be set before PlayCountDown, whose tick counts this value down.
    m_CountDown = kGameSeconds;
    PlayCountDown();
    CatHandler->Start();
    m_IsExit = false;
}

void LuMaoUI::PlayCountDown() {
    constexpr int32_t kSecondMs = 1000;
    const auto tick = [this] {
        SetCountDown(--m_CountDown);
        if (m_CountDown <= 0) GameOver();
    };
    // With no delay before the first tick, 30 becomes 29 at once and 0 is reached 29 seconds
    // later. Going on after the exit question begins with such a tick too, so a second already
    // begun counts as spent.
    m_Timer.Start(0, kSecondMs, {this, tick});
}

void LuMaoUI::SetCountDown(int time) {
    m_CdTimer->SetText(TimeConverter::ChangeSecsToString(time));
}

void LuMaoUI::OnTouchEnd(const std::string& rolename, const std::string& hitid) {
    if (CatHandler && rolename == kPettedCat) CatHandler->PlayAnimExp(rolename, hitid, /*enforce*/ false);
}

void LuMaoUI::OnClickSucceed() {
    constexpr const char* effects[] = {"lumao_makalong_01", "lumao_makalong_02"};
    ++m_Count;
    // The range follows the size of the array, so another effect joins the draw by being added to
    // the list.
    const std::string effect = effects[Random::Shared().Range(0, static_cast<int>(std::size(effects)))];
    UIEffectManager::Instance().PlayEffect(effect, m_EffectNode.Get(), {}, 1, UINodesManager::kAbovePops);
}

void LuMaoUI::GameOver() {
    constexpr int kTimeUpSound = 14;
    ToolKit::PlayUISound(kTimeUpSound);
    // Without this the timer would tick on below zero and call GameOver again every second.
    m_Timer.Stop();
    FadeTo(m_CDGroup, 0, kClockFadeSeconds);
    HandIn();
}

void LuMaoUI::GameExit() {
    m_Timer.Stop();
    // True before the start and again after HandIn, so closing while the reward is on its way or
    // during the goodbye asks nothing.
    if (m_IsExit) return Leave();
    LetPet(false);  // the clock stands still, and the stage feels fingers through the question
    const auto stay = [this](const Value&) {
        LetPet(true);
        PlayCountDown();
    };
    const auto leave = [this](const Value&) {
        LetPet(true);
        HandIn();
    };
    MsgCenter::ShowConfirm(EXIT_TXT, {this, stay}, {}, {this, leave});
}

void LuMaoUI::LetPet(bool isAllowed) {
    if (m_RTMgr) m_RTMgr->IsInterAct = isAllowed;
}

void LuMaoUI::HandIn() {
    // The exchange closes the game and tests it in one step, so a game sends its count once,
    // whichever way it ends.
    if (!std::exchange(m_IsExit, true)) DataAccess::luamaoModel->SendLuMaoReq(m_Count);
}

void LuMaoUI::OnRewardRes(const GEvent& event) {
    // The goodbye hangs on the rewards window. Without items no window opens and the form stays
    // until the player closes it.
    if (const auto items = event.GetData<std::shared_ptr<RewardsUI::Items>>(0))
        RewardsUI::OpenUI(*items, Bind<&LuMaoUI::SayGoodbye>(this));
}

void LuMaoUI::SayGoodbye() {
    constexpr int kGoodbyeSound = 8;
    constexpr uint32_t kGoodbyeMs = 5000;
    ToolKit::PlayUISound(kGoodbyeSound);
    if (CatHandler) {
        CatHandler->PlayAnimExp(kPettedCat, OVER_ANIM, /*enforce*/ true);
        CatHandler->IsActive = false;
    }
    m_Leaving.Start(kGoodbyeMs, 0, Bind<&LuMaoUI::Leave>(this));
}

}  // namespace CUI::View
