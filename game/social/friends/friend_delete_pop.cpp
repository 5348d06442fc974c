/*
 * Wires the two buttons of the deletion popup: both close it, and confirming also sends the
 * deletion for the id given through SetData.
 */
#include "game/social/friends/friend_delete_pop.h"

#include "core/data_access.h"
#include "game/social/friend_model.h"

ENG_CLASS(FriendDeletePop, BasePop)

namespace CUI::View {

void FriendDeletePop::InitUI() {
    BasePop::InitUI();
    m_CancelBtn->onClickCustom = Bind<&FriendDeletePop::OnClickCancelBtn>(this);
    m_ConfirmBtn->onClickCustom = Bind<&FriendDeletePop::OnClickConfirmBtn>(this);
}

void FriendDeletePop::OnClickConfirmBtn() {
    OnClickCloseBtn(nullptr);
    DataAccess::friendModel->CS_FRIEND_DEL(m_CurPlayerId);
}

}  // namespace CUI::View
