// How players come by star videos, and what these add to their cards.
#include "server/star_video/works.h"

#include <algorithm>
#include <climits>

#include "config/config_service.h"
#include "engine/base/format.h"
#include "engine/base/random.h"
#include "proto/enums.h"
#include "server/commands.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/population.h"

using namespace Velmark;
using Velmark::Core::XProto::ConfigService;

namespace server {
namespace {

AVWorkInfo NewWork(const StarVideoRules::BaseRow& row, uint64_t uuid) {
    AVWorkInfo work;
    work.set_uuid(uuid);
    work.set_cid(row.Id);
    work.set_type(row.Type);
    work.set_status(static_cast<int>(AVWorksStatus::Created));
    work.set_star_level(row.InitStar);
    work.set_av_name(row.ThemeName);
    work.set_av_brief(row.Brief);
    work.mutable_disc_consume_nums()->Resize(ConfigService::Instance().AVWorksDiscConsumeCfgList.Count(), 0);
    for (const auto& chapter : ConfigService::Instance().AVWorksChapCfgList) {
        if (chapter.ThemeID == row.Id) work.add_chapter_info()->set_chapter_id(chapter.Id);
    }
    return work;
}

bool HasWork(Player& player, int cid) {
    return std::ranges::count(player.Get<NTF_AVWORKS_WORKS_LIST>().works_info(), cid, &AVWorkInfo::cid) > 0;
}

// The first work is everybody's. It comes with the list, since a notice of it would hold back all others.
void PushWorks(Player& player) {
    constexpr int kFirstWork = 1;
    NTF_AVWORKS_WORKS_LIST& list = player.Get<NTF_AVWORKS_WORKS_LIST>();
    if (const auto* row = StarVideoRules::BaseRowOf(kFirstWork); row && !HasWork(player, kFirstWork))
        *list.add_works_info() = NewWork(*row, player.server.NewId());
    player.Send(list);
}
const Greeting s_WorkGreeting(85, &PushWorks);

void MakeUpWorks(Player& player, NTF_AVWORKS_WORKS_LIST& list, eng::Random& random) {
    constexpr int kOpensAt = 14, kLevelsPerWork = 8, kMostWorks = 4;
    const int level = PersonaOf(player).level;
    const int count = level < kOpensAt ? 0 : std::min(kMostWorks, 1 + (level - kOpensAt) / kLevelsPerWork);
    auto rows =
        ConfigService::Instance().AVWorksBaseCfgList.FindAll([&](const auto& row) { return row.Quality <= 1 + count; });
    while (list.works_info_size() < count && !rows.empty()) {
        const auto chosen = rows.begin() + random.Range(0, static_cast<int>(rows.size()));
        AVWorkInfo& work = *list.add_works_info() = NewWork(**chosen, player.Id() * 100 + (*chosen)->Id);
        work.set_status(static_cast<int>(AVWorksStatus::Activated));
        work.set_star_level(std::min((*chosen)->StarLevelLimit, random.Range(1, count + 1)));
        rows.erase(chosen);
    }
}
const MadeUp s_MadeUpWorks{&MakeUpWorks};

std::string AddWork(Player& player, Words& words) {
    const auto* row = StarVideoRules::BaseRowOf(words.Number(1, INT_MAX));
    if (!row) return "没有这部作品";
    GiveWork(player, row->Id, 1);
    return eng::Format("已获得《{}》", row->ThemeName);
}
const Command s_AddWork("addwork [作品ID]", &AddWork);

}  // namespace

void GiveWork(Player& player, int cid, int count) {
    const auto* row = StarVideoRules::BaseRowOf(cid);
    if (!row) throw Refusal{ErrorCode::EcConfigNotfound};
    if (count > 0 && !HasWork(player, cid)) {
        const AVWorkInfo work = NewWork(*row, player.server.NewId());
        *player.Get<NTF_AVWORKS_WORKS_LIST>().add_works_info() = work;
        NTF_AVWORKS_STATUS_CHG notice;
        notice.set_works_uuid(work.uuid());
        notice.set_status(work.status());
        notice.set_cid(cid);
        *notice.mutable_works_info() = work;
        player.Send(notice);
        --count;
    }
    if (count <= 0) return;
    Give(player, {Thing(ThingType::Debris, row->TransInto, row->TransNum * count)});
    NTF_AVWORKS_STATUS_CHG notice;  // without a uuid: the client passes over a notice of a work that it knows
    notice.set_cid(cid);
    player.Send(notice);
}

int CountActivatedWorks(Player& player) {
    const auto isActivated = [](const AVWorkInfo& work) { return work.status() == AVWorksStatus::Activated; };
    return static_cast<int>(std::ranges::count_if(player.Get<NTF_AVWORKS_WORKS_LIST>().works_info(), isActivated));
}

StarVideoRules::Attributes AttributesOfWorks(Player& player) {
    StarVideoRules::Attributes sum{};
    for (const AVWorkInfo& work : player.Get<NTF_AVWORKS_WORKS_LIST>().works_info()) {
        const auto* row = StarVideoRules::BaseRowOf(work.cid());
        if (!row || work.status() != AVWorksStatus::Activated) continue;
        const auto whole = StarVideoRules::WholeAttributes(*row, work.star_level(), work.discuss_degree(),
                                                           work.attr_info().attr_type(), work.attr_info().attr_value());
        std::ranges::transform(sum, whole, sum.begin(), std::plus());
    }
    return sum;
}

}  // namespace server
