/*
 * Turns the numbers of a grade's row into the text that forms show, and plays the stories tied to
 * it. The functions keep no state of their own; Schedule builds on GetWeekString and GetTimeSting,
 * and the others stand alone.
 */
#include "game/grade/grade_words.h"

#include "config/config_service.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/story/plot_manager.h"
#include "proto/game_message.pb.h"

namespace GradeWords {

std::string GetWeekString(int week) {
    constexpr const char* kDays[] = {"", "一", "二", "三", "四", "五", "六", "日"};
    if (week == 0) return "每天";
    // Days run from 1 to 7, with 7 as Sunday. A number outside the table, such as 8 or -1, leaves
    // the bare prefix instead of reading past the array.
    return std::string("周") + (week > 0 && week < std::ssize(kDays) ? kDays[week] : "");
}

std::string GetTimeSting(const std::vector<int>& times) {
    // Two times take four numbers: {9, 0, 12, 30} becomes 09:00~12:30, and a shorter list gives no
    // text.
    if (times.size() < 4) return "";
    return eng::Format("{0:D2}:{1:D2}~{2:D2}:{3:D2}", times[0], times[1], times[2], times[3]);
}

std::string Schedule(const Row& row) {
    const auto contest = [](int week, const std::vector<int>& signUp, const std::vector<int>& review) {
        return GetWeekString(week) + GetTimeSting(signUp) + "报名," + GetTimeSting(review) + "审核";
    };
    std::string text;
    if (!row.RegisterTime1.empty()) text = contest(row.WeekTime1, row.RegisterTime1, row.FightTime1);
    if (!row.RegisterTime2.empty()) text += "; " + contest(row.WeekTime2, row.RegisterTime2, row.FightTime2);
    return text;
}

std::string DownGradeTime(const Row& row, int hour, int minute) {
    const auto& first = row.DownGradeTime1;
    // Pairs compare the hour first and then the minute. With a first time of 12:30, 12:30 itself
    // still counts as ahead, while 12:31 moves on to the second.
    const bool isAhead = first.size() >= 2 && std::pair(hour, minute) <= std::pair(first[0], first[1]);
    const auto& time = isAhead ? first : row.DownGradeTime2;
    if (time.size() < 2) return "";
    const auto digits = [](int number) { return number ? std::to_string(number) : "00"; };
    return digits(time[0]) + ":" + digits(time[1]);
}

const char* Platform(int faction) {
    if (faction < 1) return "无";
    const auto* row = Velmark::Core::XProto::ConfigService::Instance().AllianceCfgList.GetOne(faction);
    // The pointer leads into the table's own row, so the caller must not free it.
    return row ? row->Name.c_str() : nullptr;
}

void Tell(const std::vector<int>& stories, void (*then)()) {
    if (stories.empty()) return then();
    // A single story serves both sexes; the second is read only when the list has one.
    const int story = PlayerRoleInfo::Sex == 1 || stories.size() == 1 ? stories[0] : stories[1];
    PlotManager::Instance().PlayGuidePlot(story, [then] { then(); });
}

}  // namespace GradeWords
