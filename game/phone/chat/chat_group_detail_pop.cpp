/*
 * Shows the members of one group: OpenUI opens the pop-up and hands the group to SetUI, which
 * makes one item for each member id shown.
 */
#include "game/phone/chat/chat_group_detail_pop.h"

#include "engine/base/format.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(ChatGroupMemberItem, eng::Component)
ENG_CLASS(ChatGroupDetailPop, BasePop)

namespace CUI::View {

void ChatGroupMemberItem::BindData(const int& roleId) {
    const auto* row = MyPhoneModel::GetChatRoleInfoCfg(roleId);
    // A role without a row leaves the item as its template has it.
    if (!row) return;
    SpriteTool::SetSpriteByCfg(row->Icon, m_Icon.Get());
    UiExt::SetTxt(m_NameLabel.Get(), row->Name);
}

void ChatGroupDetailPop::OpenUI(const ChatContactData& group) {
    if (auto* pop = UIManager::Instance().OpenUI<ChatGroupDetailPop>()) pop->SetUI(group);
}

void ChatGroupDetailPop::SetUI(const ChatContactData& group) {
    constexpr size_t kMostShown = 9;
    m_Title->SetText(Format("群成员({0})", group.MemberCount));
    std::vector<int> shown;
    group.TryGetDisplayMembers(kMostShown, shown);
    m_ItemsGrids->Clear();
    m_ItemsGrids->Create(shown);
    m_Host->SetActive(group.Leader != 0);
    m_Admin->SetActive(group.Admin != 0);
    // Twelve listed members show nine and this mark; exactly nine hide it. The title uses
    // MemberCount, which need not equal the list's size.
    m_More->SetActive(group.Members.size() > kMostShown);
}

}  // namespace CUI::View
