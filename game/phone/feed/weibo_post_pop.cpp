/*
 * Lets the player pick a waiting post and perhaps a followed character to mention, previews the
 * result and publishes it. Opening fills both dropdowns, each change redraws the preview, and
 * confirming sends the ids. Chosen options are looked up by position in lists that match the
 * options.
 */
#include "game/phone/feed/weibo_post_pop.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/phone/feed/weibo_item_base.h"
#include "game/phone/my_phone_model.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(WeiboPostPop, BasePop)

namespace CUI::View {

void WeiboPostPop::OpenUI() {
    if (auto* pop = UIManager::Instance().OpenUI<WeiboPostPop>()) pop->SetUI();
}

WeiboRoleList WeiboPostPop::OfferMentions(Dropdown& selection) {
    const WeiboRoleList roles = MyPhoneModel::GetWeiboRoles(DataAccess::myPhoneModel->PlayerFollows);
    // Nobody takes option 0, so a role in the returned list sits one place before its option.
    std::vector<std::string> names{"(无)"};
    for (const auto* role : roles)
        UiExt::DecodeText(names.emplace_back(role->Name));
    selection.SetOptions(std::move(names));
    return roles;
}

void WeiboPostPop::InitUI() {
    BasePop::InitUI();
    isClick = false;
    const Callback<int> preview(this, [this](int) { SetPrePost(); });
    m_Selection1->onChange.Add(preview);
    m_Selection2->onChange.Add(preview);
    m_ConfirmBtn->onClickCustom = Bind<&WeiboPostPop::Publish>(this);
}

void WeiboPostPop::SetUI() {
    m_TempPosts.clear();
    std::vector<std::string> options;
    for (const int id : DataAccess::myPhoneModel->WaittingPosts) {
        const auto* row = MyPhoneModel::GetPlayerWeiboCfg(id);
        // An id without a row is left out of both lists, which keeps option and post at the same
        // index.
        if (!row) continue;
        m_TempPosts.push_back(row);
        UiExt::DecodeText(options.emplace_back(row->OptionText));
    }
    m_Selection1->SetOptions(std::move(options));
    m_TempAtRoles = OfferMentions(*m_Selection2);
    SetPrePost();
}

const Velmark::Core::Model::WeiboMessageCfg* WeiboPostPop::ChosenPost() const {
    // A negative choice becomes a huge size_t and fails the range check, as does any choice from
    // an empty list.
    const auto index = static_cast<size_t>(m_Selection1->Chosen());
    return index < m_TempPosts.size() ? m_TempPosts[index] : nullptr;
}

const Velmark::Core::Model::WeiboRoleInfoCfg* WeiboPostPop::ChosenRole() const {
    const auto index = static_cast<size_t>(m_Selection2->Chosen());
    // With 3 roles, option 0 gives null, option 1 gives the role at index 0 and option 3 the one
    // at index 2.
    return index >= 1 && index <= m_TempAtRoles.size() ? m_TempAtRoles[index - 1] : nullptr;
}

void WeiboPostPop::SetPrePost() {
    const auto* post = ChosenPost();
    m_ConfirmBtn->SetInteractable(post != nullptr);
    if (!post) return;
    const auto* role = ChosenRole();
    UiExt::SetTxt(m_ContentTxt.Get(), role ? Format("{0}@{1}", post->Content, role->Name) : post->Content);
    WeiboPic::ShowAll(m_Pics.Get(), post->ContentPictureID);
}

void WeiboPostPop::Publish() {
    const auto* post = ChosenPost();
    const auto* role = ChosenRole();
    if (!post) return;
    // Both choices are read before this; afterwards only locals are used.
    ReleaseSelf();
    DataAccess::myPhoneModel->SendNewPostReq(post->Id, role ? role->Id : 0);
}

}  // namespace CUI::View
