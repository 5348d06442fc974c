// What a player does with one partner: gifts, chats, dates and names.
#include <algorithm>

#include "config/conf_value.h"
#include "config/config_service.h"
#include "engine/base/random.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"
#include "server/partners/partners.h"
#include "server/partners/partners.pb.h"

using namespace Velmark;
using Velmark::Core::XProto::ConfigService;

namespace server {
namespace {

// Answers 1 and 2 are open without a reading; 3 has to be revealed by ReadMind. 4 is no answer but
// marks a reading that failed, and 0 means that none was tried.
constexpr int kHiddenAnswer = 3, kFailedReading = 4;

// The reply comes first: on it the client counts the gifts off, and the push then tells the whole count.
void SendGift(Player& player, const CS_PARTNER_SEND_GIFT& request) {
    const int id = PartnerOf(player, request.cid()).cid(), count = request.gift_num();
    const auto* gift = ConfigService::Instance().PartnerGiftCfgList.GetOne(request.gift_id());
    Partners& partners = player.Get<Partners>();
    if (!gift || count < 1) throw Refusal{ErrorCode::EcParamError};
    // One limit for the gifts to all partners together. With a limit of 10 and 8 given, 3 more are
    // refused as 3 > 2. Subtracting keeps a huge gift_num from overflowing, which adding it to
    // gifts_today could do.
    if (count > ConfValue(Conf::MostPartnerGifts) - partners.gifts_today())
        throw Refusal{ErrorCode::EcPartnerAllSendGiftMax};
    // May refuse, so it stands before the counters: gifts the player doesn't have aren't counted.
    Take(player, gift->Id, count);
    partners.set_gifts_today(partners.gifts_today() + count);
    CountForTask(player, DailyTaskConditionType::DailyTaskCondSendGift, count);

    SC_PARTNER_SEND_GIFT reply;
    reply.set_cid(id);
    reply.set_gift_id(gift->Id);
    reply.set_gift_num(count);
    player.Send(reply);
    // A partner in Favor1PartnerID gains Favor1Degree for each gift in place of AddDegree: 3 gifts
    // at 20 bring 60.
    AddBond(player, id, count * (std::ranges::count(gift->Favor1PartnerID, id) ? gift->Favor1Degree : gift->AddDegree));
}

// A missing row is a gap in the tables and not a wrong request, hence another error code than in
// OpenChatOf.
const Core::Model::PartnerCfg& PartnerRowOf(const PartnerInfo& partner) {
    const auto* row = ConfigService::Instance().PartnerCfgList.GetOne(partner.cid());
    if (!row) throw Refusal{ErrorCode::EcConfigNotfound};
    return *row;
}

// ReadMind and AnswerChat both start here, so they need a chat that BeginChat has set.
const Core::Model::PartnerChatCfg& OpenChatOf(const PartnerInfo& partner) {
    const auto* chat = ConfigService::Instance().PartnerChatCfgList.GetOne(partner.chat_id());
    if (!chat) throw Refusal{ErrorCode::EcParamError};
    return *chat;
}

// Options count from 1 and Reward from 0, so option 2 reads index 1. The hidden answer has a field
// of its own.
int GainOfAnswer(const Core::Model::PartnerChatCfg& chat, int option) {
    return option == kHiddenAnswer ? chat.ExtraReward : chat.Reward.Get(option - 1);
}

// Of equal gains the first option wins: with 5, 8 and 8 the best is 2, and the hidden answer isn't
// named.
int BestAnswerOf(const Core::Model::PartnerChatCfg& chat) {
    return std::ranges::max({1, 2, kHiddenAnswer}, {}, [&](int option) { return GainOfAnswer(chat, option); });
}

// A partner tells all its chats in turn. One that was left without an answer comes again.
void BeginChat(Player& player, const CS_GET_PARTNER_CHAT& request) {
    PartnerInfo& partner = PartnerOf(player, request.cid());
    const auto& row = PartnerRowOf(partner);
    // Two limits hold at once, one for the chats with all partners together and one for those with
    // this partner.
    int chatsToday = 0;
    for (const PartnerInfo& each : player.Get<Partners>().known())
        chatsToday += each.interact_times();
    if (chatsToday >= ConfValue(Conf::MostPartnerChats) || partner.interact_times() >= row.MaxValidChatTimes)
        throw Refusal{ErrorCode::EcTimesLimit};

    // Finds the first chat in table order that belongs to the partner's library and isn't in
    // chatted_ids. It searches anew at each call, since the clearing below changes the result.
    const auto untold = [&] {
        return ConfigService::Instance().PartnerChatCfgList.Find([&](const auto& chat) {
            return chat.ChatLibID == row.ChatLibID && !std::ranges::count(partner.chatted_ids(), chat.Id);
        });
    };
    // After the last chat of the library the round starts over. If there is still none, the
    // library has no chats at all.
    if (!untold()) partner.clear_chatted_ids();
    if (!untold()) throw Refusal{ErrorCode::EcConfigNotfound};
    // chatted_ids isn't touched here but in AnswerChat, so until the answer comes the same chat is
    // found again.
    partner.set_chat_id(untold()->Id);

    SC_GET_PARTNER_CHAT reply;
    reply.set_cid(partner.cid());
    reply.set_chat_id(partner.chat_id());
    player.Send(reply);
}

void ReadMind(Player& player, const CS_PARTNER_CHAT_MIND_READ& request) {
    PartnerInfo& partner = PartnerOf(player, request.cid());
    const auto& chat = OpenChatOf(partner);
    // One try for each chat: the outcome is stored, failure included, and a repeated request gets
    // it back instead of a new draw.
    if (partner.correct_chat_option() == 0) {
        // The ratio counts in thousandths: at 250 the draws from 0 to 249 succeed.
        const bool succeeds = eng::Random::Shared().Range(0, 1000) < PartnerRowOf(partner).MindReadSucRatio;
        partner.set_correct_chat_option(succeeds ? BestAnswerOf(chat) : kFailedReading);
    }
    SC_PARTNER_CHAT_MIND_READ reply;
    reply.set_cid(partner.cid());
    reply.set_correct_chat_option(partner.correct_chat_option());
    player.Send(reply);
}

// The client shows the gain by itself when the story is over.
void AnswerChat(Player& player, const CS_PARTNER_CHAT_ANSWER& request) {
    PartnerInfo& partner = PartnerOf(player, request.cid());
    const auto& chat = OpenChatOf(partner);
    const int option = request.chat_option();
    // The third answer is open only if ReadMind found it to be the best; a reading of 1, 2 or 4,
    // or none, leaves the first two. It has to be read before the clearing below.
    const int lastOption = partner.correct_chat_option() == kHiddenAnswer ? kHiddenAnswer : 2;
    if (option < 1 || option > lastOption) throw Refusal{ErrorCode::EcParamError};
    partner.add_chatted_ids(chat.Id);
    partner.set_interact_times(partner.interact_times() + 1);
    partner.clear_chat_id();
    // The reading belongs to this chat. Left standing, it would keep ReadMind from trying in the
    // next one and might open the third answer there.
    partner.clear_correct_chat_option();
    AddBond(player, partner.cid(), GainOfAnswer(chat, option), BondNews::OfNewLevel);
    ShowPartner(player, partner);
    CountForTask(player, DailyTaskConditionType::DailyTaskCondPartnerChat);

    SC_PARTNER_CHAT_ANSWER reply;
    // chat refers to the row in the table, not to the partner, so it still holds after chat_id was
    // cleared.
    reply.set_chat_id(chat.Id);
    reply.set_chat_option(option);
    reply.set_correct_chat_option(BestAnswerOf(chat));
    reply.set_add_bondage(GainOfAnswer(chat, option));
    player.Send(reply);
}

void WatchDate(Player& player, const CS_PARTNER_DATE& request) {
    constexpr int kWatched = 1;
    PartnerInfo& partner = PartnerOf(player, request.cid());
    auto& dates = *partner.mutable_date_info();
    const auto date = std::ranges::find(dates, request.date_id(), &PartnerDateInfo::date_id);
    const auto* row = ConfigService::Instance().PartnerDateCfgList.GetOne(request.date_id());
    // The date must be in the partner's own list as well as in the table.
    if (date == dates.end() || !row) throw Refusal{ErrorCode::EcParamError};
    if (partner.bondage_level() < row->OpenPartnerLevel) throw Refusal{ErrorCode::EcLevelLimit};
    // A date can be watched again, but only the first time brings the reward, so the status is set
    // after this test.
    if (date->status() != kWatched) Reward(player, FuncType::Partner, Drop(player, row->DropID));
    date->set_status(kWatched);

    SC_PARTNER_DATE reply;
    reply.set_cid(partner.cid());
    reply.set_date_id(row->Id);
    reply.set_date_status(kWatched);
    player.Send(reply);
}

// No date is locked by anything but the bond, so this only tells how it is.
void UnlockDate(Player& player, const CS_PARTNER_DATE_UNLOCK& request) {
    const auto* row = ConfigService::Instance().PartnerDateCfgList.GetOne(request.date_id());
    SC_PARTNER_DATE_UNLOCK reply;
    reply.set_cid(request.cid());
    reply.set_date_id(request.date_id());
    // A date without a row counts as locked, and the partner isn't even looked up then.
    reply.set_is_unlock(row && PartnerOf(player, request.cid()).bondage_level() >= row->OpenPartnerLevel);
    player.Send(reply);
}

// Characters beyond Latin-1 count twice; in UTF-8 they begin with 0xC4 or more.
const std::string& CheckedPartnerName(const std::string& name) {
    constexpr int kWidest = 14;
    int width = 0;
    // An ASCII letter adds 1. The two bytes 0xC3 0xA9 add 1 and 0, and a Chinese character of
    // three bytes adds 2, 0 and 0, so seven of those fill the 14 and an eighth is refused.
    for (const unsigned char byte : name)
        width += byte >= 0xC4 ? 2 : (byte & 0xC0) != 0x80;
    if (width == 0) throw Refusal{ErrorCode::EcParamError};
    if (width > kWidest) throw Refusal{ErrorCode::EcNameTooLong};
    // This is the caller's own string and no copy, so it has to outlive the use of the result.
    return name;
}

void NamePartner(Player& player, const CS_PARTNER_MODIFY_NAME& request) {
    // CheckedPartnerName throws before the name is set, so a refused one leaves the old name in
    // place.
    PartnerOf(player, request.cid()).set_nick_name(CheckedPartnerName(request.name()));
    SC_PARTNER_MODIFY_NAME reply;
    reply.set_cid(request.cid());
    reply.set_name(request.name());
    player.Send(reply);
}

void NameBond(Player& player, const CS_PARTNER_MODIFY_BONDAGE_NAME& request) {
    constexpr int kFirstLevel = 3;
    PartnerInfo& partner = PartnerOf(player, request.cid());
    // A bond can be named from level 3 on. The level is tested before the name, so below it even a
    // bad name is refused as EcLevelLimit.
    if (partner.bondage_level() < kFirstLevel) throw Refusal{ErrorCode::EcLevelLimit};
    partner.set_bondage_name(CheckedPartnerName(request.bondage_name()));
    SC_PARTNER_MODIFY_BONDAGE_NAME reply;
    reply.set_cid(request.cid());
    reply.set_bondage_name(request.bondage_name());
    player.Send(reply);
}

const Answers s_CompanyAnswers{&SendGift,  &BeginChat,  &ReadMind,    &AnswerChat,
                               &WatchDate, &UnlockDate, &NamePartner, &NameBond};

}  // namespace
}  // namespace server
