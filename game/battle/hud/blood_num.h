// One number over a fighter: it pops up, stays a moment and fades.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/battle/fight_records.h"

class BloodNum final : public eng::Component {
public:
    eng::Ref<eng::Node> target;  // which it follows, and destroys at its end
    int bloodIndex = 0;          // its place among the numbers of a hit

    void SetNum(int value, DamageTypeC damageType);
    void PlayBlood();

    void OnLate() override;

private:
    eng::Widget<eng::Node> m_BillBloodNumObj{this, "billBloodNumObj"};
    eng::Widget<eng::Image> m_BillBloodBg{this, "billBloodBg"};
    eng::WidgetList<eng::Image> m_BillBloodNum{this, "billBloodNum"};

    void OnFrame() override;
    void End();

    std::string m_BillBloodStr = "Attack";  // how its sprites begin
};

// A number as data.
struct BloodData {
    int targetId = 0;
    double blood = 0;
    int change = 0;
    DamageTypeC damageType{};
};
