/*
 * Asks the player for a new nickname or bond name, checks it and sends the request. The static
 * OpenUI picks the current name and stores it with the type and cid through SetData, on which the
 * later checks and texts depend. Confirming does not close the pop-up; the model's event after a
 * successful reply does.
 */
#include "game/partners/partner_name_modify_pop.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "game/partners/partner_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PartnerNameModifyPop, BasePop)

namespace CUI::View {

void PartnerNameModifyPop::OpenUI(const Velmark::PartnerInfo& partner, Type type) {
    if (auto* pop = UIManager::Instance().OpenUI<PartnerNameModifyPop>())
        pop->SetData(partner.cid(), type, type == kNickname ? partner.nick_name() : partner.bondage_name());
}

void PartnerNameModifyPop::AddListeners() {
    Listen(EventConstants::PartnerModityNickName, Bind<&PartnerNameModifyPop::CloseHandler>(this));
    Listen(EventConstants::PartnerModityBondageName, Bind<&PartnerNameModifyPop::CloseHandler>(this));
}

void PartnerNameModifyPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&PartnerNameModifyPop::OnClickConfirm>(this);
}

void PartnerNameModifyPop::SetData(int cid, Type type, const std::string& name) {
    Cid = cid;
    changeType = type;
    curName = name;
    // The name is a player's text, so its markup is escaped before it goes into the label.
    txtType->SetText(Format("当前{0}：{1}", type == kNickname ? "昵称" : "关系", RichEscape(name)));
    m_Placeholder->SetText(Format("输入新{0}，不超过7个字", Subject()));
}

void PartnerNameModifyPop::OnClickConfirm() {
    constexpr int kWidest = 14;  // a Chinese character counts twice
    const std::string name = nameInput->GetText();
    if (name.empty()) return MsgCenter::ShowToast("输入需要修改的内容");
    if (name == curName) return MsgCenter::ShowToast(Format("与当前{0}相同", Subject()));
    // Seven Chinese characters make 14 and pass, eight make 16 and are refused.
    if (ToolKit::GetStringLength(name) > kWidest) return MsgCenter::ShowToast(Format("{0}不得超过7个汉字", Subject()));
    if (changeType == kNickname) return DataAccess::partnerModel->CS_PARTNER_MODIFY_NAME(Cid, name);
    DataAccess::partnerModel->CS_PARTNER_MODIFY_BONDAGE_NAME(Cid, name);
}

// Either event leads here, and the toast takes its word from changeType, not from the event.
void PartnerNameModifyPop::CloseHandler() {
    MsgCenter::ShowToast(Format("修改{0}成功！", Subject()));
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
