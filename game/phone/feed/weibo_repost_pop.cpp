/*
 * Asks for a reason and a mention, then sends the repost of a character's post; the row id only
 * serves to list the reasons, while the uuid goes into the request.
 */
#include "game/phone/feed/weibo_repost_pop.h"

#include "core/data_access.h"
#include "game/phone/feed/weibo_post_pop.h"
#include "game/phone/my_phone_model.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(WeiboRepostPop, BasePop)

namespace CUI::View {

void WeiboRepostPop::OpenUI(uint64_t uid, int npcPostId) {
    if (auto* pop = UIManager::Instance().OpenUI<WeiboRepostPop>()) pop->SetUI(uid, npcPostId);
}

void WeiboRepostPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&WeiboRepostPop::Repost>(this);
}

void WeiboRepostPop::SetUI(uint64_t uid, int npcPostId) {
    m_Uid = uid;
    InitSelection(npcPostId);
}

void WeiboRepostPop::InitSelection(int npcPostId) {
    m_Reason.clear();
    // Stands for the option of nobody. With follows 7 and 9 the list becomes 0, 7, 9, so option 2
    // gives 9 without any shift.
    m_AtRoles = {0};
    const auto* post = MyPhoneModel::GetNPCWeiboCfg(npcPostId);
    // Without a row no reason is stored, so Repost ends in the toast.
    if (!post) return;
    std::vector<std::string> reasons;
    for (const int id : post->WeiboForwardID) {
        const auto* row = MyPhoneModel::GetWeiboForwardCfg(id);
        if (!row) continue;
        m_Reason.push_back(id);
        UiExt::DecodeText(reasons.emplace_back(row->OptionText));
    }
    m_Selection1->SetOptions(std::move(reasons));
    for (const auto* role : WeiboPostPop::OfferMentions(*m_Selection2))
        m_AtRoles.push_back(role->Id);
}

void WeiboRepostPop::Repost() {
    const auto reason = static_cast<size_t>(m_Selection1->Chosen());
    const auto role = static_cast<size_t>(m_Selection2->Chosen());
    ReleaseSelf();
    // Catches an empty list of reasons too, where no index is in range.
    if (reason >= m_Reason.size() || role >= m_AtRoles.size()) return MsgCenter::ShowToast("该动态不可转发");
    DataAccess::myPhoneModel->SendForwardReq(m_Uid, m_Reason[reason], m_AtRoles[role]);
}

}  // namespace CUI::View
