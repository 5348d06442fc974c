/*
 * Checks a new name or nickname and sends it to the server. Both uses share one popup: SetData
 * stores the type, and KindOf turns it into the texts, the current value, the width limit and the
 * PlayerInfoModel method to call. Input that fails a check brings a toast and leaves the popup
 * open; Player_ReNameSuccess releases it.
 */
#include "game/account/player_name_modify_pop.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlayerNameModifyPop, BasePop)

namespace CUI::View {
namespace {

// Holds all in which the two uses differ, so that OnClickConfirm needs no branch for either.
struct Kind {
    const char* title;
    const char* remark;
    const char* placeholder;
    // Refers to the live value in PlayerRoleInfo, so the comparison follows a rename or a new
    // profile.
    const std::string& current;
    const char* same;
    int widest;  // a Chinese character is 2 wide
    const char* tooWide;
    void (PlayerInfoModel::*send)(const std::string&);
};

const Kind kName{
    "修改姓名", "内测期间拥有一次修改姓名的机会", "请在此输入想要修改的姓名", PlayerRoleInfo::Name, "与当前名字相同",
    14,         "角色名称不得超过7个汉字",        &PlayerInfoModel::CsReName};
const Kind kNickname{"修改昵称",
                     "内测期间拥有一次修改昵称的机会",
                     "请在此输入想要修改的昵称",
                     PlayerRoleInfo::Nickname,
                     "与当前昵称相同",
                     6,
                     "昵称不得超过3个汉字",
                     &PlayerInfoModel::CsReNickName};

const Kind& KindOf(int32_t type) {
    // The qualified kName is the type number, the bare one the Kind above. Any other number counts
    // as a nickname.
    return type == PlayerNameModifyPop::kName ? kName : kNickname;
}

}  // namespace

// InitUI sets no texts, so the title, remark and placeholder depend on this call.
void PlayerNameModifyPop::SetData(int32_t type) {
    m_ChangeType = type;
    const Kind& kind = KindOf(type);
    m_TxtTitle->SetText(kind.title);
    m_TxtType->SetText(kind.remark);
    m_Placeholder->SetText(kind.placeholder);
}

void PlayerNameModifyPop::AddListeners() {
    Listen(EventConstants::Player_ReNameSuccess, Bind<&PlayerNameModifyPop::ReleaseSelf>(this));
}

void PlayerNameModifyPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&PlayerNameModifyPop::OnClickConfirm>(this);
}

void PlayerNameModifyPop::OnClickConfirm() {
    const std::string& name = m_NameInput->GetText();
    const Kind& kind = KindOf(m_ChangeType);
    if (name.empty()) return MsgCenter::ShowToast("输入需要修改的内容");
    if (name == kind.current) return MsgCenter::ShowToast(kind.same);
    // Compares width, not the number of characters: with a limit of 6, three Chinese characters
    // pass, and a fourth makes 8 and is refused.
    if (ToolKit::GetStringLength(name) > kind.widest) return MsgCenter::ShowToast(kind.tooWide);
    (DataAccess::playerInfoModel->*kind.send)(name);
}

}  // namespace CUI::View
