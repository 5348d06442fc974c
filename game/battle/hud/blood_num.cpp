/*
 * Draws a number from digit sprites and runs its short life. SetNum picks the look and the digits,
 * then PlayBlood starts the growth, which OnFrame carries on, and a delayed fade that finishes in
 * End. Until then OnLate keeps the number over its target. End hands the component back to the
 * controller above it, so a number must be ready to start again from whatever state its last use
 * left.
 */
#include "game/battle/hud/blood_num.h"

#include "engine/anim/tween.h"
#include "engine/ui/group.h"
#include "game/battle/hud/bill_blood_manager.h"
#include "game/battle/hud/blood_num_ctrl.h"
#include "game/battle/hud/flow_target.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(BloodNum, eng::Component)

namespace {

struct NumberLook {
    const char* name;
    float scale;
};
constexpr NumberLook kNumberLooks[] = {{"Attack", 1}, {"Crit", 1.5f}, {"Cure", 1.3f}};  // by DamageTypeC

// It grows by small steps, a frame each, and by a large one at last.
constexpr float kFirstScale = 0.25f, kSmallStep = 0.1f, kLargeStep = 0.25f, kLargeStepFrom = 0.7f;
constexpr float kShownSeconds = 0.4f, kFadeSeconds = 0.2f;

}  // namespace

void BloodNum::SetNum(int value, DamageTypeC damageType) {
    // A damage type outside the table keeps the prefix, background and scale from before.
    if (const auto kind = static_cast<size_t>(damageType); kind < std::size(kNumberLooks)) {
        const auto [name, scale] = kNumberLooks[kind];
        m_BillBloodStr = name;
        SpriteTool::SetFightIcon1(name, m_BillBloodBg.Get());
        m_BillBloodNumObj->SetLocalScale({scale, scale, scale});
    }
    const std::vector<std::string> digits = BillBloodManager::Calulate(value);
    for (size_t i = 0; i < m_BillBloodNum.Size(); ++i) {
        // Slots past the last digit are switched off, as a reused number may have shown more of
        // them. A crit of 305 uses "Crit_3", "Crit_0" and "Crit_5".
        m_BillBloodNum[i]->node->SetActive(i < digits.size());
        if (i < digits.size()) SpriteTool::SetFightIcon1(m_BillBloodStr + "_" + digits[i], m_BillBloodNum[i]);
    }
}

void BloodNum::PlayBlood() {
    node->SetActive(true);
    node->SetLocalScale({kFirstScale, kFirstScale, kFirstScale});
    // Places the number at once, so it doesn't start from where its last use ended; target must be
    // set by now.
    OnLate();
    auto* group = node->GetOrAdd<eng::Group>();
    group->alpha = 1;  // an earlier number may have left it faded
    eng::FadeTo(group, 0, kFadeSeconds).SetDelay(kShownSeconds).OnDone(eng::Bind<&BloodNum::End>(this));
}

void BloodNum::OnFrame() {
    const float before = node->LocalScale().x;
    if (before >= 1) return;
    // From 0.25 it takes five small steps to about 0.75, then one large step to full size; the
    // minimum stops it from passing 1.
    const float scale = std::min(1.0f, before + (before < kLargeStepFrom ? kSmallStep : kLargeStep));
    node->SetLocalScale({scale, scale, scale});
}

void BloodNum::OnLate() {
    const auto* controller = node->InParents<BloodNumCtrl>();
    if (target && controller)
        node->SetPosition(FlowTarget::WorldToUIPos(target->Position(), controller->BloodCamera.Get()));
}

void BloodNum::End() {
    node->SetActive(false);
    // The target is cleared as it is destroyed, so the idle number holds no old anchor.
    eng::Destroy(std::exchange(target, nullptr));
    if (auto* controller = node->InParents<BloodNumCtrl>()) controller->AddBloodNum(this);
}
