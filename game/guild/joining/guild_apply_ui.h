// The guilds of the player's platform, for those who have none: to apply to one, or to found their own.
#pragma once

#include <string>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/guild/joining/guild_apply_item.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/search_comp.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class GuildApplyUI final : public BasePop {
public:
    static void OpenUI();
    static void OpenOnMainScreen();  // with no way back

private:
    Widget<TextBase> m_RankTitle{this, "RankTitle"};
    Widget<TextBase> m_Desc{this, "Desc"};
    Widget<GuildScrollView> ScrollView{this, "ScrollView"};
    Widget<Node> m_EmptyNode{this, "EmptyNode"};
    Widget<SearchComp> m_Search{this, "SearchComp"};
    Widget<CustomButton> m_BuildBtn{this, "BuildBtn"};
    Widget<Node> m_LeftPanel{this, "LeftPanel"};
    Widget<TextBase> m_LvLimit{this, "LvLimit"};
    Widget<TextBase> m_RankLimit{this, "RankLimit"};
    Widget<TextBase> m_CheckLimit{this, "CheckLimit"};
    Widget<TextBase> m_Tenet{this, "Tenet"};
    Widget<Image> m_Logo{this, "Logo"};
    Widget<GuildRoleInfo> m_Leader{this, "GuildRoleInfo"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;

    void OnSearch(bool, const std::string& text);
    void Refresh();
    void Select(int index);
    void ShowDetails(const Velmark::GuildInfo& guild);
    void OnOwnStateChanged();
    void OnFounded();

    int m_SelectIndex = 0;
    std::string m_SearchText;  // all guilds without one
};

}  // namespace CUI::View
