// Where links in texts, tables and buttons lead. Each is a row of UIFormsTableCfg:
//
//     LinkNavigation::UILink(Link::Backpack);  // config/links.h
//     LinkNavigation::UILink(Link{row->GotoType});
//
// A feature with rules of its own for its entry, such as a membership, says how it opens:
//
//     static const LinkNavigation::Entry s_GuildEntry(Link::Guild, &GuildUI::OpenUI);
#pragma once

#include <map>

#include "core/singleton_class.h"
#include "ui/framework/base_forms.h"

enum class Link;

class LinkNavigation final : public SingletonClass<LinkNavigation> {
public:
    using LinkAction = eng::Callback<eng::Callback<BaseForms*>>;

    struct Entry {
        Entry(Link link, LinkAction linkAction);
    };
    void Init();  // registers every Entry

    // Opens the form at its tab, unless its system is still locked; the player reads why. The callback gets the form
    // before the tab is chosen.
    static void UILink(Link link, const eng::Callback<BaseForms*>& opened = {});

    void RegisterUILink(Link link, LinkAction linkAction) { m_LinkDic[link] = std::move(linkAction); }
    void Clear() { m_LinkDic.clear(); }

private:
    std::map<Link, LinkAction> m_LinkDic;
};
