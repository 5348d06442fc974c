#pragma once

#include "game/cards/role_attr.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Which attributes have grown. It rises and goes by itself.
class PropertiesGrowUI final : public BasePop {
public:
    // Nothing happens without attributes. The callback runs when it is gone.
    static void OpenUI(AttrChangeFlag flag, const std::vector<RoleAttr>& attrs, const Callback<>& callback = {});
    static void OpenUI(const std::string& title, const std::vector<RoleAttr>& attrs, const Callback<>& callback = {});

private:
    Widget<TextBase> m_Title{this, "Title"};
    Widget<ListPool> m_AttrsList{this, "AttrsList"};

    void Leave();
    void OnEnd();

    Callback<> m_Callback;
};

}  // namespace CUI::View
