// What the trees of FriendUI consist of.
#pragma once

#include "core/event_manager.h"
#include "game/account/player_role_head.h"
#include "game/social/friend_model.h"
#include "ui/controls/custom_button.h"
#include "ui/lists/ui_tree_node.h"

namespace CUI::View {

// Its datum is a TFriendType.
class TreeFriendNodeTrunk final : public UITreeNodeTrunkRender {
    Widget<TextBase> m_Name{this, "lblName"};
    // This class writes it only when a FriendTrunkNodeUpdate for its own group arrives, in the
    // form 3/20.
    Widget<TextBase> m_OnlineCount{this, "lblOnlineCount"};

    void OnCreate() override;
    void OnDestroy() override;
    void SetData(const Value& value) override;

    void OnFriendTrunkNodeUpdate(const GEvent& event);
};

// Its datum is a FriendRecord.
class TreeFriendNodeLeaf final : public UITreeNodeLeafRender {
public:
    // Gets both times from the caller and touches no node, so it can be used without a leaf.
    static std::string OnlineState(uint64_t logoutTime, uint64_t now);

private:
    Widget<PlayerRoleHead> m_Head{this, "PlayerRoleHead"};
    // Sits on the same node as m_Head: the head picture is itself the button.
    Widget<CustomButton> m_HeadBtn{this, "PlayerRoleHead"};
    Widget<TextBase> m_Name{this, "lblName"};
    Widget<TextBase> m_Time{this, "TimeTxt"};
    Widget<Node> m_UnreadDot{this, "Redpoint"};

    void OnCreate() override;
    void OnDestroy() override;
    void SetData(const Value& value) override;
    void SetSelected(bool isSelected) override;

    void OnClickTalk();
    void OnPlayerHeadBtn();
    void OnFriendNoReadInfo(const GEvent& event);

    // Null until SetData; a tap or an event that comes earlier is dropped by the handlers.
    FriendRecord m_Friend;
    // Follows the leaf's selection and holds back the unread dot while it is true.
    bool m_IsTalking = false;
};

}  // namespace CUI::View
