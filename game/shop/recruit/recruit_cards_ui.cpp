/*
 * Drives the recruiting screen, which is in one of two states: the pools under m_RecruitGo, or the
 * drawn file under m_EffectGo. A finished clip stores the result and shows the closed file; a tap
 * plays its opening, and a delayed call then hands the stored result to RecruitResultUI. That
 * window answers with RecruitBackUI, which brings the pools back, or sends another draw, during
 * which the effect view stays up and empty. Whether a file still waits for its tap is held in no
 * field of its own but read from the nodes' active flags, so the order in which they are switched
 * matters.
 */
#include "game/shop/recruit/recruit_cards_ui.h"

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/gfx/material.h"
#include "game/shop/recruit/recruit_result_ui.h"
#include "game/shop/recruit_cards_model.h"
#include "proto/game_message.pb.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/chrome/header_ui.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(RecruitCardsUI, BaseFullScreen)

namespace CUI::View {

// The material queue that RaiseFlap gives the flap shortly after the opening has begun.
constexpr int kFlapQueue = 3500;

// The effect covers the arrow, so it gets a copy of the arrow's dot. The node that holds it has scale 100.
static void AdornPoolArrow(CustomButton& arrow, const std::string& effect, const std::string& holderPath) {
    const Ref<Node> dot = arrow.node->Find("Redpoint");
    // Captured by value, the path included, so the callback does not lean on this function's
    // arguments if the effect is made later.
    const auto copyDot = [=](Node* made) {
        Node* holder = made->Find(holderPath);
        if (!holder || !dot) return;
        Node* copy = Instantiate(dot.Get(), holder);
        copy->SetLocalPosition({0.23f, 0.23f, 0});
        // The holder's scale of 100 times 0.01 gives the copy its natural size again. The position
        // is in the same units: 0.23 there is 23 outside the holder.
        copy->SetLocalScale({0.01f, 0.01f, 0.01f});
        copy->SetActive(true);
    };
    // OnDisplay adds an effect each time, so OnHide has to empty BtnEffectNode, or they would pile
    // up under the arrow.
    UIEffectManager::Instance().PlayEffect(effect, arrow.node->Find("BtnEffectNode"), {}, 1,
                                           UINodesManager::kAboveScreens, copyDot);
}

// Events can arrive while the screen is hidden. The handlers therefore test IsVisible themselves,
// OnReconnected by way of OnRecruitBackUI.
void RecruitCardsUI::AddListeners() {
    Listen(EventConstants::RecruitInfoUpdate, Bind<&RecruitCardsUI::RecruitDataUpdate>(this));
    Listen(EventConstants::RecruitVideoEnd, Bind<&RecruitCardsUI::RecruitVideoEnd>(this));
    Listen(EventConstants::RecruitBackUI, Bind<&RecruitCardsUI::OnRecruitBackUI>(this));
    Listen(EventConstants::Reconnect_Login_Success, Bind<&RecruitCardsUI::OnReconnected>(this));
}

void RecruitCardsUI::InitUI() {
    m_LastBtn->onClickCustom = {this, [this] { ShowPool(RecruitCardsModel::kSimple); }};
    m_NextBtn->onClickCustom = {this, [this] { ShowPool(RecruitCardsModel::kSpecial); }};
    m_PreviewBtn->onClickCustom = Bind<&RecruitCardsUI::OnPreviewBtn>(this);
    m_ChipshopBtn->onClickCustom = [] { LinkNavigation::UILink(Link::DebrisShop); };
    m_BoxBtn->onClickCustom = Bind<&RecruitCardsUI::OnBoxBtn>(this);
    m_EffectOpenBtn->onClickCustom = Bind<&RecruitCardsUI::OnEffectOpenBtn>(this);
}

// However the screen was left, even with a file unopened, it starts again with the pools and with
// the special one in front.
void RecruitCardsUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenChangeBackgroupUI("10000");
    ShowPools();
    ShowPool(RecruitCardsModel::kSpecial);
    AdornPoolArrow(*m_LastBtn, "ui_choula_yingdao_01", "Animation/RollsBtnFront");
    AdornPoolArrow(*m_NextBtn, "ui_choula_yingdao_02", "Animation/RollsBtnNext");
}

void RecruitCardsUI::OnHide() {
    BaseFullScreen::OnHide();
    // The countdowns would otherwise tick on behind other screens. The Refresh that ShowPools
    // causes at the next display starts them again if there is still something to wait for.
    m_SimplePool->StopCountDown();
    m_SpecialPool->StopCountDown();
    BackgroudUI::Instance()->Show(false);
    for (CustomButton* arrow : {m_LastBtn.Get(), m_NextBtn.Get()})
        ToolKit::RemoveAllChild(arrow->node->Find("BtnEffectNode"));
    SoundManager::Instance().StopBGMSound(false);
}

// Leaves the choice of pool alone, so after a result the player is back at the pool they drew
// from. The refresh brings in the new counts, and the music replaces the track that the opening of
// the file has set.
void RecruitCardsUI::ShowPools() {
    m_RecruitGo->SetActive(true);
    m_EffectGo->SetActive(false);
    RecruitDataUpdate();
    SoundManager::Instance().PlayBGMSound(SoundEventIds::M_CARD_1_1);
}

void RecruitCardsUI::ShowPool(int type) {
    constexpr float kSlide = 40;
    const bool isSimple = type == RecruitCardsModel::kSimple;
    m_SimplePool->node->SetActive(isSimple);
    m_SpecialPool->node->SetActive(!isSimple);
    m_LastBtn->Show(!isSimple);
    m_NextBtn->Show(isSimple);
    // The pools come in from opposite sides: the simple one moves from x = -40 to 0, the special
    // one from 40 to 0.
    isSimple ? m_SimplePool->SlideIn(-kSlide) : m_SpecialPool->SlideIn(kSlide);
}

void RecruitCardsUI::RecruitDataUpdate() {
    // Without this test an update for a hidden screen would start the countdowns that OnHide has
    // stopped.
    if (!IsVisible()) return;
    // Both are refreshed, also the one out of view, so ShowPool only has to switch nodes.
    m_SimplePool->Refresh();
    m_SpecialPool->Refresh();
    UpdateBoxData();
}

// The count and the box belong to the special pool, whichever pool is in view. If its data or its
// row is missing the old texts stay; if only the box row is missing, the count is still brought up
// to date.
void RecruitCardsUI::UpdateBoxData() {
    const auto* pool = DataAccess::recruitCardsModel->InfoOf(RecruitCardsModel::kSpecial);
    const auto* row = ConfigService::Instance().RecruitBaseCfgList.GetOne(RecruitCardsModel::kSpecial);
    if (!pool || !row) return;
    m_CountTip->SetText(Format("今日：{0}/{1}", pool->today_drew_times(), row->LimitTimes));
    const auto* box = ConfigService::Instance().RecruitTreasureCfgList.GetOne(pool->treasure_id());
    if (!box) return;
    m_BoxProcess->SetText(Format("{0}/{1}", pool->treasure_times(), box->RecruitTimes));
    SpriteTool::SetSpriteByCfg(box->Icon, m_BoxImg.Get());
}

void RecruitCardsUI::OnPreviewBtn() {
    // No field remembers the chosen pool; the active flag that ShowPool sets on the simple one
    // tells it.
    UIManager::Instance().OpenUI(m_SimplePool->node->ActiveSelf() ? "RecruitPreviewDebrisPop" : "RecruitPreviewPop");
}

void RecruitCardsUI::OnBoxBtn() {
    const auto* pool = DataAccess::recruitCardsModel->InfoOf(RecruitCardsModel::kSpecial);
    const auto* box = pool ? ConfigService::Instance().RecruitTreasureCfgList.GetOne(pool->treasure_id()) : nullptr;
    if (!box) return;
    // In 64 bits a surplus of draws comes out negative instead of wrapping: 10 needed and 12 made
    // give -2, which claims the reward. With 7 made, 3 are missing and the box's content is shown
    // instead.
    const int64_t missing = int64_t{box->RecruitTimes} - pool->treasure_times();
    if (missing <= 0) return DataAccess::recruitCardsModel->CS_RECRUIT_TREASURE(RecruitCardsModel::kSpecial);
    MsgCenter::ShowBoxSmallUI(box->DropID, "额外奖励进度",
                              Format("再选拔<color=#d46c7f>{0}</color>次，可领取奖励", missing));
}

// Hidden, it would take the header from another screen.
void RecruitCardsUI::RecruitVideoEnd(const GEvent& event) {
    if (!IsVisible()) return;
    // The shared pointer keeps the result alive after the event, since OpenResult reads it only
    // after the tap and the delay.
    m_InfoResult = event.GetData<std::shared_ptr<Velmark::SC_ROLE_RECRUIT>>(0);
    ShowResultEffect();
}

void RecruitCardsUI::ShowResultEffect() {
    if (HeaderUI::Instance) HeaderUI::Instance->Show(false);
    m_RecruitGo->SetActive(false);
    m_EffectGo->SetActive(true);
    // More than a button: while it is shown inside the active effect view, OnRecruitBackUI takes
    // the file as still waiting and does not leave.
    m_EffectOpenBtn->Show(true);
    ToolKit::RemoveAllChild(m_EffectTrans.Get());
    UIEffectManager::Instance().PlayEffect("ui_chouka_001", m_EffectTrans.Get(), {}, 1, UINodesManager::kAbovePops);
    // One order above the first effect, so the two do not compete for the same layer.
    UIEffectManager::Instance().PlayEffect("ui_chouka_maozhuazhua_01", m_EffectTrans.Get(), {}, 1,
                                           UINodesManager::kAbovePops + 1);
    SoundManager::Instance().StopSESound();
    SoundManager::Instance().PlaySESound(SoundEventIds::S_GACHA_1_6);
}

void RecruitCardsUI::OnEffectOpenBtn() {
    constexpr float kFlapSeconds = 0.2f, kOpeningSeconds = 1.26f;
    // Hidden before all else, so that a second tap cannot start a second opening and the file no
    // longer counts as waiting.
    m_EffectOpenBtn->Show(false);
    ToolKit::RemoveAllChild(m_EffectTrans.Get());
    SoundManager& sounds = SoundManager::Instance();
    sounds.StopSESound();
    sounds.PlaySESound(SoundEventIds::S_GOCHA_FLIECLICK_1);
    sounds.PlaySESound(SoundEventIds::S_GACHA_1_2);
    sounds.PlayBGMSound(SoundEventIds::M_CARD_1_3);
    UIEffectManager::Instance().PlayEffect("ui_chouka_002", m_EffectTrans.Get(), {}, 1, UINodesManager::kAbovePops);
    // The flap is raised at 0.2 s and the result opens at 1.26 s. The flap has to come first,
    // because OpenResult removes the effect it is part of.
    ToolKit::DelayCall(kFlapSeconds, Bind<&RecruitCardsUI::RaiseFlap>(this));
    ToolKit::DelayCall(kOpeningSeconds, Bind<&RecruitCardsUI::OpenResult>(this));
}

void RecruitCardsUI::RaiseFlap() {
    // The path starts with the effect's own name, as the effect hangs directly under
    // m_EffectTrans. If the effect is renamed or its picture is absent, nothing happens here.
    Node* flap = m_EffectTrans->Find("ui_chouka_002/Animation/dangandai_1/dangandaitou");
    if (auto* picture = flap ? ToolKit::GetComponentInChildren<Drawable>(flap) : nullptr)
        picture->OwnMaterial().queue = kFlapQueue;
}

void RecruitCardsUI::OpenResult() {
    if (!m_InfoResult) return;
    ToolKit::RemoveAllChild(m_EffectTrans.Get());
    // The window's button for ten more joins the group of the pools' buttons, so one draw under
    // way holds back both. m_EffectGo stays active beneath the window until RecruitBackUI comes.
    if (auto* pop = UIManager::Instance().OpenUI<RecruitResultUI>()) pop->SetInfo(*m_InfoResult, m_DrawBtns.Get());
}

// A file that waits for its tap stays: the refusal of a second draw must not take the first one's result away.
void RecruitCardsUI::OnRecruitBackUI() {
    // Both flags are needed. The button's own flag can still be on after ShowPools has hidden the
    // effect view around it, and the pools must not be taken for a waiting file.
    if (!IsVisible() || (m_EffectGo->ActiveSelf() && m_EffectOpenBtn->node->ActiveSelf())) return;
    Log::Info("bgm播放");
    ShowPools();
    if (HeaderUI::Instance) HeaderUI::Instance->Show(true);
}

// The answer to a repeated draw may be lost, and the empty view that waits for it has no way out.
void RecruitCardsUI::OnReconnected() {
    // With the pools in view there is nothing to leave, and going on would only restart the music.
    // A file that still waits for its tap survives a reconnect too, through the test in
    // OnRecruitBackUI.
    if (m_EffectGo->ActiveSelf()) OnRecruitBackUI();
}

}  // namespace CUI::View
