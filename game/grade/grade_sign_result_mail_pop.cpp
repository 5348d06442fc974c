/*
 * Draws the outcome of a contest from the result mail kept in GradeModel: the title, a row for
 * each match, and the names of the promoted. GradeMailResultUpdate redraws the three parts in
 * turn, and they share nothing but the model, so none depends on another.
 */
#include "game/grade/grade_sign_result_mail_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/grade/grade_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(GradeSignResultMailItem, UIBaseBehaviour)
ENG_CLASS(GradeSignResultMailPop, BasePop)

namespace CUI::View {

void GradeSignResultMailItem::SetData(const Velmark::GradeMatchInfo& match) {
    const auto show = [&](bool isThere, const Velmark::GradeArenaInfo& player, Text& name, Text& power, Image& result) {
        name.SetText(player.player_name());
        // A missing player reads as a default message, whose id could equal a winner that was not
        // set. Asking isThere first keeps such a side from showing a win, and its power is left
        // blank instead of 0.
        power.SetText(isThere ? std::to_string(player.fight_power()) : "");
        SpriteTool::SetGradeIcon(isThere && match.winner() == player.player_id() ? "Win" : "Fail", &result);
    };
    m_NumTxt->SetText(std::to_string(match.match_index()));
    show(match.has_player1(), match.player1(), *m_NameTxt1, *m_PowerTxt1, *m_ResultImg1);
    show(match.has_player2(), match.player2(), *m_NameTxt2, *m_PowerTxt2, *m_ResultImg2);
    // On a bye the right side has no opponent, so the text for an empty place takes over.
    m_RoleRight->SetActive(match.is_bye() == 0);
    m_EmptyRight->SetActive(match.is_bye() > 0);
}

void GradeSignResultMailPop::GradeMailResultUpdate() {
    SetTittleInfo();
    SetMatchInfo();
    SetPromoteInfo();
}

void GradeSignResultMailPop::SetTittleInfo() {
    const GradeModel& grades = *DataAccess::gradeModel;
    const auto* row =
        grades.ResultMailInfo ? ConfigService::Instance().GradeCfgList.GetOne(grades.ResultMailInfo->grade()) : nullptr;
    // Without a mail or a row for its grade, the title stays as it was.
    if (!row) return;
    m_GradeNameTxt->SetText(row->Name);
    SpriteTool::SetGradeIcon(grades.IsPromote() ? "Victory" : "Defeated", m_ResultImg.Get());
    SpriteTool::SetSpriteByCfg(row->GradeIcon, m_GradeCupImg.Get());
}

void GradeSignResultMailPop::SetMatchInfo() {
    const auto matches = DataAccess::gradeModel->GetMatchInfoList();
    m_EmptyImg->SetActive(matches.empty());
    // The matches are copied into the callback, so it does not need this call's list.
    m_ItemListPool->Create(static_cast<int>(matches.size()), [this, matches](int index) {
        m_ItemListPool->GetItemComponent<GradeSignResultMailItem>(index)->SetData(matches[static_cast<size_t>(index)]);
    });
}

void GradeSignResultMailPop::SetPromoteInfo() {
    std::string names;
    for (const ArenaEntry& entry : DataAccess::gradeModel->GetPromotionInfoList())
        names += entry->player_name() + "\n";
    m_PromoteNamesTxt->SetText(names);
}

}  // namespace CUI::View
