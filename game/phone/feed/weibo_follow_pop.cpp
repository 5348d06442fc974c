/*
 * Lists the player's follows or fans, with a search by name. BindData takes the roles from the
 * model once and sets up the search; OnSearch then redraws the caption, the list and the empty
 * hint from what was stored.
 */
#include "game/phone/feed/weibo_follow_pop.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/phone/feed/weibo_page.h"
#include "ui/framework/ui_const.h"

ENG_CLASS(WeiboFollowPop, SubBaseForms)

namespace CUI::View {

void WeiboFollowPop::OpenUI(int type) {
    if (WeiboPage::ShowInFront(Instance, "WeiboFollowPop")) Instance->BindData(type);
}

void WeiboFollowPop::InitUI() {
    m_BackBtn->onClickCustom = Callback<>(this, [this] { Show(false); });
    m_RoleList->SetItem(UIConst::FollowItem);
}

void WeiboFollowPop::BindData(int type) {
    const MyPhoneModel& model = *DataAccess::myPhoneModel;
    m_BackBtn->SetLabel(PlayerRoleInfo::Name);
    m_Type = type;
    m_Roles = MyPhoneModel::GetWeiboRoles(type == kFollows ? model.PlayerFollows : model.PlayerFans);
    m_SearchComp->Init(/*isOn=*/false, Bind<&WeiboFollowPop::OnSearch>(this));
}

void WeiboFollowPop::OnSearch(bool isOn, const std::string& text) {
    // Filters a copy, so that each search starts from the full list again.
    WeiboRoleList shown = m_Roles;
    if (isOn) {
        // Matches any part of the name, and case counts. An empty text keeps every role.
        std::erase_if(shown, [&](const auto* role) { return role->Name.find(text) == std::string::npos; });
        m_Caption->SetText(Format("搜索结果{0}", shown.size()));
    } else if (m_Type == kFollows) {
        m_Caption->SetText(Format("全部关注{0}", shown.size()));
    } else {
        // The number is the model's fan total and not the size of the list, which holds only the
        // core fans.
        m_Caption->SetText(Format("全部粉丝{0}(以下展示核心粉丝)", DataAccess::myPhoneModel->PlayerFansNum));
    }
    m_RoleList->Create(shown);
    m_NoRoles->SetActive(shown.empty());
    m_RoleView->SetOffset({});
}

}  // namespace CUI::View
