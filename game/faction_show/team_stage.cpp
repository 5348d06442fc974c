/*
 * Runs the large display of a match: two sides with scores, a line of tips and a countdown.
 * SetTips and RefreshScore are opposites, the first clearing the scores and flags, the second
 * showing them and flagging the leader. One countdown at most exists; it is created when first
 * needed, reset while it lives, and writes through SetTime into the text that otherwise holds a
 * fixed time.
 */
#include "game/faction_show/team_stage.h"

#include <algorithm>

#include "core/data_access.h"
#include "game/account/player_info_model.h"
#include "game/faction_show/alliance_battle_model.h"
#include "proto/common_types.pb.h"

ENG_CLASS(TeamStage, BaseBattleItem)

namespace CUI::View {

void TeamStage::OnDestroy() {
    // Ended before the base is torn down, because its callback writes to this object's text.
    countDown.reset();
    BaseBattleItem::OnDestroy();
}

void TeamStage::SetMyTeam(const Velmark::FShowTeamInfo& team) {
    BaseBattleItem::SetMyTeam(team);
    m_ScoreR->SetText(std::to_string(team.score()));
}

void TeamStage::SetOtherTeam(const Velmark::FShowTeamInfo& team) {
    BaseBattleItem::SetOtherTeam(team);
    m_ScoreL->SetText(std::to_string(team.score()));
}

void TeamStage::SetPos(int pos) {
    constexpr Vec3 kUpper{-535, 103, 0}, kLower{-535, -83, 0};
    node->SetLocalPosition(pos == kAboveGroups ? kUpper : kLower);
}

void TeamStage::SetTips(const std::string& text) {
    m_Tips->SetText(text);
    m_CountL.Clear(m_ScoreL.Get());
    m_CountR.Clear(m_ScoreR.Get());
    m_FlagL->SetActive(false);
    m_FlagR->SetActive(false);
}

void TeamStage::RefreshScore(int scoreL, int scoreR) {
    constexpr uint64_t kSameSide = 1;  // until the scores are cleared
    m_CountL.Show(m_ScoreL.Get(), kSameSide, scoreL);
    m_CountR.Show(m_ScoreR.Get(), kSameSide, scoreR);
    // A draw shows no flag: 5 to 5 hides both, 6 to 5 shows the left one only.
    m_FlagL->SetActive(scoreL > scoreR);
    m_FlagR->SetActive(scoreR > scoreL);
}

void TeamStage::SetTimeCountDown(int seconds) {
    m_TimerBg->SetActive(true);
    m_StartTime->SetColor(Color::FromBytes(255, 255, 255));
    // An end that has already passed gives a negative number, which counts as zero.
    seconds = std::max(seconds, 0);
    // Resetting the existing countdown keeps a second one from writing to the same text.
    if (countDown) return countDown->ResetSeconds(seconds);
    countDown.emplace(seconds, TimeFormat::MMSS, Bind<&TeamStage::ShowTimeLeft>(this));
}

void TeamStage::CountDownToEndOfPart() {
    // Removes the old time before the countdown takes over the text. An end at 1000 and a clock at
    // 940 give 60 seconds.
    SetTime("");
    SetTimeCountDown(static_cast<int32_t>(DataAccess::allianceBattleModel->PartEndTime -
                                          DataAccess::playerInfoModel->GetTimestamp()));
}

void TeamStage::StopCountDown() {
    m_TimerBg->SetActive(false);
    m_StartTime->SetColor(Color::FromBytes(140, 110, 140));
    // Ends the calls to ShowTimeLeft but leaves the last text standing; the next SetTimeCountDown
    // creates a new countdown.
    countDown.reset();
}

}  // namespace CUI::View
