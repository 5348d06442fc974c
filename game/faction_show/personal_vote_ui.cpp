/*
 * Shows one participant and lets the viewer vote, give gifts or share a link to them. OpenUI hands
 * over a copy of the data, RefreshUI stores it in m_Info, and the Set methods read it from there,
 * so m_Info must be set before they run. Votes and gifts go out through the contest model, and its
 * events bring the page back to RefreshUI. Sharing ends differently: a flag waits until the
 * player's own line returns from the chat.
 */
#include "game/faction_show/personal_vote_ui.h"

#include <utility>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "game/account/player_role_info.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/match_player_info_item.h"
#include "game/guild/guild_model.h"
#include "game/items/item_prop_manager.h"
#include "game/shop/activity_model.h"
#include "game/social/chat_model.h"
#include "game/social/friend_model.h"
#include "game/social/friends/friends_share_ui.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PersonalVoteUI, BaseFullScreen)

namespace CUI::View {

// Written into the shared link and searched for again in OnSaid, so both must use this same text.
constexpr const char* kLinkModule = "PersonalVote";

static int FreeGiftsLeft() {
    const auto& own = DataAccess::allianceBattleModel->PlayerInfo;
    // Before the player's own data has come there are no free gifts to count, so the answer is 0.
    return own ? own->gift_times() : 0;
}

static bool CostsDiamonds(const Velmark::Core::Model::FactionShowGiftCfg& gift, int freeGift) {
    // The free gift never costs diamonds, and another gift only when the player holds none of its
    // item: with one in the bag the result is false, with none it is true.
    return gift.Id != freeGift && ItemPropManager::Instance().GetItemCount(gift.ItemID) <= 0;
}

void PersonalVoteUI::OpenUI(const Velmark::FactionShowPacInfo& info) {
    // The caller's object may be gone while the form is still open, so the form gets a shared copy
    // of its own.
    const auto kept = std::make_shared<const Velmark::FactionShowPacInfo>(info);
    if (auto* form = UIManager::Instance().OpenUI<PersonalVoteUI>()) form->RefreshUI(kept);
}

void PersonalVoteUI::AddListeners() {
    Listen(EventConstants::E_OnUpdateBattleGift, Bind<&PersonalVoteUI::OnSupported>(this));
    Listen(EventConstants::E_OnUpdateBattlePlayerInfo, Bind<&PersonalVoteUI::OnVotesChanged>(this));
    Listen(EventConstants::MainChatTalkInfoNtf, Bind<&PersonalVoteUI::OnChatLine>(this));
    Listen(EventConstants::FriendChatTalkInfoNtf, Bind<&PersonalVoteUI::OnFriendTalk>(this));
}

void PersonalVoteUI::InitUI() {
    constexpr int kHelp = 100039;
    m_HelpInfoBtn->helpInfoID = kHelp;
    m_GiftsList->E_OnNotifyToggleOn = Bind<&PersonalVoteUI::OnSelectGift>(this);
    InitGifts();
    m_VoteBtn->onClickCustom = Bind<&PersonalVoteUI::Vote>(this);
    m_GiveBtn->onClickCustom = Bind<&PersonalVoteUI::Give>(this);
    m_VoteRankBtn->onClickCustom = Bind<&PersonalVoteUI::AskForSupporters>(this);
    m_FriendsShardBtn->onClickCustom = Bind<&PersonalVoteUI::ShareWithFriends>(this);
    m_GuildShardBtn->onClickCustom = Bind<&PersonalVoteUI::ShareWithGuild>(this);
}

void PersonalVoteUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    // Each display starts from the free gift. Switching the toggle may lead to SetGift before a
    // participant is known, which works because SetGift doesn't read m_Info.
    m_SelectGiftId = kFreeGift;
    m_GiftsList->SetToggleOn(0);
}

void PersonalVoteUI::InitGifts() {
    // Starts at 1 because the first toggle is the free gift, which has a number of uses instead of
    // an item. The others are filled by position in the table but looked up by Id once chosen, so
    // the two orders must agree.
    for (size_t i = 1; i < m_Gifts.Size(); ++i) {
        if (const auto* row = ConfigService::Instance().FactionShowGiftCfgList.GetAt(static_cast<int>(i)))
            m_Gifts[i]->Bind(std::make_shared<ItemInfoBase>(row->ItemID, 0, ThingType::Item), /*istips*/ false);
    }
    RefreshGifts();
}

void PersonalVoteUI::RefreshGifts() {
    m_Gifts[0]->SetCount(FreeGiftsLeft());
    for (size_t i = 1; i < m_Gifts.Size(); ++i)
        m_Gifts[i]->Refresh();
}

// The answer may come when somebody else is shown already.
void PersonalVoteUI::OnSupported(const GEvent& event) {
    const auto info = event.GetData<ContestEntry>(0);
    // If 7 is on show and the answer is about 5, the page stays with 7 but is still redrawn, since
    // the viewer's free gifts may have changed.
    if (info && m_Info) RefreshUI(info->player_id() == m_Info->player_id() ? info : m_Info);
}

// Free gifts come back with time.
void PersonalVoteUI::OnVotesChanged() {
    if (m_Info) RefreshUI(m_Info);
}

void PersonalVoteUI::RefreshUI(const ContestEntry& info) {
    // This comes first because the methods below read the field, not the parameter. In a plain
    // redraw the parameter is m_Info itself and the assignment changes nothing.
    m_Info = info;
    const bool isOwn = m_Info->player_id() == PlayerRoleInfo::PlayerId;
    SetPlayerInfo();
    SetScore();
    SetTutor();
    SetState(isOwn);
    SetVote();
    SetTips(DataAccess::allianceBattleModel->CurPhase, isOwn);
    if (!isOwn) SetGift();
}

void PersonalVoteUI::SetPlayerInfo() {
    SpriteTool::SetPlayerHeadIcon(m_Info->head_id(), m_RoleIcon.Get());
    // A profession of 0 has no icon, so the image is hidden instead of keeping the last
    // participant's.
    m_Profession->node->SetActive(m_Info->profession() > 0);
    if (m_Info->profession() > 0) SpriteTool::SetRoleProfession(m_Info->profession(), 1, m_Profession.Get());
    // Names, signatures and guild names are free text; escaping keeps markup in them from being
    // applied to the label.
    m_RoleName->SetText(RichEscape(m_Info->name()));
    m_Signature->SetText(m_Info->sign().empty() ? "暂无个性签名" : RichEscape(m_Info->sign()));
    m_GuildName->SetText(m_Info->guild_name().empty() ? "暂未加入协会" : RichEscape(m_Info->guild_name()));
    SpriteTool::SetAllianceMiniLogo(m_Info->faction(), m_GuildIcon.Get());
    SpriteTool::SetRoleTextureByCid(m_Info->card_id(), m_RolePic.Get());
}

void PersonalVoteUI::SetScore() {
    ShowRating(m_Info->ranking(), m_RatingIcon.Get(), 0);
    m_CurRank->SetText(std::to_string(m_Info->total_rank()));
    m_PlatformRank->SetText(std::to_string(m_Info->faction_rank()));
    m_RatingScore->SetText(std::to_string(m_Info->challenge_score()));
    m_Support.Show(m_VoteScore.Get(), m_Info->player_id(), m_Info->vote_score());
    m_Total.Show(m_TotalScore.Get(), m_Info->player_id(), TotalScoreOf(*m_Info));
}

// The judge is the one of the viewer's profession.
void PersonalVoteUI::SetTutor() {
    const auto* judge = ConfigService::Instance().FactionShowEvalCfgList.GetOne(PlayerRoleInfo::Profession);
    if (!judge) return;
    SpriteTool::SetSpriteByCfg(judge->TutorIcon, m_TutorIcon.Get());
    m_TutorName->SetText(judge->TutorName);
    const int phase = DataAccess::allianceBattleModel->CurPhase;
    // Only a share below the standard gets the first comment: with a standard of 60, 59 gets
    // AuditionCom1 and 60 gets AuditionCom2.
    const std::string& onAudition = m_Info->dps_percent() < judge->Standard ? judge->AuditionCom1 : judge->AuditionCom2;
    if (phase == ContestPhase::Audition) UiExt::SetTxt(m_TutorComment.Get(), onAudition);
    if (phase == ContestPhase::Knockout) UiExt::SetTxt(m_TutorComment.Get(), judge->KnockOutCom);
    if (phase == ContestPhase::Final) UiExt::SetTxt(m_TutorComment.Get(), judge->FinalCom);
}

// The own page shows the judge and m_MyVote in any phase. Somebody else's shows the judge and the
// vote in the audition, and only the gifts in other phases.
void PersonalVoteUI::SetState(bool isOwn) {
    const bool isAudition = DataAccess::allianceBattleModel->CurPhase == ContestPhase::Audition;
    m_TutorNode->SetActive(isAudition || isOwn);
    m_MyVote->SetActive(isOwn);
    m_VoteNode->SetActive(isAudition && !isOwn);
    m_GiftNode->SetActive(!isAudition && !isOwn);
    m_GiftsList->SetToggleOn(m_SelectGiftId - 1);  // the gifts are in their group only while they are shown
}

void PersonalVoteUI::SetVote() {
    const auto& contest = *DataAccess::allianceBattleModel;
    m_VoteCondition->SetText(Format("需要活跃度{0}以上", contest.VoteCondition));
    // The tickets depend on the player's own data, so these two labels wait for it; OnVotesChanged
    // redraws them once it is there.
    if (contest.CurPhase == ContestPhase::Audition && contest.PlayerInfo) {
        const auto* grade = ConfigService::Instance().FactionShowGradeCfgList.GetOne(PlayerRoleInfo::PlayerGrade);
        m_MyTickets->SetText(Format("我的投票券 <color=#7d7eb4>{0}</color>", contest.GetTicketsByKawei()));
        m_MyVoteVal->SetText(grade ? Format("当前咖位每票价值{0}分", grade->Score) : "");
    }
    const bool hasVoted = contest.HasVotedFor(m_Info->player_id());
    m_VoteBtn->SetInteractable(!hasVoted);
    m_VoteBtn->SetLabel(hasVoted ? "已投票" : "投票");
}

void PersonalVoteUI::SetTips(int phase, bool isOwn) {
    constexpr int kOwnTexts[] = {303013, 303020, 303030};  // the one for others follows each
    // Also guards the array below: a phase outside audition to final would read past its ends. The
    // old tip stays in that case.
    if (phase < ContestPhase::Audition || phase > ContestPhase::Final) return;
    // In the knockout the own page gets 303020 and another participant's 303021.
    m_Tips->SetText(UiExt::GetTextCfgContent(kOwnTexts[phase - ContestPhase::Audition] + (isOwn ? 0 : 1)));
}

void PersonalVoteUI::OnSelectGift(CustomToggle* toggle) {
    m_SelectGiftId = toggle->ToggleId() + 1;
    SetGift();
}

void PersonalVoteUI::SetGift() {
    constexpr int kDiamond = 2;
    // A toggle can also be switched while the audition runs, as OnDisplay does, and there is
    // nothing to give then.
    if (DataAccess::allianceBattleModel->CurPhase < ContestPhase::Knockout) return;
    RefreshGifts();
    const auto* gift = ConfigService::Instance().FactionShowGiftCfgList.GetOne(m_SelectGiftId);
    if (!gift) return;
    m_GiftName->SetText(gift->PropName);
    m_GiftDesc->SetText(gift->Id == kFreeGift ? Format("当前次数:{0}\n{1}", FreeGiftsLeft(), gift->PropDesc)
                                              : gift->PropDesc);
    m_EffectDesc->SetText(Format("得分+{0} 气氛+{1}", gift->Score, gift->Atmosphere));
    // The price is hidden when the gift is free or already in the bag, by the same test that Give
    // uses, so the page and the request agree.
    m_MoneyConsume->node->SetActive(CostsDiamonds(*gift, kFreeGift));
    m_MoneyConsume->SetUI(kDiamond, gift->Diamond);
}

void PersonalVoteUI::Vote() {
    auto& contest = *DataAccess::allianceBattleModel;
    if (!m_Info) return;
    // Reaching the condition exactly is enough: with 60 required, 59 gets the message and 60 sends
    // the vote.
    if (DataAccess::activityModel->TodayActVal() < contest.VoteCondition)
        return MsgCenter::ShowToast(Format("需要活跃度{0}及以上才能投票，快去完成日常任务吧", contest.VoteCondition));
    contest.SendVoteReq(m_Info->player_id());
}

void PersonalVoteUI::Give() {
    const auto* gift = ConfigService::Instance().FactionShowGiftCfgList.GetOne(m_SelectGiftId);
    if (!gift || !m_Info) return;
    // Copied before the question is asked, because m_Info may be replaced while the confirmation
    // is open and the gift must go to the one who was shown.
    const uint64_t receiver = m_Info->player_id();
    if (!CostsDiamonds(*gift, kFreeGift))
        return DataAccess::allianceBattleModel->SendGiftReq(receiver, gift->Id, /*useDiamond*/ 0);
    MsgCenter::ShowConfirm(Format("是否消耗{0}钻石赠送{1}？", gift->Diamond, gift->PropName), {}, {},
                           [receiver, giftId = gift->Id](const Value&) {
                               // Runs only after the player agrees. It holds plain values and no
                               // pointer to the form.
                               DataAccess::allianceBattleModel->SendGiftReq(receiver, giftId, /*useDiamond*/ 1);
                           });
}

void PersonalVoteUI::AskForSupporters() {
    if (m_Info) DataAccess::allianceBattleModel->SendVoteListReq(m_Info->player_id());
}

// Reads m_Info without a check, so callers must test it first, as both sharing methods do. For
// player 42 the link carries Module=PersonalVote|id=42.
std::string PersonalVoteUI::ShareLink() const {
    constexpr int kShareText = 303003;
    return UiExt::GetTextCfgContent(kShareText) +
           Format("<a href=Module={0}|id={1}><color=#D46C7F>[点击前往]</color></a>", kLinkModule, m_Info->player_id());
}

void PersonalVoteUI::ShareWithFriends() {
    if (!m_Info) return;
    // The link is built now, so it names the participant shown when the list of friends was
    // opened, even if the page changes before a friend is picked.
    FriendsShareUI::OpenUI({this, [this, link = ShareLink()](uint64_t id) {
                                DataAccess::friendModel->CS_FRIEND_TALK(id, link, 0);
                                m_IsSharing = true;
                            }});
}

void PersonalVoteUI::ShareWithGuild() {
    if (!m_Info || !GuildModel::IsGuildChoose(/*istips*/ false)) return;
    // Nothing is sent or marked while the channel's waiting time runs, so m_IsSharing can't be
    // left set by a line that never went out.
    if (!DataAccess::chatModel->JudgeCDTime(ChatModel::kGuild)) return;
    DataAccess::chatModel->CsChatSend(ChatModel::kGuild, ShareLink(), 0, 0);
    m_IsSharing = true;
}

// The server may refuse a line; an accepted one comes back to whoever said it.
void PersonalVoteUI::OnChatLine(const GEvent& event) {
    const auto line = event.GetData<ChatModel::Message>(0);
    if (line->channel_id() == ChatModel::kGuild) OnSaid(line->sender_info().player_id(), line->send_msg());
}

void PersonalVoteUI::OnFriendTalk() {
    // The event's data is not used: the message is read from the friend model, which must have
    // stored it before raising the event.
    const Velmark::FriendTalkMsg& said = DataAccess::friendModel->SFriendTalkMsg->talk_msg();
    OnSaid(said.from_id(), said.talk_msg());
}

void PersonalVoteUI::OnSaid(uint64_t speaker, const std::string& text) {
    // Other people's lines and the player's ordinary talk pass by here too; only the player's own
    // line with the link counts.
    if (speaker != PlayerRoleInfo::PlayerId || text.find(kLinkModule) == std::string::npos) return;
    // Reading and clearing in one step gives a single message per wait: if two links return after
    // the flag was set once, the second stays silent.
    if (std::exchange(m_IsSharing, false)) MsgCenter::ShowToast("分享成功");
}

}  // namespace CUI::View
