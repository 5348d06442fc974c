/*
 * Lets the player pull a lot from a capsule machine, open the capsule and read the fortune. Three
 * effects load in a chain before InitGame arms the buttons. Pull then starts two things that end
 * in either order: the animation up to ShowCapsule, and the request whose answer fills in the
 * fortune. m_LoadFlag joins them again, as Open shows the fortune at once or waits for the flag.
 * Closing hands over the gifts that came with the answer.
 */
#include "game/bar/draw_lot/draw_lot_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/account/player_role_info.h"
#include "game/bar/mini_game_model.h"
#include "game/stages/tower/play_climb_model.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "proto/game_message.pb.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/rewards_ui.h"

ENG_CLASS(DrawLotUI, BasePop, FIELD(lotAppearDelayTime))

namespace CUI::View {

namespace {

constexpr int kAboveLotMachine = 3500;

// How far the player has ever come; each step has a hint the first time.
enum LotGuide { kNeverPulled, kNeverOpened, kKnowsTheMachine };
constexpr const char* kLotGuideKey = "MiniGame_DrawLotBtn";

bool LotGuideIsAt(LotGuide step) {
    return LocalDataSave::Instance().GetIntData(kLotGuideKey) == step;
}

void PassLotGuide(LotGuide step) {
    // Moves on just from the given step: a first pull turns 0 into 1, while a player who is at 2
    // stays there on later pulls.
    if (LotGuideIsAt(step)) LocalDataSave::Instance().SaveData(kLotGuideKey, step + 1);
}

// Holds the clip at its start until Unfreeze lets it run. The node is switched on first, as the
// capsule was hidden while loading. A missing animator is passed over, so the game also works
// without its effects.
void PlayFrozen(const Ref<Animator>& animator, const char* clip) {
    if (!animator) return;
    animator->node->SetActive(true);
    animator->Play(clip);
    animator->speed = 0;
}

void Unfreeze(const Ref<Animator>& animator) {
    if (animator) animator->speed = 1;
}

}  // namespace

void DrawLotUI::AddListeners() {
    Listen(EventConstants::PlayClimbDrawLot, Bind<&DrawLotUI::OnPlayClimbDrawLot>(this));
    // An answer that was lost with the connection doesn't come again.
    Listen(EventConstants::Reconnect_Login_Success, Callback<>(this, [this] { m_CloseBtn->Show(true); }));
}

void DrawLotUI::OnDisplay() {
    BasePop::OnDisplay();
    MsgCenter::ShowLoadingTips();
    LoadEffect();
}

void DrawLotUI::LoadEffect() {
    constexpr float kPatienceSeconds = 2;  // an effect that is missing never calls back
    const auto play = [this](const char* name, Vec3 place, int order, auto then) {
        UIEffectManager::Instance().PlayEffect(name, m_MachineBodyRectTrans.Get(), place, 1, order, {this, then});
    };
    const auto hideCapsule = [this](Node* drop) {
        // The capsule stays out of sight until Pull shows it. Being the last in the chain, it
        // reports that all effects are there.
        m_LotAnimator = ToolKit::GetComponentInChildren<Animator>(drop);
        if (m_LotAnimator) m_LotAnimator->node->SetActive(false);
        OnEffectsLoaded();
    };
    const auto loadCapsule = [=](Node*) {
        play("ui_niudanji_02_diaoluo", {48, -274, 0}, kAboveLotMachine, hideCapsule);
    };
    play("ui_niudanji_01_qiu", {6, -11, 0}, UINodesManager::kAbovePops, [=, this](Node* machine) {
        m_DrawLotAnimator = ToolKit::GetComponentInChildren<Animator>(machine);
        play("ui_niudanji_03_qipao", {139.5f, -108, 0}, kAboveLotMachine, loadCapsule);
    });
    // A missing link breaks the chain, and this call then starts the game with whatever has
    // arrived.
    After(kPatienceSeconds, Bind<&DrawLotUI::OnEffectsLoaded>(this));
}

void DrawLotUI::OnEffectsLoaded() {
    // Reached from the chain and from the timer; the second arrival must not set up the game
    // again.
    if (std::exchange(m_IsReady, true)) return;
    InitGame(DataAccess::miniGameModel->levelID);
    MsgCenter::HideLoadingTips();
}

void DrawLotUI::InitGame(int levelID) {
    constexpr int kArrowFromTheLeft = 3;
    m_LevelID = levelID;
    PlayFrozen(m_DrawLotAnimator, "ui_niudanji_01");
    m_DrawLotButton->onClickCustom = Bind<&DrawLotUI::Pull>(this);
    m_LotButton->onClickCustom = Bind<&DrawLotUI::Open>(this);
    m_CloseInnerPanelButton->onClickCustom = Bind<&DrawLotUI::Close>(this);
    if (LotGuideIsAt(kNeverPulled)) {
        DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg("点击扭蛋机按钮", m_DrawLotButton.Get(), kArrowFromTheLeft,
                                                             kAboveLotMachine);
    }
}

void DrawLotUI::Pull() {
    constexpr float kRattleSeconds = 1.9f;
    SoundManager::Instance().PlaySESound(SoundEventIds::PLAY_S_GACHA_2_1);
    // Nothing in this form switches the button on again, so it allows a single pull.
    m_DrawLotButton->SetInteractable(false);
    PassLotGuide(kNeverPulled);
    m_UserNameText->SetText(PlayerRoleInfo::Name);
    m_CloseBtn->Show(false);  // until the gifts are known
    // Without a server the fortune is row 1 and is filled in on the spot. That shows the close
    // button again, so this must come after hiding it, or the button would stay away.
    m_LevelID == kWithoutServer ? FillFortune(1) : DataAccess::playClimbModel->CS_TOWER_LOT();
    Unfreeze(m_DrawLotAnimator);
    PlayFrozen(m_LotAnimator, "ui_niudanji_02");
    ToolKit::DelayCall(lotAppearDelayTime, Callback<>(this, [this] { Unfreeze(m_LotAnimator); }));
    ShakeRotation(m_MachineBodyRectTrans, {0, 0, 10}, kRattleSeconds, {.vibrato = 10, .randomness = 20});
    // The capsule can be opened after 1.9 seconds, when the shaking ends, whether or not the
    // answer is there.
    ToolKit::DelayCall(kRattleSeconds, Bind<&DrawLotUI::ShowCapsule>(this));
}

void DrawLotUI::ShowCapsule() {
    constexpr int kArrowFromTheRight = 4;
    m_LotButtonPanel->SetActive(true);
    if (LotGuideIsAt(kNeverOpened)) {
        DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg("点击扭蛋", m_LotButton.Get(), kArrowFromTheRight,
                                                             kAboveLotMachine);
    }
}

void DrawLotUI::Open() {
    SoundManager::Instance().PlaySESound(SoundEventIds::PLAY_S_GACHA_2_2);
    PassLotGuide(kNeverOpened);
    if (m_LoadFlag) return ShowFortune();
    MsgCenter::ShowLoadingTips();
    // Further taps while waiting must not start a second routine, which would show the fortune
    // twice.
    if (!m_Waiting.Running()) m_Waiting = Start(AwaitAnswer());
}

// Looks at the flag once a frame. FillFortune sets it even for an unknown lot, so any answer with
// a lot ends the wait.
Routine DrawLotUI::AwaitAnswer() {
    while (!m_LoadFlag)
        co_await NextFrame();
    ShowFortune();
    MsgCenter::HideLoadingTips();
}

// It comes without an answer when the server has refused.
void DrawLotUI::OnPlayClimbDrawLot(const GEvent& event) {
    // Kept beyond this call, because OnClickCloseBtn needs the gifts and takes an empty pointer as
    // the sign that no answer came.
    m_ScTowerLotInfo = event.GetData<std::shared_ptr<Velmark::SC_TOWER_LOT>>(0);
    if (!m_ScTowerLotInfo) return OnClickCloseBtn(nullptr);
    m_Gifts->SetActive(m_ScTowerLotInfo->lot_items_size() > 0);
    m_ItemList->Init(m_ScTowerLotInfo->lot_items());
    FillFortune(m_ScTowerLotInfo->lot_id());
}

// A fortune that the tables don't know stays blank; its gifts are handed over all the same.
void DrawLotUI::FillFortune(int lotId) {
    // Set before the lookup, so that a lot without a row still frees a waiting Open and gives the
    // close button back.
    m_LoadFlag = true;
    m_CloseBtn->Show(true);
    const auto* lot = ConfigService::Instance().TowerLotCfgList.GetOne(lotId);
    m_LotImg->node->SetActive(lot != nullptr);
    if (!lot) return Log::Error("TowerLotCfg has no row {0}", lotId);
    // The sprite name is built from the row: a XiongJi of 2 picks lot2 from the atlas.
    SpriteTool::SetSprite("ui_general_Atlas", Format("lot{0}", lot->XiongJi), m_LotImg.Get());
    m_AdaptDoText->SetText(lot->AdaptoDo);
    m_UnadaptDoText->SetText(lot->UnadaptoDo);
    m_LotExplanationText->SetText(lot->Desc);
}

void DrawLotUI::ShowFortune() {
    constexpr float kPopSeconds = 0.2f, kBlockedSeconds = 0.5f;
    // Closing is blocked for half a second, longer than the 0.2 seconds of the pop, so a hasty
    // second tap doesn't close the fortune unread.
    m_CloseInnerPanelButton->SetInteractable(false);
    m_LotPanel->SetLocalScale({});
    m_LotPanel->SetActive(true);
    ScaleTo(m_LotPanel, 1, kPopSeconds).SetEase(Ease::BounceOut);
    // If the fortune is shown again, the earlier timer would unblock the button too soon.
    Cancel(m_AllowClosing);
    m_AllowClosing = After(kBlockedSeconds, {this, [this] { m_CloseInnerPanelButton->SetInteractable(true); }});
}

void DrawLotUI::Close() {
    // The end is reported to the model before the form closes. A refused lot goes straight to
    // OnClickCloseBtn and skips this call.
    EndMiniGame({});
    OnClickCloseBtn(nullptr);
}

// Without an answer the board has to learn that its lot still waits.
void DrawLotUI::OnClickCloseBtn(CustomButton* btn) {
    BasePop::OnClickCloseBtn(btn);
    // An answer leads to the rewards window even if the player closes before opening the capsule,
    // so the gifts are still shown. A game without a server has no answer and asks for nothing.
    if (m_ScTowerLotInfo) return RewardsUI::OpenUI(m_ScTowerLotInfo->lot_items());
    if (m_LevelID != kWithoutServer) DataAccess::playClimbModel->CS_TOWER_INFO();
}

void DrawLotUI::EndMiniGame(const std::vector<int>& endResults) {
    DataAccess::miniGameModel->OnMiniGameEnd(endResults);
}

}  // namespace CUI::View
