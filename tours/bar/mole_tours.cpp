/*
 * Plays the mole game twice, from a lesson and from the tower, and stops at its states on the way.
 * PlayMoles looks at the holes again and again and lets HitMoles touch what stands there with a
 * wanted picture. The pictures are passed in, so the same loop hunts the uninvited or goes for a
 * bomb. A number of hits ends a round early for the next stop; without one the round runs until
 * endPanel shows or the looks run out.
 */
#include "core/local_data_save.h"
#include "engine/ui/image.h"
#include "proto/game_message.pb.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

namespace {

// Hits all that stand and whose picture is one of these, and answers how often.
int HitMoles(Tour& tour, const std::vector<std::string>& pictures) {
    int hits = 0;
    for (int hole = 1; hole <= 9; ++hole) {
        const std::string mole = "Hole" + std::to_string(hole) + "/Mole";
        if (!tour.Shows(mole)) continue;
        const eng::Node* node = tour.Find(mole);
        // A mole that is still small or low is passed over now, and a later look can get it.
        const bool stands = node->LocalScale().x > 0.95f && node->AnchoredPosition().y > -30;
        const std::string& picture = node->Get<eng::Image>()->GetSprite()->name;
        if (!stands || std::ranges::none_of(pictures, [&](const auto& end) { return picture.ends_with(end); }))
            continue;
        if (!tour.CanTap(mole)) continue;
        tour.Touch(mole);
        ++hits;
    }
    return hits;
}

// Whether there were so many.
bool PlayMoles(Tour& tour, const std::vector<std::string>& pictures, int untilHits = 1000, int mostLooks = 400) {
    int hits = 0;
    // One look can hit several moles, so the count may end above untilHits. With 0.1 seconds of
    // waiting before each look, 400 looks wait 40 seconds and the tower's 150 wait 15.
    for (int looks = 0; hits < untilHits && looks < mostLooks && !tour.Shows("endPanel"); ++looks)
        hits += HitMoles(tour.Wait(0.1), pictures);
    return hits >= untilHits;
}

const std::vector<std::string> kUninvited = {"_1_0", "_2_0", "_3_0", "_3_1"}, kBombs = {"_4_0"};

}  // namespace

TOUR(MolesInALesson) {
    tour.Begin().Tap("BtnCity").Tap("BtnClass2").Tap(RowWith("listPool", "表演课") / "btnSelectClass").Tap("btnDone");
    tours::ReadUntil(tour, "ChooseBtn1").Tap("ChooseBtn1").Expect("WhacAMoleUI").Expect("Count2").StopNow("MolesReady");
    PlayMoles(tour, kUninvited, 3);
    tour.Tap("settingButton").Stop("MolesPause").Tap("restartButton").Expect("Count1");
    PlayMoles(tour, kUninvited, 14);
    tour.Expect("comboPanel").Wait(0.05).StopNow("WhacAMoleUI");
    PlayMoles(tour, kUninvited);
    tour.Tap("endButton").Expect("ExpInstanceRewardsPop").Stop("MolesPassed");
}

TOUR(MolesInTheTower) {
    constexpr int kMoleGrid = 10;
    tour.Begin();
    LocalDataSave::Instance().SaveData("PlayClimbUI", 1);
    tour.Tap("BtnCity").Tap("BtnClimb2").Expect("PlayClimbUI");
    auto& board = *tour.Me().Get<Velmark::PlayerTowerInfo>().mutable_map_info();
    board.set_cur_grid(1);
    board.clear_passed_girds();
    // Grids 1 to 6 get the same event before the form is left and opened anew.
    for (int i = 1; i <= 6; ++i)
        board.mutable_map_grids(i)->set_event_id(kMoleGrid);
    tour.Back().Tap("BtnClimb2").Wait(1).Tap("PlayBtn").Expect("WhacAMoleTowerUI");

    const auto beginAnew = [&] { tour.Tap("settingButton").Tap("restartButton"); };
    constexpr int kLooks = 150, kGames = 10;  // not every game brings a bomb soon
    // A hit bomb ends the loop without a restart, so the game with the bomb is the one at the next
    // stop. After a miss the game is restarted, nine times at most, which makes ten games.
    for (int game = 1; !PlayMoles(tour, kBombs, 1, kLooks) && game < kGames; ++game)
        beginAnew();
    tour.Expect("scoreText", "0").Wait(0.1).StopNow("MolesBomb");
    beginAnew();
    PlayMoles(tour, kUninvited, 12);
    tour.Wait(0.1).StopNow("WhacAMoleTowerUI");
    PlayMoles(tour, kUninvited);
    tour.Tap("endButton").Expect("RewardsUI");
}
