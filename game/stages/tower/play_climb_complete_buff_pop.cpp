/*
 * Presents newly gained buffs with a sound, a glow and a list of icons. OnDisplay only plays the
 * sound; the content comes from SetBuffGrid, which hands the ids to the pool, and each cell finds
 * its own row.
 */
#include "game/stages/tower/play_climb_complete_buff_pop.h"

#include "config/config_service.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/ui/canvas.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"

using Velmark::Core::XProto::ConfigService;

ENG_CLASS(PlayClimbCompleteBuffPop, BasePop)
ENG_CLASS(PlayClimbCompleteBuffItem, eng::Component)

namespace CUI::View {

// It brings its own veil.
void PlayClimbCompleteBuffPop::OnDisplay() {
    constexpr int kGainSound = 9;
    ToolKit::PlayUISound(kGainSound);
}

void PlayClimbCompleteBuffPop::OnClickCloseBtn(CustomButton* btn) {
    BasePop::OnClickCloseBtn(btn);
    Log::Info("OnClickCloseBtn");
}

void PlayClimbCompleteBuffPop::SetBuffGrid(const std::vector<int>& buffIds) {
    constexpr int kGlowOrder = 12001;
    // The name appears only for a single buff that has a row. For none, several or an unknown id
    // the text is hidden.
    const auto* only = buffIds.size() == 1 ? ConfigService::Instance().TowerBuffCfgList.GetOne(buffIds[0]) : nullptr;
    m_ItemNameText->node->SetActive(only != nullptr);
    if (only) m_ItemNameText->SetText(only->Desc);
    m_ListPool->Create(buffIds);
    if (buffIds.empty()) return;
    UIEffectManager::Instance().PlayEffect("ui_tongyong_gongxihuodei_3", node, {}, 1, kGlowOrder);
    // The list gets a canvas one step above the glow, 12002 over 12001, or the effect could cover
    // the icons.
    m_ListPool->node->GetOrAdd<Canvas>()->order = kGlowOrder + 1;
}

void PlayClimbCompleteBuffItem::BindData(const int& buffId) {
    const auto* row = ConfigService::Instance().TowerBuffCfgList.GetOne(buffId);
    // An unknown id still has its cell, but icon and frame are not set.
    if (!row) return;
    SpriteTool::SetClimbBuffIcon(row->BuffIcon, m_IconImg.Get());
    SpriteTool::SetItemQualityFrame(row->Quality, m_IconGradeBg.Get());
}

}  // namespace CUI::View
