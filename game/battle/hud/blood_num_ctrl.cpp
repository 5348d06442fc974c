/*
 * Starts numbers over fighters and keeps the faded ones in a queue, from which the next request is
 * served before a new one is made.
 */
#include "game/battle/hud/blood_num_ctrl.h"

#include "engine/assets/template.h"
#include "game/battle/hud/blood_num.h"
#include "ui/framework/ui_tool.h"

void BloodNumCtrl::PlayBloodNum(eng::Node* roleTrans, int change, DamageTypeC damageType, int index, float height) {
    constexpr eng::Vec3 kStepPerBlow{-0.1f, 0.2f, 0};
    constexpr float kBelowHeadBar = 0.7f;
    eng::Node* anchor = UiTool::LoadTemplate("RoleWavePos")->Make(roleTrans);
    // Later blows sit higher and further to the left. With index 2 and height 2 the anchor is at x
    // -0.2 and y 0.4 + 1.3 = 1.7.
    anchor->SetLocalPosition(kStepPerBlow * static_cast<float>(index) + eng::Vec3{0, height - kBelowHeadBar, 0});

    BloodNum* number = GetBloodNum();
    number->SetNum(change, damageType);
    // Set before PlayBlood, which positions the number over its target straight away.
    number->target = anchor;
    number->bloodIndex = waveGoIndex++;
    number->PlayBlood();
}

void BloodNumCtrl::AddBloodNum(BloodNum* number) {
    m_BloodNumList.emplace_back(number);
}

BloodNum* BloodNumCtrl::GetBloodNum() {
    while (!m_BloodNumList.empty()) {
        const eng::Ref<BloodNum> idle = m_BloodNumList.front();
        m_BloodNumList.pop_front();
        // A queued reference may have become empty; such entries are dropped until a usable number
        // turns up.
        if (idle) return idle.Get();
    }
    return UiTool::LoadTemplate("BloodNum")->Make(node)->Get<BloodNum>();
}
