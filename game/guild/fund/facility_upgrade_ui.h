// The levels of one of the guild's buildings, and the price of the next.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"
#include "ui/widgets/money_consume.h"

namespace CUI::View {

// One line of the list: a level and what it brings.
class FacilityUpgradeItem final : public UIBaseBehaviour {
public:
    void SetUI(int level, const std::string& desc);

private:
    Widget<TextBase> m_LvLabel{this, "LvLabel"};
    Widget<TextBase> m_Desc{this, "Desc"};
};

// The pop for one building at a time. Its photo, list and price all follow from the type given to
// SetUI, which must run before the rest has anything to show.
class FacilityUpgradeUI final : public BasePop {
public:
    static void OpenUI(int type);  // a GuildBuildingType
    void SetUI(int type);

private:
    Widget<Node> m_SecretaryPhoto{this, "SecretaryPhoto"};
    Widget<Node> m_DepotPhoto{this, "DepotPhoto"};
    Widget<ListPool> m_ContentList{this, "ContentList"};
    Widget<TextBase> m_CurLv{this, "CurLv"};
    Widget<MoneyConsume> m_MoneyConsume{this, "MoneyConsume"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void AddListeners() override;
    void InitUI() override;

    void ShowLevel();
    void Upgrade();

    // 0 until SetUI; ShowLevel and Upgrade do nothing while it is so.
    int m_Type = 0;
    // A member rather than a local, because the list's callback reads it through the pop whenever
    // it fills a line.
    std::vector<std::string> m_Descs;
};

}  // namespace CUI::View
