/*
 * Works out what a mail says and shows it as an envelope in a list. InitData ties an envelope to a
 * record that it shares with MailModel, and events about a single mail, matched by id, make it
 * draw its marks again from that record. Selecting an envelope is also what reports its mail as
 * read.
 */
#include "game/social/mail/mail_item.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/date_time.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"

ENG_CLASS(MailItem, CustomToggle)

namespace CUI::View {

MailTexts::MailTexts(const Velmark::MailInfo& mail)
    : sender(mail.sender()), title(mail.title()), content(mail.content()) {
    // An id of 0 means that the mail brings its own texts, which are already set. They also stay
    // when the config has no row for the id.
    if (mail.template_id() == 0) return;
    const auto* row = ConfigService::Instance().MailTemplateCfgList.GetOne(mail.template_id());
    if (!row) return;
    sender = row->Sender;
    title = row->Title;
    // The mail's parameters go into the content alone; sender and title are taken from the row as
    // they stand.
    content = UiExt::FillKeys(row->Content, mail.mail_params());
}

void MailItem::OnCreate() {
    CustomToggle::OnCreate();
    EventManager::AddListener(EventConstants::MailModel_GetOneItem, Bind<&MailItem::GetOneItemBackHandler>(this));
    EventManager::AddListener(EventConstants::MailModel_UpdateOneMail, Bind<&MailItem::UpdateOneMailHandler>(this));
}

void MailItem::OnDestroy() {
    EventManager::RemoveListener(EventConstants::MailModel_GetOneItem, Bind<&MailItem::GetOneItemBackHandler>(this));
    EventManager::RemoveListener(EventConstants::MailModel_UpdateOneMail, Bind<&MailItem::UpdateOneMailHandler>(this));
    CustomToggle::OnDestroy();
}

void MailItem::InitData(const MailModel::Mail& info) {
    curInfo = info;
    m_Title->SetText(MailTexts(*info).title);
    m_Time->SetText(ToolKit::GetTimestampTime(static_cast<double>(info->create_time())).ToString("M月d日"));
    SetSelect(false);
    ShowMarks();
}

void MailItem::SetSelect(bool isSelected) {
    m_Selected->SetActive(isSelected);
    // Sent only while the mail is unread. The flag itself changes in MailModel::ScReadMail, whose
    // event then redraws the icon.
    if (isSelected && curInfo->is_read() == 0) DataAccess::mailModel->CsReadMail(curInfo->mail_id());
}

void MailItem::GetOneItemBackHandler(const GEvent& event) {
    if (!curInfo || curInfo->mail_id() != event.GetData<uint64_t>(0)) return;
    // Changes the shared record, so MailModel::HasUnclaimed no longer counts this mail for other
    // holders either. ScMailGetItem doesn't set the flag itself.
    curInfo->set_is_recv(1);
    ShowMarks();
}

void MailItem::UpdateOneMailHandler(const GEvent& event) {
    if (curInfo && curInfo->mail_id() == event.GetData<uint64_t>(0)) ShowMarks();
}

void MailItem::ShowMarks() {
    SpriteTool::SetMailIcon(curInfo->is_read() == 1 ? "Haveread" : "Unread", m_Read.Get());
    m_Gift->SetActive(MailModel::HasUnclaimed(*curInfo));
}

}  // namespace CUI::View
