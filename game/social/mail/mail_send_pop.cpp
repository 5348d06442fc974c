/*
 * Lets the leader of a guild write a mail and send it. OnBtnSend checks the texts and the player's
 * standing, then shows the loading tip and passes the letter to MailModel. If the server accepts
 * it, an event leads to SendMailSuccess, which takes the tip away and closes the pop-up; if not,
 * MailModel::ScSendMail takes the tip away.
 */
#include "game/social/mail/mail_send_pop.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/texts.h"
#include "game/account/player_role_info.h"
#include "game/guild/guild_model.h"
#include "game/social/mail_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(MailSendPop, BasePop)

namespace CUI::View {

void MailSendPop::AddListeners() {
    Listen(EventConstants::MailModel_SendMailSuccess, Bind<&MailSendPop::SendMailSuccess>(this));
}

void MailSendPop::InitUI() {
    BasePop::InitUI();
    BtnSend->onClickCustom = Bind<&MailSendPop::OnBtnSend>(this);
    RefreashUI();
}

void MailSendPop::RefreashUI() {
    const GuildModel& guild = *DataAccess::guildModel;
    // Without a guild or its Status there is no badge id to show, so the image is left untouched.
    if (!guild.Info || guild.Info->guild_id() == 0 || !guild.Status()) return;
    m_Badge->node->SetActive(true);
    SpriteTool::SetGuildBadgeIcon(guild.Status()->badge_id(), m_Badge.Get());
}

void MailSendPop::OnBtnSend() {
    const GuildModel& guild = *DataAccess::guildModel;
    if (m_TitleInput->GetText().empty()) return MsgCenter::ShowToast("标题不能为空");
    if (m_ContentInput->GetText().empty()) return MsgCenter::ShowToast("内容不能为空");
    if (!guild.Info || guild.Info->guild_id() == 0) return MsgCenter::ShowToast("请先加入协会！");
    // Asks for more than MailPop::OnBtnWrite, which tests the SendMail authority: here the
    // player's id must be that of the leader.
    if (!guild.Leader() || guild.Leader()->player_id() != PlayerRoleInfo::PlayerId)
        return MsgCenter::ShowToast("只有会长才能发送协会邮件！");
    MsgCenter::ShowLoadingTips();
    DataAccess::mailModel->CsSendMail(TrimBlanks(m_TitleInput->GetText()), m_ContentInput->GetText());
}

void MailSendPop::SendMailSuccess() {
    MsgCenter::ShowToast("发送邮件成功！");
    MsgCenter::HideLoadingTips();
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
