#include "ui/framework/link_navigation.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/account/system_open_manager.h"
#include "ui/framework/ui_manager.h"

// They are declared before the program begins, and the navigation is made anew with each start of the game.
static std::map<int, LinkNavigation::LinkAction>& DeclaredLinks() {
    static std::map<int, LinkNavigation::LinkAction> links;
    return links;
}

LinkNavigation::Link::Link(int linkid, LinkAction linkAction) {
    DeclaredLinks()[linkid] = std::move(linkAction);
}

void LinkNavigation::Init() {
    for (const auto& [linkid, linkAction] : DeclaredLinks())
        RegisterUILink(linkid, linkAction);
}

void LinkNavigation::UILink(int uiformsId, const eng::Callback<BaseForms*>& opened) {
    const auto* row = ConfigService::Instance().UIFormsTableCfgList.GetOne(uiformsId);
    if (!row) return Log::Error("界面Id错误:{0}", uiformsId);
    if (!DataAccess::systemOpenModel->IsSystemOpen(row->SystemID, true)) return;
    const auto& links = Instance().m_LinkDic;
    if (const auto own = links.find(uiformsId); own != links.end()) return own->second(opened);
    Log::RedInfo("前往界面:{0}", row->Name);
    UIManager::Instance().GotoUI(row->Name, row->TabId, opened);
}
