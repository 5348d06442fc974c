/*
 * Draws one place on the map and decides what a tap on it opens. BindData takes the place and its
 * config rows, settles whether it is open, and only for an open place goes on to ShowGig and
 * ShowUpgrade. While a gig runs, a timer writes the countdown and switches to the done effect at
 * the end. The tap handlers go through CheckOpen, except for the interview button, which leads to
 * the stage that opens the place or its next level.
 */
#include "game/stages/gigs/icon_instance_ui_item.h"

#include "core/log.h"
#include "core/tool_kit.h"
#include "game/account/player_role_info.h"
#include "game/stages/gigs/gig_widgets.h"
#include "game/stages/gigs/icon_instance_builder_ui.h"
#include "game/stages/gigs/icon_instance_schedule_pop.h"
#include "game/stages/gigs/icon_instance_upgrade_pop.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/controls/ui_gray.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(IconInstanceUIItem, eng::Component)

namespace CUI::View {

constexpr const char* kGigDoneEffect = "ui_shougongle_01";

static void PlayOnMap(const char* effect, Node* parent) {
    // The parent keeps one effect at a time; without this, each new bind would lay another on top.
    ToolKit::RemoveAllChild(parent);
    UIEffectManager::Instance().PlayEffect(effect, parent, {}, 1, UINodesManager::kAboveScreens);
}

void IconInstanceUIItem::OnCreate() {
    m_SelfBtn->onClickCustom = Bind<&IconInstanceUIItem::ClickSelfHandler>(this);
    m_UpgradeBtn->onClickCustom = Bind<&IconInstanceUIItem::ClickUpgradeHandler>(this);
    m_InterviewBtn->onClickCustom = Bind<&IconInstanceUIItem::ClickInteview>(this);
}

void IconInstanceUIItem::BindData(const PlacePtr& place) {
    const int id = place->place_id();
    const auto* row = ConfigService::Instance().PlaceCfgList.GetOne(id);
    // This check comes before any change, so a place without a row leaves the item with its former
    // place, texts and timer.
    if (!row) return Log::Error("PlaceCfg has no row {0}", id);
    m_Timer.Stop();
    ToolKit::RemoveAllChild(m_EffectPos.Get());
    m_Place = place;
    m_PlaceCfg = row;
    m_NowLevelCfg = IconInstanceModel::GetPlaceLevelByIDAndLevel(id, place->job_level());
    // Null at the top level, where no row exists for one level more.
    m_NextLevelCfg =
        m_NowLevelCfg ? IconInstanceModel::GetPlaceLevelByIDAndLevel(id, m_NowLevelCfg->PlaceLevel + 1) : nullptr;
    SpriteTool::SetIconInstanceIcon(Format("Corp{0}_Icon1", id), m_Icon.Get());
    m_Name->SetText(row->Name);
    m_Countdown->SetActive(false);

    const bool isUnlocked = PlayerRoleInfo::Level >= row->UnlockLevel;
    // Level 0 means that the first interview is still to be passed. Such a place shows the
    // interview button once the player's level suffices, but stays grey and locked.
    const bool isOpen = isUnlocked && place->job_level() != 0;
    m_InterviewBtn->Show(isUnlocked && !isOpen);
    ShowOpen(isOpen);
    if (!isOpen) return;
    ShowGig();
    ShowUpgrade();
}

void IconInstanceUIItem::ShowOpen(bool isOpen) {
    // Both functions are chosen by address, so they need the same signature.
    const auto paint = isOpen ? &UIGray::Recovery : &UIGray::SetUIGray;
    paint(m_Name.Get());
    paint(m_Icon.Get());
    m_UpgradeBtn->Show(isOpen);
    m_Lock->SetActive(!isOpen);
}

void IconInstanceUIItem::ShowGig() {
    m_InterviewAtWork->SetActive(m_Place->end_time() != 0);
    // A running gig and a finished one both have a non-zero end_time, so IsWorking has to be asked
    // first to tell them apart.
    if (IconInstanceModel::IsWorking(*m_Place)) {
        m_Countdown->SetActive(true);
        m_Timer.Start(0, 1000, Bind<&IconInstanceUIItem::SecondsTickHandler>(this));
    } else if (m_Place->end_time() != 0) {
        PlayOnMap(kGigDoneEffect, m_EffectPos.Get());
    } else {
        // A set m_NextLevelCfg implies a set m_NowLevelCfg, so the first test also guards the
        // dereference of the second.
        m_InterviewBtn->Show(m_NextLevelCfg && IconInstanceModel::HasEarnedNextLevel(*m_Place, *m_NowLevelCfg) &&
                             m_Place->pass_interview() == 0);
        PlayOnMap("ui_kemianshi_01", m_EffectPos.Get());
    }
}

void IconInstanceUIItem::ShowUpgrade() {
    // This wants the interview passed, while ShowGig offers it when it is not, so the two hints
    // for the next level exclude each other.
    const bool isReady = m_NowLevelCfg && IconInstanceModel::HasEarnedNextLevel(*m_Place, *m_NowLevelCfg) &&
                         m_Place->pass_interview() == 1;
    ToolKit::RemoveAllChild(m_UpgradeHint.Get());
    SpriteTool::SetIconInstanceIcon(isReady ? "Instance2_Up2" : "Instance2_Up1", m_UpgradeBtn->node->Get<Image>());
    if (isReady) PlayOnMap("ui_tonggao_tishi", m_UpgradeHint.Get());
}

void IconInstanceUIItem::SecondsTickHandler() {
    const int32_t left = IconInstanceModel::SecondsLeft(*m_Place);
    if (left > 0) return m_Time->SetText(ToolKit::GetTimeString(left));
    // The item turns to done on its own here and sends no request; m_Place keeps the data of the
    // last bind.
    m_Timer.Stop();
    PlayOnMap(kGigDoneEffect, m_EffectPos.Get());
    m_Countdown->SetActive(false);
}

bool IconInstanceUIItem::CheckOpen(const char* withoutInterview) const {
    if (!m_Place) return false;
    // The player's level is tested first, so a place that fails on both counts names only the
    // level.
    if (PlayerRoleInfo::Level < m_PlaceCfg->UnlockLevel) {
        if (const auto* text = ConfigService::Instance().TextCfgList.GetOne(m_PlaceCfg->UnlockTextID))
            MsgCenter::ShowToast(Format(text->Content, m_PlaceCfg->UnlockLevel));
        return false;
    }
    if (m_Place->job_level() == 0) MsgCenter::ShowToast(withoutInterview);
    return m_Place->job_level() != 0;
}

void IconInstanceUIItem::ClickSelfHandler() {
    if (!CheckOpen("请先通过一场面试才能接通告")) return;
    // An idle place opens the builder for a new gig. One with a gig, running or done, leads to the
    // schedule, where the pay is collected.
    if (m_Place->end_time() == 0) return IconInstanceBuilderUI::OpenUI(m_Place);
    UIManager::Instance().OpenUI<IconInstanceSchedulePop>();
}

void IconInstanceUIItem::ClickUpgradeHandler() {
    if (CheckOpen("请先通过一场面试才能升级")) IconInstanceUpgradePop::OpenUI(m_Place);
}

void IconInstanceUIItem::ClickInteview() {
    // Without a level row the stage comes from the place itself, otherwise from its present level,
    // whose interview leads to the next.
    if (m_Place) StartStage(m_NowLevelCfg ? m_NowLevelCfg->StageID : m_PlaceCfg->StageID);
}

void IconInstanceUIItem::StartStage(int stageId) {
    OpenGigInterview(m_Place->place_id(), stageId);
}

}  // namespace CUI::View
