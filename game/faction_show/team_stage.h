// The screen of the live page: both sides with their scores, and the time that is left.
#pragma once

#include <optional>
#include <string>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/faction_show/base_battle_item.h"
#include "game/faction_show/counting_score.h"
#include "proto/messages_fwd.h"
#include "ui/widgets/time_count_down.h"

namespace CUI::View {

// The scores can come from two sources: the team messages passed to the overrides, and
// RefreshScore, which goes through the counters.
class TeamStage final : public BaseBattleItem {
public:
    // SetPos tests for kAboveGroups alone; any other value takes the lower place.
    enum Place { kAboveGroups = 1, kBelowAdvisors };

    void SetPos(int pos);
    void SetTips(const std::string& text);  // and clears the scores
    void RefreshScore(int scoreL, int scoreR);
    void SetTimeCountDown(int seconds);
    // Measures against the player model's clock at the moment of the call, so it must be called
    // again when the part or its end changes.
    void CountDownToEndOfPart();
    void StopCountDown();

private:
    Widget<Node> m_TimerBg{this, "TimerBg"};
    Widget<Text> m_ScoreL{this, "ScoreL"};
    Widget<Text> m_ScoreR{this, "ScoreR"};
    Widget<Text> m_Tips{this, "Tips"};
    Widget<Node> m_FlagL{this, "flag1"};
    Widget<Node> m_FlagR{this, "flag2"};

    void OnDestroy() override;
    void SetMyTeam(const Velmark::FShowTeamInfo& team) override;
    void SetOtherTeam(const Velmark::FShowTeamInfo& team) override;

    // Meant for the countdown's callback alone, since it reads countDown without testing it.
    void ShowTimeLeft() { SetTime(countDown->GetTime()); }

    CountingScore m_CountL, m_CountR;
    // Empty while no countdown is in use. Its callback is bound to this object, so it must not
    // outlive it.
    std::optional<TimeCountDown> countDown;
};

}  // namespace CUI::View
