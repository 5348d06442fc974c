/*
 * Leads a link to its form. Entries gather in DeclaredLinks during static initialisation, and Init
 * copies them into the instance. UILink then looks up the row, checks the lock of its system, and
 * runs the registered action or else lets UIManager open the form.
 */
#include "ui/framework/link_navigation.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/account/system_open_manager.h"
#include "ui/framework/ui_manager.h"

// They are declared before the program begins, and the navigation is made anew with each start of the game.
static std::map<Link, LinkNavigation::LinkAction>& DeclaredLinks() {
    // Made at first use, so an Entry in another source file can be added whatever the order of
    // static initialisation.
    static std::map<Link, LinkNavigation::LinkAction> links;
    return links;
}

LinkNavigation::Entry::Entry(Link link, LinkAction linkAction) {
    DeclaredLinks()[link] = std::move(linkAction);
}

void LinkNavigation::Init() {
    for (const auto& [link, linkAction] : DeclaredLinks())
        RegisterUILink(link, linkAction);
}

void LinkNavigation::UILink(Link link, const eng::Callback<BaseForms*>& opened) {
    const int id = static_cast<int>(link);
    const auto* row = ConfigService::Instance().UIFormsTableCfgList.GetOne(id);
    if (!row) return Log::Error("界面Id错误:{0}", id);
    if (!DataAccess::systemOpenModel->IsSystemOpen(System{row->SystemID}, true)) return;
    const auto& links = Instance().m_LinkDic;
    // The action replaces GotoUI altogether: it gets the callback but not the TabId of the row.
    if (const auto own = links.find(link); own != links.end()) return own->second(opened);
    Log::RedInfo("前往界面:{0}", row->Name);
    UIManager::Instance().GotoUI(row->Name, row->TabId, opened);
}
