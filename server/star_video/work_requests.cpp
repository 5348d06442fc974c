// What players do with their star videos.
#include <algorithm>

#include "config/config_service.h"
#include "engine/base/random.h"
#include "proto/enums.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/items/items.h"
#include "server/star_video/works.h"

using namespace Velmark;
using Velmark::Core::XProto::ConfigService;

namespace server {
namespace {

// A Chinese character is 2 wide.
constexpr int kWidestName = 14, kWidestTitle = 24, kWidestBrief = 160;

void CheckWidth(const std::string& text, int widest) {
    int width = 0;
    for (const unsigned char byte : text)
        width += byte >= 0xF0 ? 4 : byte >= 0xC4 ? 2 : byte >= 0xC0 || byte < 0x80 ? 1 : 0;
    if (width > widest) throw Refusal{ErrorCode::EcAvworksLengthOverflow};
}

AVWorkInfo& WorkOf(Player& player, uint64_t uuid) {
    for (AVWorkInfo& work : *player.Get<NTF_AVWORKS_WORKS_LIST>().mutable_works_info()) {
        if (work.uuid() == uuid && StarVideoRules::BaseRowOf(work.cid())) return work;
    }
    throw Refusal{ErrorCode::EcAvworksNotExist};
}

AVWorkInfo& ActivatedWorkOf(Player& player, uint64_t uuid) {
    AVWorkInfo& work = WorkOf(player, uuid);
    if (work.status() != AVWorksStatus::Activated) throw Refusal{ErrorCode::EcAvworksStageError};
    return work;
}

const StarVideoRules::BaseRow& BaseOf(const AVWorkInfo& work) {
    return *StarVideoRules::BaseRowOf(work.cid());
}

template <class Reply>
Reply ReplyAbout(const AVWorkInfo& work) {
    Reply reply;
    reply.set_works_uuid(work.uuid());
    return reply;
}

void TellWork(Player& player, const CS_AVWORKS_INFO& request) {
    const AVWorkInfo& work = WorkOf(player, request.works_uuid());
    auto reply = ReplyAbout<SC_AVWORKS_INFO>(work);
    *reply.mutable_works_info() = work;
    player.Send(reply);
}

void ActivateWork(Player& player, const CS_AVWORKS_ACTIVATE& request) {
    AVWorkInfo& work = WorkOf(player, request.works_uuid());
    if (work.status() != AVWorksStatus::Created) throw Refusal{ErrorCode::EcAvworksStageError};
    Take(player, static_cast<CurrencyID>(BaseOf(work).ActivateCurrency), BaseOf(work).ActivateCost);
    work.set_status(static_cast<int>(AVWorksStatus::Activated));
    ShowAllAttributes(player);
    player.Send(ReplyAbout<SC_AVWORKS_ACTIVATE>(work));
}

void RenameWork(Player& player, const CS_AVWORKS_MODIFY_NAME& request) {
    constexpr int kPriceRow = 4, kCurrencyRow = 5;
    AVWorkInfo& work = ActivatedWorkOf(player, request.works_uuid());
    if (request.name().empty()) throw Refusal{ErrorCode::EcAvworksInvalidName};
    CheckWidth(request.name(), kWidestName);
    for (const std::string& phrase : BaseOf(work).Phrase) {
        if (request.name().find(phrase) == std::string::npos) throw Refusal{ErrorCode::EcAvworksNameNotHitKey};
    }
    const auto& settings = ConfigService::Instance().AVWorksConfCfgList;
    Take(player, static_cast<CurrencyID>(settings.GetOne(kCurrencyRow)->Value), settings.GetOne(kPriceRow)->Value);
    work.set_av_name(request.name());
    auto reply = ReplyAbout<SC_AVWORKS_MODIFY_NAME>(work);
    reply.set_name(work.av_name());
    player.Send(reply);
}

void WriteBrief(Player& player, const CS_AVWORKS_MODIFY_BRIEF& request) {
    AVWorkInfo& work = ActivatedWorkOf(player, request.works_uuid());
    CheckWidth(request.brief(), kWidestBrief);
    work.set_av_brief(request.brief());
    auto reply = ReplyAbout<SC_AVWORKS_MODIFY_BRIEF>(work);
    reply.set_brief(work.av_brief());
    player.Send(reply);
}

void WriteChapters(Player& player, const CS_AVWORKS_MODIFY_CHAP_INFO& request) {
    AVWorkInfo& work = ActivatedWorkOf(player, request.works_uuid());
    for (const AVChapterInfo& written : request.chap_list()) {
        CheckWidth(written.custom_name(), kWidestTitle);
        CheckWidth(written.custom_brief(), kWidestBrief);
        for (AVChapterInfo& chapter : *work.mutable_chapter_info()) {
            if (chapter.chapter_id() != written.chapter_id()) continue;
            chapter.set_custom_name(written.custom_name());
            chapter.set_custom_brief(written.custom_brief());
        }
    }
    auto reply = ReplyAbout<SC_AVWORKS_MODIFY_CHAP_INFO>(work);
    *reply.mutable_chap_list() = work.chapter_info();
    player.Send(reply);
}

AdditionAttr RollAttribute() {
    const auto& library = ConfigService::Instance().AVWorksAttrLibraryCfgList;
    int weights = 0;
    for (const auto& row : library)
        weights += row.Prob;
    int lot = eng::Random::Shared().Range(0, weights);
    const auto* row = library.Find([&](const auto& each) { return (lot -= each.Prob) < 0; });
    if (!row) throw Refusal{ErrorCode::EcConfigNotfound};
    AdditionAttr rolled;
    rolled.set_attr_id(row->Id);
    rolled.set_attr_type(row->Type);
    rolled.set_attr_value(row->Value);
    rolled.set_attr_hit(row->Level);
    return rolled;
}

void Advertise(Player& player, const CS_AVWORKS_ADVERTISING_SCOUR& request) {
    AVWorkInfo& work = ActivatedWorkOf(player, request.works_uuid());
    if (work.has_temp_attr()) throw Refusal{ErrorCode::EcAvworksTempAttrExist};
    Take(player, BaseOf(work).AttrItem, BaseOf(work).AttrItemCount);
    auto reply = ReplyAbout<SC_AVWORKS_ADVERTISING_SCOUR>(work);
    *reply.mutable_random_attr() = *work.mutable_temp_attr() = RollAttribute();
    if (work.has_attr_info()) *reply.mutable_cur_attr() = work.attr_info();
    player.Send(reply);
}

void DecideOnRoll(Player& player, const CS_AVWORKS_ADVERTISING_KEEP& request) {
    AVWorkInfo& work = ActivatedWorkOf(player, request.works_uuid());
    if (!work.has_temp_attr()) throw Refusal{ErrorCode::EcParamError};
    if (request.is_keep()) *work.mutable_attr_info() = work.temp_attr();
    work.clear_temp_attr();
    ShowAllAttributes(player);
    auto reply = ReplyAbout<SC_AVWORKS_ADVERTISING_KEEP>(work);
    if (work.has_attr_info()) *reply.mutable_cur_attr() = work.attr_info();
    player.Send(reply);
}

struct NextStar {
    int degree;
    std::array<int, StarVideoRules::kDebrisSlots> debris;
};

NextStar NextStarOf(const AVWorkInfo& work) {
    if (work.star_level() >= BaseOf(work).StarLevelLimit) throw Refusal{ErrorCode::EcAvworksStarlevelMax};
    const auto* star = StarVideoRules::StarRowOf(BaseOf(work), work.star_level() + 1);
    const auto* cost = StarVideoRules::CostRowOf(BaseOf(work), work.star_level() + 1);
    if (!star || !cost) throw Refusal{ErrorCode::EcConfigNotfound};
    return {star->TotalDiscussion, StarVideoRules::CostsOf(*cost)};
}

void RaiseStar(AVWorkInfo& work) {
    work.set_star_level(work.star_level() + 1);
    work.clear_discuss_degree();
}

void InviteReviewers(Player& player, const CS_AVWORKS_INVITE_DISCUSS& request) {
    AVWorkInfo& work = ActivatedWorkOf(player, request.works_uuid());
    const int kind = request.consume_type(), count = request.consume_num();
    if (kind < 1 || kind > work.disc_consume_nums_size() || count < 1) throw Refusal{ErrorCode::EcParamError};
    const auto* row = ConfigService::Instance().AVWorksDiscConsumeCfgList.GetAt(kind - 1);
    if (!row) throw Refusal{ErrorCode::EcConfigNotfound};
    const NextStar next = NextStarOf(work);
    if (work.discuss_degree() >= next.degree) throw Refusal{ErrorCode::EcAvworksDiscussDegreeOverflow};
    Take(player, row->ItemID, count);
    work.set_disc_consume_nums(kind - 1, work.disc_consume_nums(kind - 1) + count);
    work.set_discuss_degree(
        static_cast<int>(std::min<int64_t>(work.discuss_degree() + int64_t{row->AddDiscDegree} * count, next.degree)));

    auto reply = ReplyAbout<SC_AVWORKS_INVITE_DISCUSS>(work);
    reply.set_consume_type(kind);
    reply.set_consume_num(count);
    reply.set_discuss_degree(work.discuss_degree());  // the full one, from which the client tells the gains
    if (work.discuss_degree() == next.degree && std::ranges::max(next.debris) == 0) RaiseStar(work);
    reply.set_star_level(work.star_level());
    ShowAllAttributes(player);
    player.Send(reply);
}

int SlotPaidBy(Player& player, int itemId) {
    for (int slot = 1; slot < StarVideoRules::kDebrisSlots; ++slot) {
        const auto* donor = StarVideoRules::DonorOf(itemId, slot);
        for (const AVWorkInfo& work : player.Get<NTF_AVWORKS_WORKS_LIST>().works_info()) {
            if (donor && work.cid() == donor->Id && work.star_level() == donor->StarLevelLimit) return slot;
        }
    }
    throw Refusal{ErrorCode::EcAvworksDebrisInvalid};
}

void UpgradeStar(Player& player, const CS_AVWORKS_UPGRADE_STAR& request) {
    AVWorkInfo& work = ActivatedWorkOf(player, request.works_uuid());
    NextStar next = NextStarOf(work);
    if (work.discuss_degree() < next.degree) throw Refusal{ErrorCode::EcAvworksDiscussDegreeNotenough};
    const auto pay = [&](int slot, int itemId, int count) {
        if (count < 0 || count > next.debris[slot]) throw Refusal{ErrorCode::EcAvworksDebrisInvalid};
        if (CountOf(player, itemId) < count) throw Refusal{ErrorCode::EcAvworksDebrisNotenough};
        Take(player, itemId, count);
        next.debris[slot] -= count;
    };
    pay(0, BaseOf(work).TransInto, next.debris[0]);
    for (const ItemBaseInfo& debris : request.items())
        pay(SlotPaidBy(player, debris.cid()), debris.cid(), debris.num());
    if (std::ranges::max(next.debris) > 0) throw Refusal{ErrorCode::EcAvworksDebrisNotenough};
    RaiseStar(work);
    ShowAllAttributes(player);
    auto reply = ReplyAbout<SC_AVWORKS_UPGRADE_STAR>(work);
    reply.set_star(work.star_level());
    player.Send(reply);
}

const Answers s_WorkAnswers{&TellWork,  &ActivateWork, &RenameWork,      &WriteBrief, &WriteChapters,
                            &Advertise, &DecideOnRoll, &InviteReviewers, &UpgradeStar};

}  // namespace
}  // namespace server
