// The rows of players who could become friends.
#pragma once

#include "game/account/player_role_head.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Also used by FriendChatItem for the head of the open contact, so a change here shows in the chat
// as well.
void ShowFriendHead(PlayerRoleHead& head, const Velmark::FriendInfo& info);

// Recommended or found. Friends can be talked to, all others be asked to become one.
class FriendRecommendItem final : public Component, public IPoolItem<Velmark::FriendInfo> {
public:
    // Runs again when the row is reused for another player, so everything the row shows has to be
    // set here.
    void InitData(const Velmark::FriendInfo& data);

private:
    Widget<TextBase> m_Name{this, "NameTxt"};
    Widget<TextBase> m_Reason{this, "TextReason"};
    Widget<CustomButton> m_AddBtn{this, "BtnAdd"};
    Widget<PlayerRoleHead> m_Head{this, "PlayerRoleHead"};
    // The same node as m_Head: one widget draws the head, the other takes the tap on it.
    Widget<CustomButton> m_HeadBtn{this, "PlayerRoleHead"};

    void BindData(const Velmark::FriendInfo& data) override { InitData(data); }
    void OnAddBtn();
    void OnPlayerHeadBtn();

    // Null until InitData, which also connects the buttons, so the handlers find it filled.
    std::shared_ptr<Velmark::FriendInfo> m_Player;
};

// One received application with the applicant's greeting. The row does not change itself after an
// answer; it only sends the decision.
class FriendApplyItem final : public Component, public IPoolItem<Velmark::FriendApplyInfo> {
public:
    void InitData(const Velmark::FriendApplyInfo& data);

private:
    Widget<TextBase> m_Name{this, "TextName"};
    Widget<TextBase> m_Greeting{this, "TextSignature"};
    Widget<CustomButton> m_RefuseBtn{this, "BtnRefuse"};
    Widget<CustomButton> m_AgreeBtn{this, "BtnAgree"};
    Widget<PlayerRoleHead> m_Head{this, "PlayerRoleHead"};
    Widget<CustomButton> m_HeadBtn{this, "PlayerRoleHead"};

    void BindData(const Velmark::FriendApplyInfo& data) override { InitData(data); }
    void OnAgreeBtn();
    void OnRefuseBtn();
    void OnPlayerHeadBtn();

    // Shared so that a chat callback given to the profile popup can keep it alive beyond this row.
    std::shared_ptr<Velmark::FriendInfo> m_Applicant;
};

}  // namespace CUI::View
