/*
 * Sets the player beside a rival before a ranked fight and starts that fight. Challenge is the way
 * in: it notes the player's present rank in the model, opens the pop and hands it the rival. The
 * fight button then either sends the challenge or, with no fights left, leads to the pop that
 * sells more.
 */
#include "game/grade/grade_challenge_pvp_pop.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/grade/grade_challenge_pop.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GradeChallengePvpPop, BasePop)

namespace CUI::View {

static void ShowRival(const Velmark::GradeArenaInfo& entry, Image& head, Image& logo, Text& name, Text& power) {
    const auto* platform = ConfigService::Instance().AllianceCfgList.GetOne(entry.faction());
    // The logo is hidden when the faction has no row or its row names no icon.
    logo.node->SetActive(platform && !platform->Icon.empty());
    if (platform) SpriteTool::SetCommonSprite(platform->Icon, &logo);
    SpriteTool::SetRoleHeadIcon(entry.sex() == 1 ? "Boy" : "Girl", &head);
    name.SetText(entry.player_name());
    power.SetText(std::to_string(entry.fight_power()));
}

void GradeChallengePvpPop::Challenge(const ArenaEntry& opponent) {
    GradeModel& grades = *DataAccess::gradeModel;
    // Noted before the fight, because the entry's rank may be another one afterwards. Without an
    // own entry the former value stays.
    if (const ArenaEntry own = grades.GetMyGradeArenaInfo()) grades.BeforeChallengeRank = own->rank();
    if (auto* pop = UIManager::Instance().OpenUI<GradeChallengePvpPop>()) pop->SetInfo(opponent);
}

void GradeChallengePvpPop::InitUI() {
    BasePop::InitUI();
    m_FightBtn->onClickCustom = Bind<&GradeChallengePvpPop::OnClickFightBtn>(this);
}

// The fights that are left may be of the day before.
void GradeChallengePvpPop::AskServer() {
    DataAccess::gradeModel->CS_GRADE_INFO();
}

void GradeChallengePvpPop::SetInfo(const ArenaEntry& opponent) {
    m_ArenaInfoOther = opponent;
    const ArenaEntry own = DataAccess::gradeModel->GetMyGradeArenaInfo();
    if (own) {
        ShowRival(*own, *m_IconImg1, *m_GuildImg1, *m_NameTxt1, *m_PowerTxt1);
        m_NowRankTxt->SetText(std::to_string(own->rank()));
    } else {
        // A missing own entry is only logged; the rival's half is still filled in.
        Log::RedInfo("arenaInfo1 为空");
    }
    if (!opponent) return Log::RedInfo("arenaInfo2 为空");
    ShowRival(*opponent, *m_IconImg2, *m_GuildImg2, *m_NameTxt2, *m_PowerTxt2);
    // A smaller number is a better rank, and winning never shows a worse one: from 12 against 8
    // the stake is 8, from 5 against 8 it stays 5.
    m_NextRankTxt->SetText(std::to_string(own ? std::min(own->rank(), opponent->rank()) : opponent->rank()));
    // The reward goes by the rival's grade, not the player's.
    if (const auto* reward = ConfigService::Instance().GradeRewardCfgList.GetOne(opponent->grade()))
        m_ItemList->Init(reward->ArenaSuccessDrop);
}

void GradeChallengePvpPop::OnClickFightBtn() {
    GradeModel& grades = *DataAccess::gradeModel;
    OnClickCloseBtn(nullptr);
    if (!grades.GetGradeParamsCfg()) return;
    // Fights are counted only when the grade info is there; without it the challenge goes on to
    // the server.
    if (grades.GradeInfo && grades.FightsLeft() == 0) {
        if (grades.PurchasesLeft() == 0) return MsgCenter::ShowToast("今日已达到挑战次数上限");
        if (auto* pop = UIManager::Instance().OpenUI<GradeChallengePop>()) pop->SetInfo();
        return;
    }
    if (!m_ArenaInfoOther) return Log::Error("挑战对象不存在");
    // Stored before the request goes out, so the rival is already in the model when the answer
    // comes. The request itself names the rival only by rank.
    grades.CurFightArenaRoleInfo = m_ArenaInfoOther;
    grades.CS_GRADE_CHALLENGE_ARENA(m_ArenaInfoOther->rank());
}

}  // namespace CUI::View
