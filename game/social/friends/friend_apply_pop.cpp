/*
 * Sends a friend request together with a greeting. OpenUI opens the popup and then hands it the
 * other player's id, OnDisplay puts the usual greeting into the field, and confirming passes id
 * and text to friendModel.
 */
#include "game/social/friends/friend_apply_pop.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/social/friend_model.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(FriendApplyPop, BasePop)

namespace CUI::View {

static std::string UsualGreeting() {
    return Format("你好,我是{0}。", PlayerRoleInfo::Name);
}

void FriendApplyPop::OpenUI(uint64_t playerId) {
    if (auto* pop = UIManager::Instance().OpenUI<FriendApplyPop>()) pop->SetData(playerId);
}

void FriendApplyPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&FriendApplyPop::OnClickConfirmBtn>(this);
}

void FriendApplyPop::OnDisplay() {
    BasePop::OnDisplay();
    m_Input->SetText(UsualGreeting());
}

void FriendApplyPop::OnClickConfirmBtn() {
    const std::string typed = m_Input->GetText();
    OnClickCloseBtn(nullptr);
    // A field that was emptied does not send an empty greeting: the usual one takes its place.
    DataAccess::friendModel->CS_FRIEND_APPLY(m_CurPlayerId, typed.empty() ? UsualGreeting() : typed);
    // The profile popup is hidden only if it already exists.
    if (BaseForms* profile = UIManager::Instance().GetUIIfExist(UIConst::PlayerInteractionPop)) profile->Show(false);
}

}  // namespace CUI::View
