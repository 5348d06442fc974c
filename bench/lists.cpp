/*
 * Opens each of the long lists in a game of its own, by a short tour, and flings it from end to
 * end while timing every frame without drawing. The table tells how to reach a list and which node
 * belongs to it; AddFling turns the times into a mean and a maximum. A list that can't be reached
 * or doesn't move is an error, so a changed screen can't pass as a fast one.
 */
#include "bench/lists.h"

#include <algorithm>
#include <cmath>

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/programs/stopwatch.h"
#include "engine/scene/node.h"
#include "engine/ui/scroll_view.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "tours/guild/without_guild.h"
#include "tours/tour.h"
#include "tours/whole_game.h"

namespace {

// The way to a list is a plain function pointer, so the lambdas in the table can't capture
// anything.
struct LongList {
    const char* what;
    const char* rows;  // the list, or a node within its scroll view
    void (*open)(Tour&);
};

void FillWorldChannel(Tour& tour) {
    constexpr int kLines = 60, kWorld = 2;  // more than the game keeps
    tour.Begin().Tap("ChatBG");
    for (int number = 0; number < kLines; ++number) {
        Velmark::NTF_CHAT_MSG_GET line;
        line.set_channel_id(kWorld);
        // The number makes each line a different text.
        line.set_send_msg(eng::Format("第{0}场彩排今晚八点开始，请大家带好话筒，准时到场。", number));
        *line.mutable_sender_info() = server::ChatEntityOf(server::OtherPlayer(tour.Me(), 2100));
        tour.Me().Send(line);
    }
    tour.Wait(1);
}

constexpr LongList kLongLists[] = {
    {"ranking", "RankUI/ItemsGrids", [](Tour& tour) { tour.Begin().Tap("Btn_Rank").Wait(1); }},
    {"chat", "talkContentRect", FillWorldChannel},
    {"guilds", "GuildApplyUI/ScrollView",
     [](Tour& tour) { tours::WithoutGuild(tour).Begin().Tap("BtnAlliance").Wait(1); }},
    {"feed", "HomePostList", [](Tour& tour) { tour.Begin().Tap("BtnPhone").Tap("WeiboTab").Wait(1); }},
};

// There and back, twice, and on as long as the list fetches more. The first way finds no glyph drawn.
std::vector<double> FlungFrames(WholeGame& game, eng::ScrollView& view) {
    constexpr float kStep = 200;  // units in a frame, as fast as a finger can
    constexpr int kWays = 4;
    std::vector<double> frames;
    for (int way = 0; way < kWays; ++way) {
        // Heads for the end that is farther away. With a range of 1000 and an offset of 0 that is
        // the bottom, reached in five steps of 200; the next way then leads back to 0.
        const float end = view.Offset().y < view.Range().y / 2 ? 1 : 0;
        // Asks for the range each time, because it grows when the list fetches more rows.
        const auto left = [&] { return end * view.Range().y - view.Offset().y; };
        // The last unit is ignored, as offsets are floats and may not meet the end exactly. A list
        // with a range of 0 yields no frames at all.
        while (std::abs(left()) > 1) {
            frames.push_back(eng::Quickest(1, [&] {
                view.SetOffset(view.Offset() + eng::Vec2{0, std::clamp(left(), -kStep, kStep)});
                game.App().RunFrame(1.0 / WholeGame::kFramesPerSecond);
            }));
            // Stays outside the timed part.
            game.Settle();
        }
    }
    return frames;
}

void AddFling(std::vector<eng::Figure>& figures, const LongList& list) {
    Tour tour(1280, 720, "");
    for (const std::string& complaint : tour.Play(list.open))
        throw eng::Error(eng::Format("the {} isn't reached: {}", list.what, complaint));
    auto* view = tour.Find(list.rows)->InParents<eng::ScrollView>();
    // Both a missing scroll view and a list that fits its view end up as no frames, which also
    // keeps the division below from dividing by zero.
    const std::vector<double> frames = view ? FlungFrames(tour.Game(), *view) : std::vector<double>();
    if (frames.empty()) throw eng::Error(eng::Format("the {} doesn't scroll", list.what));
    double sum = 0;
    for (const double frame : frames)
        sum += frame;
    figures.push_back({eng::Format("{} of {} rows is flung, a frame without drawing", list.what, tour.Rows(list.rows)),
                       sum / static_cast<double>(frames.size()), "ms", 1});
    figures.push_back({"  the longest", std::ranges::max(frames), "ms"});
}

}  // namespace

std::vector<eng::Figure> MeasureLists() {
    eng::LogToConsole(false);
    std::vector<eng::Figure> figures;
    for (const LongList& list : kLongLists)
        AddFling(figures, list);
    eng::LogToConsole(true);
    return figures;
}
