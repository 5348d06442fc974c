/*
 * Shows a character's profile and posts in front of the feed, in one page that is kept when hidden
 * and filled again for the next character.
 */
#include "game/phone/feed/weibo_role_pop.h"

#include "core/data_access.h"
#include "game/phone/feed/weibo_page.h"
#include "ui/framework/ui_const.h"

ENG_CLASS(WeiboRolePop, SubBaseForms)

namespace CUI::View {

void WeiboRolePop::OpenUI(int roleId) {
    if (WeiboPage::ShowInFront(Instance, "WeiboRolePop")) Instance->BindData(roleId);
}

void WeiboRolePop::InitUI() {
    m_BackBtn->onClickCustom = Callback<>(this, [this] { Show(false); });
    m_ContentList->SetItem(UIConst::WeiboPostItem);
}

void WeiboRolePop::BindData(int roleId) {
    m_WeiboRoleInfo->SetUI(roleId);
    m_FollowSign->SetUI(DataAccess::myPhoneModel->GetFollowType(roleId));
    DataAccess::myPhoneModel->TryGetNpcPostInfos(roleId, m_Weibos);
    m_ContentList->Create(m_Weibos);
    m_NoPosts->SetActive(m_Weibos.empty());
    // The page may still be scrolled from the character before, so it goes back to the start.
    m_PostView->SetOffset({});
}

}  // namespace CUI::View
