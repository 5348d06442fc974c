#include "ui/reddot/ui_effect_red_tip.h"

#include "core/log.h"
#include "core/tool_kit.h"
#include "ui/effects/effect_tool.h"

ENG_CLASS(UI_EffectRedTip, UI_RedTip)

void UI_EffectRedTip::BindEffect(const std::string& effectName, eng::Vec3 pos, float scale, int sortNum) {
    m_EffectName = effectName;
    m_Pos = pos;
    m_Scale = scale;
    m_SortOrder = sortNum;
}

void UI_EffectRedTip::SetActiveTip(bool value) {
    if (m_EffectName.empty()) return Log::Error("未绑定特效数据");
    if (value == IsActive) return;
    IsActive = value;
    if (!value) return Release();
    if (ActiveAndEnabled()) ShowEffect();
}

// It may have come on while a battle had switched the interface off.
void UI_EffectRedTip::OnEnable() {
    UI_RedTip::OnEnable();
    if (IsActive && !m_EffectName.empty() && !node->ChildCount()) ShowEffect();
}

void UI_EffectRedTip::ShowEffect() {
    // The effect comes some frames later, when the tip may be off again, or off and on.
    const auto check = [this](eng::Node* effect) {
        if (!IsActive || node->ChildCount() > 1) Destroy(effect);
    };
    Start(EffectTool::ShowEffect(true, node, m_EffectName, m_Pos, m_Scale, m_SortOrder, {this, check}));
}

void UI_EffectRedTip::Release() {
    ToolKit::RemoveAllChild(node);
}
