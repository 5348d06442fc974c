#pragma once

#include "config/rows/items.h"
#include "game/cards/attr_rows.h"
#include "game/items/item_toggle.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_pop.h"
#include "ui/widgets/money_consume.h"

namespace CUI::View {

// The two attributes of a worn piece, with what its slot adds.
struct EpStrenData {
    int Type1 = 0;  // RoleAttrType
    int Type2 = 0;
    int Val1 = 0;
    int Val2 = 0;
    std::shared_ptr<const Velmark::EquipPosInfo> EpPosInfo;
    const Velmark::Core::Model::EquipIntensifyCfg* Cfg1 = nullptr;  // of the slot's level, and of the next one
    const Velmark::Core::Model::EquipIntensifyCfg* Cfg2 = nullptr;
};

// Strengthens one slot. It stays open, and the equipment page keeps it up to date.
class EquipStrenPreviewUI final : public BasePop {
public:
    static inline Ref<EquipStrenPreviewUI> Instance;

    static void OpenUI(const Velmark::EquipPosInfo& info, int rolePos, const EpStrenData& strenData);
    void RefreshUI(const Velmark::EquipPosInfo& info, int rolePos);
    void SetAttrs(const EpStrenData& data);

private:
    Widget<CustomButton> m_FastStrenBtn{this, "FastStrenBtn"};
    Widget<CustomButton> m_NormalStrenBtn{this, "NormalStrenBtn"};
    Widget<TextBase> m_LvCur{this, "LvCur"};
    Widget<TextBase> m_LvAf{this, "LvAf"};
    Widget<MoneyConsume> m_ConsumeNum{this, "MoneyConsume"};
    Widget<AttrPreGrowItem> m_Attr1{this, "AttrPreGrowItem1"};
    Widget<AttrPreGrowItem> m_Attr2{this, "AttrPreGrowItem2"};
    Widget<ItemToggle> m_EquipItem{this, "EquipItem"};

    void InitUI() override;

    void SetConsume(int lv);
    void OnClickNormalStren() { DoStrenEp(1); }
    void OnClickFastStren() { DoStrenEp(0); }
    void DoStrenEp(int levels);  // 0: as many as it goes

    static constexpr int kNoNextLevel = -1;
    int m_EpPos = 0;
    int m_RolePos = 0;
    int m_Level = 0;
    int m_ConsumeVal = kNoNextLevel;
};

}  // namespace CUI::View
