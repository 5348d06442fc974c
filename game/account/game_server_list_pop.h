#pragma once

#include "game/account/login_model.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// A server by its name.
class GameServerItemUI final : public CustomToggle, public IPoolItem<LoginServerInfo> {
public:
    LoginServerInfo itemInfo;
    using CustomToggle::BindData;
    void BindData(const LoginServerInfo& info) override;

private:
    Widget<TextBase> m_Text{this, "text"};
};

// All servers, the present one above them. The chosen one goes out with UI_GameServerListPopOut.
class GameServerListPop final : public BasePop {
    Widget<CustomToggleGroup> m_ItemsSelectGroup{this, "ItemsGrids"};
    Widget<GameServerItemUI> m_LastServer{this, "lastServer"};

    void InitUI() override;

    void OnItemSelected(CustomToggle* toggle);
    void LastServerCilckHandler();
    void Choose(const GameServerItemUI& item);
};

}  // namespace CUI::View
