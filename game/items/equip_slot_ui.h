#pragma once

#include "engine/scene/widget.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_toggle.h"
#include "ui/reddot/ui_effect_red_tip.h"

namespace CUI::View {

// One of the five slots of a position. Its own picture is the piece; a tap on an empty one offers pieces for it.
class EquipSlotUI final : public CustomToggle {
public:
    enum Effect { kDressed = 1, kStrengthened };
    static constexpr const char* kStrengthenEffect = "ui_zhuangbeiqianghuadanci_6";
    static constexpr int kEffectOrder = 3001;

    void SetUI(int rolePos, const Velmark::EquipPosInfo& info);
    void PlayEffect(Effect type);

    void OnCreate() override;

private:
    Widget<TextBase> m_Lv{this, "EquipLv"};
    Widget<UI_EffectRedTip> m_EffectUpgradeRedtip{this, "EffectNode"};
    Widget<Node> m_EffectNode2{this, "EffectNode2"};

    void RefreshRedTips();
    void SetLevel(int level, bool isEmpty);
    void SetEquip(int cid);
    void OnClickEpSlot();

    int m_EpPos = 0;
    int m_RolePos = 0;
    bool m_IsEmpty = false;
};

}  // namespace CUI::View
