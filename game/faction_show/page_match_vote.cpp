/*
 * Shows the contest's ranking, filtered by platform, and around it what the current phase allows:
 * a challenge in the audition, the atmosphere bar with its reward boxes afterwards. The contest
 * model holds the data; the page sends requests through it and redraws the ranking or the bar when
 * the matching event arrives. InitUI has to run first, because it numbers the reward boxes that
 * the later drawing and picking rely on.
 */
#include "game/faction_show/page_match_vote.h"

#include <ranges>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/battle/forms/fight_before_pop.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/alliance_battle_reward_ui.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/text_modify_ui.h"

ENG_CLASS(Page_MatchVote, SubBaseForms)

namespace CUI::View {

void Page_MatchVote::AddListeners() {
    Listen(EventConstants::E_OnUpdateBattleRankInfos, Bind<&Page_MatchVote::RefreshRanking>(this));
    Listen(EventConstants::E_OnUpdateBattleCheerVal, Bind<&Page_MatchVote::RefreshCheer>(this));
    Listen(EventConstants::E_OnUpdateBattleCheerRewards, Bind<&Page_MatchVote::RefreshCheer>(this));
}

void Page_MatchVote::InitUI() {
    constexpr int kCheerHelp = 100046;
    // The filter is static and outlives the page, so a new page has to put it back to 0 to agree
    // with a list that starts unfiltered.
    CurSelectAlliance = 0;
    m_PreviewBtn->onClickCustom = Callback<>([] { AllianceBattleRewardUI::OpenUI(AllianceBattleRewardUI::kRewards); });
    m_SearchBtn->onClickCustom = Bind<&Page_MatchVote::Search>(this);
    m_JoinOrInfoBtn->onClickCustom = Bind<&Page_MatchVote::Challenge>(this);
    m_CheerHelpBtn->helpInfoID = kCheerHelp;
    for (size_t i = 0; i < m_RewardBoxes.Size(); ++i) {
        // The position, counted from 0, is how RefreshCheer and PickReward know which reward a box
        // stands for.
        m_RewardBoxes[i]->btnIndex = static_cast<int>(i);
        m_RewardBoxes[i]->onClickCustom = Bind<&Page_MatchVote::PickReward>(this);
    }
    // The index of an option is compared directly with an entry's faction(), so option 1 must be
    // faction 1 and so on. Reordering these texts would filter by the wrong platform.
    m_FilterDropdown->SetOptions({"全部", "dud", "蜜果"});
    m_FilterDropdown->onChange.Add(Bind<&Page_MatchVote::OnDropdownChange>(this));
}

void Page_MatchVote::OnDisplay() {
    RefreshUI();
    RefreshRanking();
    RaiseCards();
}

void Page_MatchVote::RefreshUI() {
    constexpr int kAuditionHelp = 100032, kKnockoutHelp = 100033, kFinalHelp = 100034;
    constexpr int kAuditionText = 303012, kKnockoutText = 303018, kFinalText = 303028;
    const auto& contest = *DataAccess::allianceBattleModel;
    const bool isAudition = contest.CurPhase == ContestPhase::Audition;
    const bool isKnockout = contest.CurPhase == ContestPhase::Knockout;
    const auto* grade = ConfigService::Instance().GradeCfgList.GetOne(contest.KaweiLimit);
    m_JoinLabel->SetText(Format("第{0}届ve101导师阵容", contest.CurMatchId));
    // The condition is shown only before the player's challenge and if the grade has a row;
    // otherwise the empty text wipes what an earlier phase left.
    m_JoinTips->SetText(isAudition && !contest.Ischallenge && grade ? Format("考核条件:咖位{0}及以上", grade->Name)
                                                                    : "");
    m_RulesBtn->helpInfoID = isAudition ? kAuditionHelp : isKnockout ? kKnockoutHelp : kFinalHelp;
    m_MatchTips->SetText(UiExt::GetTextCfgContent(isAudition   ? kAuditionText
                                                  : isKnockout ? kKnockoutText
                                                               : kFinalText));
    m_JoinOrInfoBtn->Show(isAudition);
    m_CheerNode->SetActive(!isAudition);
    if (!isAudition) RefreshCheer();
}

void Page_MatchVote::RefreshRanking() {
    RefreshMyRankInfo();
    RefreshRank();
}

void Page_MatchVote::RefreshMyRankInfo() {
    const ContestEntry own = DataAccess::allianceBattleModel->MyRankInfo;
    // The player may have no entry, and then the row is hidden rather than left with old data.
    m_MyInfoItem->node->SetActive(own != nullptr);
    if (own) m_MyInfoItem->BindData(own);
}

void Page_MatchVote::RefreshRank() {
    // A copy, because the filter below erases from it and the model's full list is needed again
    // for the next choice.
    std::vector<ContestEntry> entries = DataAccess::allianceBattleModel->RankInfos;
    if (CurSelectAlliance != 0)
        std::erase_if(entries, [](const ContestEntry& entry) { return entry->faction() != CurSelectAlliance; });
    m_Empty->SetActive(entries.empty());
    // With three entries the first three cards are filled and the others hidden.
    for (size_t i = 0; i < m_RankTop5.Size(); ++i) {
        m_RankTop5[i]->node->SetActive(i < entries.size());
        if (i < entries.size()) m_RankTop5[i]->BindData(entries[i]);
    }
    // The list takes over where the cards end: of seven entries and five cards it gets the last
    // two. With fewer entries than cards the range is simply empty.
    m_RankList->Create(entries | std::views::drop(m_RankTop5.Size()));
}

void Page_MatchVote::RefreshCheer() {
    const auto& contest = *DataAccess::allianceBattleModel;
    m_CheerBar->SetValue(contest.CheerVal, contest.MaxCheerVal, 0);
    const auto* phase = ConfigService::Instance().FactionShowPhaseCfgList.GetOne(contest.CurPhase);
    if (!phase) return;
    // Bounded by both counts, so a phase with fewer thresholds than boxes leaves the remaining
    // boxes untouched.
    for (size_t i = 0; i < m_RewardBoxes.Size() && i < phase->CheerVal.size(); ++i) {
        CustomButton& box = *m_RewardBoxes[i];
        // Meeting the threshold exactly is enough: a value of 100 reaches a box set at 100.
        const bool isReached = contest.CheerVal >= phase->CheerVal[i], isPicked = contest.IsRewardPick(box.btnIndex);
        SpriteTool::SetIconInstanceIcon(isReached ? "Rate_Finish" : "Rate_Unfinish", box.node->Get<Image>());
        box.node->Find("finish")->SetActive(isPicked);
        box.SetInteractable(isReached && !isPicked);
    }
}

// From the fifth to the first.
void Page_MatchVote::RaiseCards() {
    constexpr float kSeconds = 0.25f, kApartSeconds = 0.05f, kWay = 24;
    // A rise still under way is finished before the positions are read. Otherwise a card caught
    // halfway would take that point as its resting place and sink a little further with each
    // display.
    m_Rise.Complete();
    Sequence rise;
    for (size_t i = 0; i < m_RankTop5.Size(); ++i) {
        Node* card = m_RankTop5[i]->node;
        const Vec2 place = card->AnchoredPosition();
        card->SetAnchoredPosition(place - Vec2{0, kWay});
        // With five cards the fifth takes 0.25 seconds and the first 0.25 + 0.05 * 4 = 0.45, so
        // they start together but settle one after another.
        rise.Join(MoveAnchored(card, place, kSeconds + kApartSeconds * static_cast<float>(m_RankTop5.Size() - 1 - i)));
    }
    m_Rise = rise;
}

void Page_MatchVote::OnDropdownChange(int index) {
    CurSelectAlliance = index;
    RefreshRanking();
}

void Page_MatchVote::PickReward(CustomButton* box) {
    auto& contest = *DataAccess::allianceBattleModel;
    if (contest.IsRewardPick(box->btnIndex)) return MsgCenter::ShowToast("该奖励已领取");
    // The request counts rewards from 1, so box 0 is sent as 1.
    contest.SendPickRewardReq(box->btnIndex + 1);
}

void Page_MatchVote::Challenge() {
    auto& contest = *DataAccess::allianceBattleModel;
    // The grade is checked before the stage, so a player below the limit gets the message even
    // while the stage is unknown.
    if (PlayerRoleInfo::PlayerGrade < contest.KaweiLimit) return MsgCenter::ShowToast("未满足参与考核的条件");
    if (contest.StageId == 0) return;  // not known yet
    auto* pop = UIManager::Instance().OpenUI<FightBeforePop>();
    if (!pop) return;
    // Opening the form sends nothing yet. The request is in the callback handed over here, which
    // captures nothing and so doesn't need this page to be still there.
    pop->SetPanelInfo(FightMode::Audition, contest.StageId, 0,
                      [] { DataAccess::allianceBattleModel->SendAuditionChallengeReq(); });
    m_JoinTips->SetText("");
}

void Page_MatchVote::Search() {
    auto* input = UIManager::Instance().OpenUI<TextModifyUI>("TextInputUI");
    if (!input) return;
    input->BindData("搜索", "输入玩家昵称",
                    [](const std::string& name) { DataAccess::allianceBattleModel->SendAuditionSearchReq(name); });
}

}  // namespace CUI::View
