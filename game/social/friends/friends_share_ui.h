// Lets the player choose online friends, one after the other:
//
//     FriendsShareUI::OpenUI([](uint64_t id) { DataAccess::friendModel->CS_FRIEND_TALK(id, link, 0); });
#pragma once

#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// One row of the friend list. OnClickConfirmBtn hands the row's own id to the row's own callback,
// so a row must have been given both before its button is used.
class FriendsShareItem final : public UIBaseBehaviour {
public:
    void BindData(const Velmark::FriendInfo& info, const Callback<uint64_t>& onClick);

private:
    Widget<Image> m_HeadIcon{this, "HeadIcon"};
    Widget<TextBase> m_PlayerName{this, "PlayerName"};
    Widget<CustomButton> m_ShareBtn{this, "ShareBtn"};

    void OnClickConfirmBtn() { m_OnClick(m_PlayerId); }

    // 0 stands for no player yet; whatever id is held at the time of the tap is what m_OnClick
    // receives.
    uint64_t m_PlayerId = 0;
    Callback<uint64_t> m_OnClick;
};

class FriendsShareUI final : public BasePop {
public:
    // Static, so a caller needs no pop-up of its own; SetUI takes the same callback on one that
    // already exists.
    static void OpenUI(const Callback<uint64_t>& callback);
    void SetUI(const Callback<uint64_t>& callback);

private:
    Widget<ListPool> m_FriendsList{this, "FriendsList"};
    Widget<TextBase> m_OnlineLabel{this, "OnlineLabel"};
    Widget<Node> m_NobodyOnline{this, "nobodyOnline"};

    void AddListeners() override;
    void AskServer() override;

    void ShowFriends();

    Callback<uint64_t> m_Callback;
};

}  // namespace CUI::View
