/*
 * Runs the feed page: the home list, the player's own posts and three lists of messages. Choosing
 * a tab pulls fresh data from the model into the m_Temp members and rebuilds the list from them.
 * The home list alone grows in steps as it is scrolled, tracked by m_ShownAtHome and isbot. A
 * refresh event goes through the current tab again, so loading stays in the tab handlers.
 */
#include "game/phone/feed/weibo_page.h"

#include <algorithm>
#include <span>

#include "config/links.h"
#include "core/data_access.h"
#include "game/phone/feed/weibo_follow_pop.h"
#include "game/phone/feed/weibo_post_pop.h"
#include "game/phone/feed/weibo_role_pop.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(WeiboPage, SubBaseForms)

namespace CUI::View {

static void BackToTop(ScrollView& view) {
    view.StopMoving();
    view.SetOffset({});
}

void WeiboPage::InitStatic() {
    WeiboMidNode = FindTransform("MidPanel");
    WeiboTopNode = FindTransform("TopPanel");
    MaskBtn = FindComponent<CustomButton>("Mask");
    MaskBtn->onClickCustom = Callback<>(&WeiboPage::OnClickMask);
}

void WeiboPage::AddListeners() {
    Listen(MyPhoneModel::E_OnWeiboRefresh, Bind<&WeiboPage::OnRefreshAll>(this));
    Listen(MyPhoneModel::E_OnPlayerLike, Bind<&WeiboPage::PlayLikeEffect>(this));
}

void WeiboPage::InitUI() {
    m_Tabs->MaxRegisterNum = m_MsgTabs->MaxRegisterNum = 3;
    m_Tabs->E_OnNotifyToggleOn = Bind<&WeiboPage::OnTabSelect>(this);
    m_MsgTabs->E_OnNotifyToggleOn = Bind<&WeiboPage::OnMsgTabSelect>(this);
    m_HomeContentRect->onScroll.Add(Bind<&WeiboPage::OnHomeRectScroll>(this));
    // Goes through the tab, so that the tab bar and the content change together.
    m_HomeRoleBtn->onClickCustom = Callback<>(this, [this] { m_Tabs->SetToggleOn(kMine); });
    m_EditBtn->onClickCustom = Callback<>(&WeiboPage::OnClickEdit);
    m_BaikeBtn->onClickCustom = Callback<>([] { LinkNavigation::UILink(Link::Fans); });
}

void WeiboPage::OnHide() {
    if (MaskBtn) MaskBtn->Show(false);
}

void WeiboPage::Clear() {
    if (!m_IsInitUI) return;
    m_TempAllMsg.clear();
    m_TempWeiboMsg.clear();
    m_TempWeiboLikeData.clear();
    m_TempWeiboReplyData.clear();
    m_HomePostList->Release();
    m_MyPostList->Release();
    // Both forms lie over the feed and are reached through their own instances, so they have to be
    // hidden separately.
    if (WeiboRolePop::Instance) WeiboRolePop::Instance->Show(false);
    if (WeiboFollowPop::Instance) WeiboFollowPop::Instance->Show(false);
}

void WeiboPage::OnTabSelect(CustomToggle* tab) {
    const MyPhoneModel& model = *DataAccess::myPhoneModel;
    m_CurTab = tab->ToggleId();
    if (m_CurTab == kHome) {
        m_HomeRoleInfo->SetUI();
        model.TryGetAllPost(m_TempAllMsg);
        // Starts again from the first batch, however far the list had grown.
        m_ShownAtHome = 0;
        ShowMoreOfHome();
        BackToTop(*m_HomeContentRect);
    } else if (m_CurTab == kMine) {
        m_MyRoleInfo->SetUI();
        m_MyPostList->Create(model.GetPlayerPostInfos());
        m_NoPosts->SetActive(m_MyPostList->mNum == 0);
        BackToTop(*m_MyContent);
    }
}

void WeiboPage::ShowMoreOfHome() {
    constexpr size_t kPostsAtATime = 10;
    // With 25 posts the count goes 10, 20, 25. The minimum also keeps the span below within the
    // vector.
    m_ShownAtHome = std::min(m_ShownAtHome + kPostsAtATime, m_TempAllMsg.size());
    // Passes the whole beginning of the list, not just the posts that were added.
    m_HomePostList->Create(std::span(m_TempAllMsg).first(m_ShownAtHome));
}

void WeiboPage::OnHomeRectScroll(float, float y) {
    constexpr float kNearBottom = 0.2f;
    // Here y falls towards 0 at the bottom. Being above 0.2 arms isbot, and coming back to 0.2 or
    // below loads one batch and disarms it, so resting at the bottom doesn't load batch after
    // batch.
    if (y > kNearBottom) {
        isbot = true;
        return;
    }
    // A list that is still being filled is short, and so at its bottom without anybody having scrolled.
    const bool isFilled = m_HomePostList->mIndex >= m_HomePostList->mNum;
    if (!isbot || !isFilled || m_ShownAtHome >= m_TempAllMsg.size()) return;
    // Cleared before the list is rebuilt, so that scroll events during the rebuild can't start
    // another batch.
    isbot = false;
    ShowMoreOfHome();
}

void WeiboPage::OnMsgTabSelect(CustomToggle* tab) {
    const MyPhoneModel& model = *DataAccess::myPhoneModel;
    const auto chosen = static_cast<size_t>(tab->ToggleId());
    for (size_t i = 0; i < m_MsgPostLists.Size(); ++i)
        m_MsgPostLists[i]->node->SetActive(i == chosen);
    ListPool* list = m_MsgPostLists[chosen];
    // The three lists share one scroll view, so it has to be pointed at the chosen one before it
    // goes back to the top.
    m_MsgContent->content = list->node;
    if (chosen == kMentions) {
        model.TryGetAtForwardPlayerPostInfos(m_TempWeiboMsg);
        list->Create(m_TempWeiboMsg);
    } else if (chosen == kComments) {
        model.TryGetAllReplayPost(m_TempWeiboReplyData);
        list->Create(m_TempWeiboReplyData);
    } else {
        model.TryGetAllLikePost(m_TempWeiboLikeData);
        list->Create(m_TempWeiboLikeData);
    }
    // Read after Create, as mNum is the count of the list just built.
    m_NoMessages->SetActive(list->mNum == 0);
    BackToTop(*m_MsgContent);
}

void WeiboPage::OnRefreshAll() {
    // The reload itself is done by OnTabSelect, so this relies on SetToggleOn notifying even for a
    // tab that is already on.
    m_Tabs->SetToggleOn(m_CurTab);
}

void WeiboPage::OnClickEdit() {
    if (DataAccess::myPhoneModel->WaittingPosts.empty()) return MsgCenter::ShowToast("当前没有可发布动态");
    WeiboPostPop::OpenUI();
}

void WeiboPage::OnClickMask() {
    // Hidden before the action runs, so an action that shows the mask again has the last word.
    MaskBtn->Show(false);
    m_OnClickMask();
}

void WeiboPage::PlayLikeEffect() {
    // The node is set by InitStatic; without it there is nowhere to play the effect.
    if (WeiboTopNode)
        UIEffectManager::Instance().PlayEffect("ui_dianzan", WeiboTopNode->Find("EffectNode"), {}, 1,
                                               UINodesManager::kAbovePops);
}

}  // namespace CUI::View
