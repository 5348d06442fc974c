/*
 * Invents the made-up players and fills their states and those of the world. Features register a
 * maker for each type of state through MadeUp, which keeps them in one map for players and one for
 * the server. Make looks up the maker by the message's type and hands it a random source seeded
 * from the owner's id and the type's name; a maker can call PersonaOf to learn whom it is writing
 * about. Nothing drawn here depends on the time or on the order of calls, so the same player comes
 * out alike.
 */
#include "server/population.h"

#include <google/protobuf/message.h>

#include <map>

#include "config/config_service.h"
#include "engine/base/log.h"

namespace server {
namespace {

// The first ones, whom the sample data names by their ids.
const Persona kKnownPeople[] = {
    {"夜班唐小路", 112, 35, 2, 5},   {"芋圆不加糖", 104, 33, 2, 4},     {"天台吉他手", 105, 31, 1, 4},
    {"许愿池老板娘", 122, 30, 2, 4}, {"三号琴房", 116, 27, 1, 3},       {"云吞面加蛋", 106, 24, 2, 3},
    {"末班车司机", 107, 29, 1, 4},   {"橘子汽水", 108, 18, 2, 2},       {"借过一下", 6, 12, 2, 2},
    {"卖课的别来", 8, 3, 1, 1},      {"凌晨三点的编舞", 121, 34, 2, 5}, {"盒饭要热的", 118, 28, 1, 4},
    {"路灯观察员", 110, 21, 1, 3},   {"第七排左边", 115, 16, 2, 2},     {"今天也没迟到", 7, 9, 2, 2},
    {"喵喵经纪人", 1, 5, 1, 1}};

// The two counts have no common divisor, so no name comes twice.
constexpr const char* kNameStarts[37] = {"深夜",   "巷口",   "海边", "后台",   "雨天",  "顶楼", "周末",   "南城",
                                         "迟到的", "发光的", "微醺", "薄荷",   "北岸",  "盛夏", "隔壁",   "追光",
                                         "失眠的", "奶油",   "晚风", "跑调的", "半糖",  "银河", "街角",   "退休的",
                                         "霓虹",   "早起的", "复古", "柠檬味", "午后",  "云端", "迷路的", "冬日",
                                         "草莓",   "月下",   "兼职", "首席",   "慢半拍"};
constexpr const char* kNameEnds[31] = {"鼓手", "灯光师", "小熊",   "放映员", "贝斯", "场记",   "企鹅",  "作词人",
                                       "汽水", "导演",   "海豚",   "调音师", "饭团", "主唱",   "邮差",  "收音机",
                                       "橘猫", "编剧",   "气球",   "练习生", "布丁", "星探",   "领舞",  "向日葵",
                                       "掌柜", "口琴",   "摄影师", "鲸鱼",   "票友", "化妆师", "纸飞机"};

// These add up to 234, the 250 made-up players less the 16 known ones. GradeOfStranger relies on
// it: with a smaller sum its loop would run past the end of the array.
constexpr int kPeopleByGrade[] = {22, 56, 40, 34, 28, 19, 14, 12, 9};  // without the known ones
constexpr int kAheadByGrade[] = {6, 6, 6, 17, 17, 11, 11, 11, 11};     // levels from a newcomer to the best

// The same id and purpose give the same seed, while another purpose gives a sequence of its own.
// Id 1 with the purpose "a" (97) gives 1 * 1000003 + 97 = 1000100; longer ones may wrap around,
// which is well defined for unsigned numbers.
eng::Random RandomFor(uint64_t playerId, std::string_view purpose) {
    uint64_t seed = playerId;
    for (const unsigned char letter : purpose)
        seed = seed * 1'000'003 + letter;
    return eng::Random(seed);
}

int GradeOfStranger(int number) {
    constexpr int kStrangers = kMadeUpCount - std::size(kKnownPeople);
    constexpr int kStride = 101;  // mixes the grades
    // 101 and 234 have no common divisor, so each stranger gets a place of its own and the grades
    // get exactly their counts. Number 1 has place 101; less 22 and 56 that leaves 23, which is
    // below 40, so its grade is 3.
    int place = number * kStride % kStrangers;
    int grade = 1;
    for (; place >= kPeopleByGrade[grade - 1]; ++grade)
        place -= kPeopleByGrade[grade - 1];
    return grade;
}

// Their levels lie around the one that their grade asks for, so that who has just come there beats the lower half. The
// best are veterans, far ahead and evenly spread, whom it takes days to pass.
Persona Stranger(int number) {
    const auto& tables = ConfigService::Instance();
    eng::Random random = RandomFor(number, "persona");
    // Number 37 has the first start again, but the end at index 6 instead of 0. The fields not
    // given here begin at 0, and head stays so if no icon fits.
    Persona persona{std::string(kNameStarts[number % std::size(kNameStarts)]) +
                    kNameEnds[number % std::size(kNameEnds)]};
    persona.sex = random.Range(1, 3);
    persona.grade = GradeOfStranger(number);
    const auto* grade = tables.GradeChallengeCfgList.GetOne(persona.grade);
    // With at least 5 here, even 3 levels fewer leave a level of 2.
    const int newcomer = std::max(grade ? grade->RequireLevel : 0, 5);
    int ahead = random.Range(-3, kAheadByGrade[persona.grade - 1]);
    constexpr int kVeteran = 9, kFirstVeteran = 40;  // those before are in account 32's guild, which stays as strong
    // Only grades from 4 up can draw 9 or more. The new lead is 16 to 34, and 19 numbers in a row
    // get 19 different ones; number 40 gets 16 + 680 % 19 = 31.
    if (ahead >= kVeteran && number >= kFirstVeteran) ahead = 16 + number * 17 % 19;
    constexpr int kHighestLevel = 60;
    persona.level = std::min(newcomer + ahead, kHighestLevel);
    constexpr int kForBothSexes = 3;  // and above
    const auto heads = tables.HeadIconCfgList.FindAll(
        [&](const auto& head) { return head.Sex == persona.sex || head.Sex >= kForBothSexes; });
    if (heads.empty()) return persona;
    const auto* head = heads[random.Range(0, static_cast<int>(heads.size()))];
    persona.head = head->Id;
    if (const auto* idol = tables.CardCfgList.GetOne(head->BindCardID)) persona.sex = idol->Sex;  // as the portrait
    return persona;
}

template <class Whose>
auto& MakersFor() {
    // Made at the first call, so that MadeUp objects of other source files can register during
    // static initialization, whatever their order.
    static std::map<MessageType, std::function<void(Whose&, google::protobuf::Message&, eng::Random&)>> makers;
    return makers;
}

template <class Whose>
void MakeWith(Whose& whose, uint64_t playerId, google::protobuf::Message& state) {
    const auto maker = MakersFor<Whose>().find(state.GetDescriptor());
    // A type without a maker is no error: the state stays as it was passed in.
    if (maker == MakersFor<Whose>().end()) return;
    eng::Random random = RandomFor(playerId, state.GetDescriptor()->name());
    maker->second(whose, state, random);
}

}  // namespace

Persona PersonaOf(Player& madeUp) {
    constexpr int kKnown = std::size(kKnownPeople);
    // Id 2001 is the first of the known people, 2017 is stranger 0, and 2251 would be the first
    // again.
    const int number = static_cast<int>((madeUp.Id() - kFirstMadeUp) % kMadeUpCount);
    Persona persona = number < kKnown ? kKnownPeople[number] : Stranger(number - kKnown);
    persona.faction = number % 2 + 1;
    return persona;
}

void MadeUp::Make(Player& player, google::protobuf::Message& state) {
    MakeWith(player, player.Id(), state);
}

void MadeUp::Make(GameServer& server, google::protobuf::Message& state) {
    MakeWith(server, 0, state);
}

void MadeUp::Add(MessageType type, Maker<Player> maker) {
    // The first maker stays; a second one for the same type is only logged.
    if (!MakersFor<Player>().emplace(type, std::move(maker)).second) eng::LogError("{} is made up twice", NameOf(type));
}

void MadeUp::Add(MessageType type, Maker<GameServer> maker) {
    if (!MakersFor<GameServer>().emplace(type, std::move(maker)).second)
        eng::LogError("{} is made up twice", NameOf(type));
}

}  // namespace server
