/*
 * Plays the small games that a throw of the die can lead to, and a piano lesson. ThrowOntoGame
 * prepares the board on the server and throws; the tour then plays the game, and CollectAndGoOn
 * checks that the reward arrives and the board is free for the next throw. The card and piano
 * tours read the solution from the running game, from its card components and from an event,
 * because it isn't known beforehand.
 */
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/local_data_save.h"
#include "game/bar/card_match/card_item.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

// Rows of TowerEventCfg.
constexpr int kDifferenceEvent = 9, kLotEvent = 11, kCardMatchEvent = 21;

// Whatever the die shows, it leads to this event.
static Tour& ThrowOntoGame(Tour& tour, int event) {
    Velmark::TowerMapInfo& board = *tour.Begin().Me().Get<Velmark::PlayerTowerInfo>().mutable_map_info();
    board.set_cur_grid(1);
    board.clear_passed_girds();
    // The player stands on grid 1, which has index 0, so the throws 1 to 6 reach the indexes 1 to
    // 6.
    for (int i = 1; i <= 6; ++i)
        board.mutable_map_grids(i)->set_event_id(event);
    LocalDataSave::Instance().SaveData("PlayClimbUI", 1);
    return tour.Tap("BtnCity").Tap("BtnClimb2").Wait(1).Tap("PlayBtn");
}

// The button for the game must be gone: while it shows, the event is still open and can be entered
// again.
static void CollectAndGoOn(Tour& tour) {
    tour.Expect("RewardsUI").Wait(0.5).Back().ExpectNo("GameBtn").Expect("PlayBtn");
}

TOUR(CardMatch) {
    ThrowOntoGame(tour, kCardMatchEvent).Expect("CardMatchUI").Stop("CardMatchStart").Tap("startButton");
    // Leaving in the middle doesn't finish the event; the game starts afresh from its button.
    tour.Tap("settingButton").Stop("MiniGamePause").Tap("exitButton").Tap("GameBtn").Tap("startButton");

    // The cards lie in random places, so they are grouped by their pair. The index has to be below
    // 6, and each group needs two cards for the loop below.
    std::vector<std::string> places[6];
    for (const CardItem* card : tour.Find("cardList")->Below<CardItem>())
        places[card->PairIndex()].push_back(card->node->Parent()->name + "/Card");
    // One card each of two pairs, which can't match. The waits let them turn back before they are
    // needed again.
    tour.Tap(places[0][0]).Touch(places[1][0]).Wait(0.3).StopNow("CardMatchWrong").Wait(0.6);
    for (const auto& pair : places) {
        tour.Tap(pair[0]).Touch(pair[1]).Wait(0.3);
        // Stops at the third pair, when some cards are gone and others remain.
        if (&pair == &places[2]) tour.StopNow("CardMatchUI");
        tour.ExpectNo(pair[1]);
    }
    CollectAndGoOn(tour.Expect("endPanel").Wait(1.1).Stop("MiniGameEnd").Tap("endButton"));
}

TOUR(Differences) {
    ThrowOntoGame(tour, kDifferenceEvent).Expect("differenceNumText", "5").Stop("DifferenceStart").Tap("startButton");
    // One difference is found in either picture; the tap in the middle hits none and costs
    // nothing: 5 - 2 = 3.
    tour.Tap("differenceButtonContainer1/diffButtonTemplate").Tap("differenceButtonContainer2/diffButtonTemplate");
    tour.TapAt({0.5f, 0.5f}).Expect("differenceNumText", "3").StopNow("DifferenceUI");
    for (int i = 0; i < 3; ++i)
        tour.Tap("diffButtonTemplate");
    CollectAndGoOn(tour.StopNow("DifferencesFound").Tap("endButton"));
}

TOUR(Lot) {
    ThrowOntoGame(tour, kLotEvent).Expect(Saying("点击扭蛋机按钮")).Stop("DrawLotUI");
    // Closing before drawing leaves the event open.
    tour.Tap("DrawLotUI/CloseBtn").Tap("GameBtn");
    tour.Tap("drawLotButton").Wait(0.8).StopNow("LotRattles").Expect("lotButton").Stop("LotCapsule");
    tour.Tap("lotButton").Wait(0.3).Stop("LotFortune");
    CollectAndGoOn(tour.Tap("closeInnerPanelButton"));
}

TOUR(PianoLesson) {
    tour.NotOn({"loss", "forget"}, "the game's clock goes on while the line is down");
    tour.Begin().Command("setlevel 40").BackTo("MainUI");
    tour.Tap("BtnCity").Tap("BtnClass2").Tap(RowOf("listPool", 3) / "btnSelectClass").Tap("btnDone");
    tours::ReadUntil(tour, "ChooseBtn1").Tap("ChooseBtn1").Expect("PianoUI");

    static const eng::Lifetime listening;  // the game may go on when the tour is left
    // Static like the lifetime, since the listener may write here after this function has
    // returned.
    static int asked = 0;
    const auto remember = [](const GEvent& event) {
        asked = event.GetData<std::shared_ptr<std::vector<int>>>(0)->at(0);
    };
    EventManager::AddListener(EventConstants::PianoCheckNextKey, {listening, remember});
    // Eleven white keys counted from 1: index 0 is White1, 10 is White11, and 11 starts over at
    // White1.
    const auto key = [](int index) { return "White" + std::to_string(index % 11 + 1) + "/Label"; };
    // Follows the game's hints: each tap makes it ask for the next key, which the listener puts
    // into asked, until the mask covers the keys at the end of the melody.
    const auto playMelody = [&] {
        tour.Expect("followTipPanel");
        while (!tour.Shows("clickMask"))
            tour.Tap(key(asked));
    };

    tour.Allow("Keys/clickMask").Tap("settingButton").Stop("PianoPause").Tap("restartButton");
    tour.Expect("roundTipPanel").Wait(0.4).StopNow("PianoRound").Wait(2.8).StopNow("PianoExample");
    playMelody();
    // The neighbour of the key asked for is wrong, and one wrong key ends this melody: the count
    // goes on to 3/3.
    tour.Expect("melodyNumText", "2/3").Expect("followTipPanel").Wait(1).Hold(key(asked + 1), 0.1);
    tour.StopNow("PianoUI").Release().Expect("melodyNumText", "3/3");
    playMelody();
    tour.Tap("endButton").ExpectNo("PianoUI").Expect("txtRate", "73%").Stop("PianoHandedIn");
}

TOUR(RefusedLot) {
    ThrowOntoGame(tour, kLotEvent).Server().Refuse<Velmark::CS_TOWER_LOT>(ErrorCode::EcTowerEventNolot);
    tour.Server().garble = [](google::protobuf::Message& message) {  // some servers don't say what they refuse
        if (message.GetDescriptor() == Velmark::NTF_ERROR_CODE::descriptor())
            static_cast<Velmark::NTF_ERROR_CODE&>(message).clear_cmd();
    };
    tour.Tap("drawLotButton").ExpectNo("DrawLotUI").ExpectNo("RewardsUI");
    // The refusal closed the form but didn't use up the event, so a second draw succeeds.
    tour.Tap("GameBtn").Tap("drawLotButton").Tap("lotButton").Expect("lotPanel");
}
