// Where links in texts, tables and buttons lead. Each is a row of UIFormsTableCfg:
//
//     LinkNavigation::UILink(row->GotoParam);
//
// A feature with rules of its own for its entry, such as a membership, says how it opens, in a file of its own:
//
//     static const LinkNavigation::Link s_GuildLink(16002, &GuildUI::OpenUI);  // game/guild/guild_links.cpp
#pragma once

#include <map>

#include "core/singleton_class.h"
#include "ui/framework/base_forms.h"

class LinkNavigation final : public SingletonClass<LinkNavigation> {
public:
    using LinkAction = eng::Callback<eng::Callback<BaseForms*>>;

    struct Link {
        Link(int linkid, LinkAction linkAction);
    };
    void Init();  // registers every Link

    // Opens the form at its tab, unless its system is still locked; the player reads why. The callback gets the form
    // before the tab is chosen.
    static void UILink(int uiformsId, const eng::Callback<BaseForms*>& opened = {});

    void RegisterUILink(int linkid, LinkAction linkAction) { m_LinkDic[linkid] = std::move(linkAction); }
    void Clear() { m_LinkDic.clear(); }

private:
    std::map<int, LinkAction> m_LinkDic;
};
