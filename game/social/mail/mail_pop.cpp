/*
 * Keeps the envelopes and the open letter in step with the records of MailModel. A list event
 * rebuilds the envelopes, then either stays with the letter being read or opens the first one;
 * turning on an envelope's toggle ends in OnItemSelected, which fills in the letter. As choosing a
 * mail also reports it as read, a list that comes while the pop-up is hidden is only noted in
 * m_IsListStale and built in OnDisplay. Claims and deletions go out through MailModel, and their
 * results come back as events.
 */
#include "game/social/mail/mail_pop.h"

#include <algorithm>

#include "core/data_access.h"
#include "core/date_time.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/guild/guild_model.h"
#include "game/social/mail/mail_send_pop.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/texts/analytic_link_href.h"

ENG_CLASS(MailPop, BasePop)

namespace CUI::View {

constexpr int kGuildMailType = 3;  // written by a player

void MailPop::AddListeners() {
    Listen(EventConstants::MailModel_GetMailList, Bind<&MailPop::MailListGetHandler>(this));
    Listen(EventConstants::MailModel_GetOneItem, Bind<&MailPop::GetOneItemBackHandler>(this));
}

void MailPop::InitUI() {
    BasePop::InitUI();
    m_Content->OnHrefClick.Add(Bind<&MailPop::OnHrefClickHandler>(this));
    m_ItemsSelectGroup->E_OnNotifyToggleOn = Bind<&MailPop::OnItemSelected>(this);
    BtnClearReaded->onClickCustom = Bind<&MailPop::OnBtnClearReaded>(this);
    BtnOneKeyGet->onClickCustom = Bind<&MailPop::OnBtnOneKeyGet>(this);
    BtnGet->onClickCustom = Bind<&MailPop::OnBtnGet>(this);
    BtnWrite1->onClickCustom = Bind<&MailPop::OnBtnWrite>(this);
    BtnWrite2->onClickCustom = Bind<&MailPop::OnBtnWrite>(this);
    // Hides the claim and delete buttons until a list with mails has come.
    Clear();
}

void MailPop::OnDisplay() {
    BasePop::OnDisplay();
    if (m_IsListStale) MailListGetHandler();
}

// The list follows new mails by itself, and another one would put away the letter that is being read.
void MailPop::AskServer() {
    if (curInfo) return;
    MsgCenter::ShowLoadingTips();
    DataAccess::mailModel->CsMailList();
}

void MailPop::Clear() {
    // Has to be null before the first mail is chosen, or OnItemSelected could take that mail for
    // the one already shown and leave the letter blank.
    curInfo = nullptr;
    m_Title->SetText("");
    m_Time->SetText("");
    m_Sender->SetText("");
    m_Content->SetText("");
    m_Things->Clear();
    m_Finished->SetActive(false);
    for (CustomButton* button : {BtnGet.Get(), BtnClearReaded.Get(), BtnOneKeyGet.Get()})
        button->node->SetActive(false);
}

// Suppose B is being read in the list B, A and mail C arrives, which makes it C, B, A. B's record
// is still the same object, so isReading holds and Choose(1) marks its new envelope. A full reply
// from the server brings new objects instead; the pointers no longer match, and index 0 opens.
void MailPop::MailListGetHandler() {
    if (!curInfo) MsgCenter::HideLoadingTips();  // later lists were not waited for
    // Saved before the flag is overwritten: a list that was put off while hidden starts from its
    // first mail.
    const bool wasHidden = m_IsListStale;
    m_IsListStale = !IsVisible();  // choosing a mail reads it, so that waits until it can be seen
    if (m_IsListStale) return;

    // A new mail doesn't take the place of the letter that is being read. Lists that were asked for begin anew.
    const std::vector<MailModel::Mail>& mails = DataAccess::mailModel->mailInfoList;
    const bool isReading = !wasHidden && std::ranges::count(mails, curInfo) > 0;
    m_Empty->SetActive(mails.empty());
    m_NotEmpty->SetActive(!mails.empty());
    if (mails.empty()) Clear();
    m_ItemsSelectGroup->SetAllTogglesOff();  // an envelope that went while it was on would take no tap once it is back
    // The lambda holds its own copy of the list, so an index stays valid even if the model's list
    // changes before an item is made.
    m_ItemGridsPool->Create(static_cast<int>(mails.size()), [this, mails, isReading](int index) {
        const MailModel::Mail& mail = mails[static_cast<size_t>(index)];
        // Comes before any choice, because OnItemSelected reads the envelope's record and would
        // find it null.
        m_ItemGridsPool->GetItemComponent<MailItem>(index)->InitData(mail);
        if (isReading && mail == curInfo) Choose(index);
        if (!isReading && index == 0) ShowFirstMail();
    });
}

void MailPop::ShowFirstMail() {
    // Tested again for the case that the pop-up was hidden before item 0 was ready; OnDisplay then
    // builds the list anew.
    m_IsListStale = !IsVisible();
    if (m_IsListStale) return;
    Clear();
    BtnClearReaded->node->SetActive(true);
    BtnOneKeyGet->node->SetActive(true);
    m_ListScroll->SetPosition({0, 1});
    Choose(0);
}

void MailPop::Choose(int index) {
    m_ItemsSelectGroup->SetAllTogglesOff();
    // Turning the toggle on, as a tap would, leads to OnItemSelected, which does the rest.
    m_ItemGridsPool->GetItemComponent<MailItem>(index)->Set(true);
}

void MailPop::OnItemSelected(CustomToggle* toggle) {
    // The old mark goes first, so choosing the same envelope again still ends with its mark on.
    if (LastSelectedItem) LastSelectedItem->SetSelect(false);
    LastSelectedItem = toggle->node->Get<MailItem>();
    LastSelectedItem->SetSelect(true);
    if (curInfo == LastSelectedItem->GetData()) return;  // only its envelope has moved
    curInfo = LastSelectedItem->GetData();

    const MailTexts texts(*curInfo);
    // The letter shows when the mail expires, while its envelope shows when it was created.
    m_Time->SetText(ToolKit::GetTimestampTime(static_cast<double>(curInfo->expiration())).ToString());
    m_Title->SetText(texts.title);
    m_Sender->SetText(Format("发件人：{0}", texts.sender));
    m_Content->SetText(texts.content);
    m_LetterScroll->SetPosition({0, 1});
    m_Things->Init(curInfo->item_list());
    // With is_recv 0 and some items the button shows, with is_recv 1 the stamp, and with is_recv 0
    // and no items neither.
    BtnGet->node->SetActive(MailModel::HasUnclaimed(*curInfo));
    m_Finished->SetActive(curInfo->is_recv() == 1);
}

void MailPop::GetOneItemBackHandler(const GEvent& event) {
    if (!curInfo || curInfo->mail_id() != event.GetData<uint64_t>(0)) return;
    constexpr float kStampScale = 1.6f, kStampSeconds = 0.16f;
    BtnGet->node->SetActive(false);
    m_Finished->SetActive(true);
    // Brings an earlier stamp to its end, so that the new tween doesn't build on a scale caught
    // half-way.
    m_Stamping.Complete();
    m_Stamping = ScaleTo(m_Finished.Get(), kStampScale, kStampSeconds).From();
}

void MailPop::OnHrefClickHandler(const std::string& href) {
    Log::RedInfo("拿到参数 == {0}", href);
    // A link counts as a player's when the letter is a guild mail, and also when no letter is
    // open.
    AnalyticLinkHref::Analytic(href,
                               curInfo && curInfo->type() != kGuildMailType ? LinkFrom::System : LinkFrom::Player);
}

void MailPop::OnBtnGet() {
    if (curInfo) DataAccess::mailModel->CsMailGetItem(curInfo->mail_id(), 0);
}

void MailPop::OnBtnOneKeyGet() {
    const auto unclaimed = [](const MailModel::Mail& mail) { return MailModel::HasUnclaimed(*mail); };
    // Decided from the local records, so no request goes out when there is nothing to claim; an
    // empty list ends here too.
    if (std::ranges::none_of(DataAccess::mailModel->mailInfoList, unclaimed))
        return MsgCenter::ShowToast("没有可供领取的奖励");
    DataAccess::mailModel->CsMailGetItem(0, 1);
}

void MailPop::OnBtnClearReaded() {
    // The answer makes MailModel fetch the list again. Its records are new objects, so the open
    // letter gives way to the first mail.
    DataAccess::mailModel->CsDelMail();
}

void MailPop::OnBtnWrite() {
    const GuildModel& guild = *DataAccess::guildModel;
    // A guild_id of 0 counts as having no guild, just like a missing Info.
    if (!guild.Info || guild.Info->guild_id() == 0) return MsgCenter::ShowToast("请先加入协会！");
    if (!guild.ValidateAuthority(AuthorityType::SendMail, /*istips=*/true)) return;
    OnClickCloseBtn(nullptr);
    UIManager::Instance().OpenUI<MailSendPop>();
}

}  // namespace CUI::View
