#pragma once

#include <vector>

#include "config/rows/items.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/chrome/help_info_btn.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// The two attributes of a piece of equipment and the bonuses of its suit: the template EquipAttrInfo.
class EquipAttrs final : public UIBaseBehaviour {
public:
    static constexpr const char* NOR_COLOR = "#8C6E8C";  // of a bonus that isn't reached
    static constexpr const char* SUIT_NONE = "该装备无套装属性";

    using EquipSuitCfg = Velmark::Core::Model::EquipSuitCfg;
    using Bonuses = std::vector<const EquipSuitCfg*>;
    static Bonuses SuitRows(int subSuitId);

    void SetBaseAttrs(int type1, int type2, int val1, int val2);  // types from 0
    void SetSuitAttrs(const Bonuses& cfgs, int count, bool istips = false);

    static void SetBaseAttrItem(const Node* item, int attrType, int attrVal);  // the type from 1
    static void SetSuitAttrItem(const Node* item, const EquipSuitCfg& cfg, int curCount);

    void OnCreate() override;

private:
    Widget<TextBase> m_SuitNone{this, "SuitNone"};
    Widget<Node> m_BaseAttr1{this, "BaseAttr1"};
    Widget<Node> m_BaseAttr2{this, "BaseAttr2"};
    Widget<Node> m_SuitAttrList{this, "SuitAttrList"};
    Widget<HelpInfoBtn> m_HelpInfoBtn{this, "HelpInfoBtn"};

    bool m_IsTips = false;
};

}  // namespace CUI::View
