// The part of FightResultUI that differs from mode to mode.
#include "config/config_service.h"
#include "config/earning_rules.h"
#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/battle/forms/fight_result_ui.h"
#include "game/grade/grade_model.h"
#include "game/mainscreen/on_hook_model.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "game/stages/sweep/play_sweep_model.h"
#include "proto/game_message.pb.h"

namespace CUI::View {
namespace {

// Holds names, not nodes. They are looked up in ShowSection, so a misspelt one shows only at run
// time, in the mode that uses it.
struct ResultSection {
    const char* point;  // below the stub
    const char* win;    // below the point
    const char* lose;
};

// Written out mode by mode because the names follow no common pattern: compare
// "GradePromoteWinText" with "GuildWin" or "IconWin".
ResultSection SectionOf(FightMode mode) {
    switch (mode) {
        case FightMode::Main:
            return {"MainPoint", "MainWin", "MainLose"};
        case FightMode::GradePromote:
            return {"GradePromotePoint", "GradePromoteWinText", "GradePromoteLoseText"};
        case FightMode::GradeArena:
            return {"GradeArenaPoint", "GradeArenaWin", "GradeArenaLose"};
        case FightMode::Guild:
            return {"GuildPoint", "GuildWin", "GuildLose"};
        case FightMode::ExpInstance:
            return {"ExpInstancePoint", "ExpInstanceWin", "ExpInstanceLose"};
        case FightMode::IconInstance:
            return {"IconInstancePoint", "IconWin", "IconLose"};
        case FightMode::Audition:
            return {"AuditionPoint", "AuditionWin", "AuditionLose"};
        case FightMode::Promition:
        case FightMode::FightShow:
            return {"PlainPoint", "PlainWin", "PlainLose"};
        // PlaySweep lands here, and so does any mode without a case of its own. A new mode shows
        // the sweep section until it gets an entry.
        default:
            return {"SweepPoint", "SweepWin", "SweepLose"};
    }
}

}  // namespace

// Works from the general to the particular: pick the section, pick its win or loss half, fill the
// item lists, show the plain close button, then let the mode change what it needs.
void FightResultUI::ShowSection() {
    const FightModel& fights = *DataAccess::fightModel;
    const ResultSection section = SectionOf(fights.curFightMode);
    // Goes through all sections, so one that was active before is switched off as well.
    for (Node* point : m_Sections->Children())
        point->SetActive(point->name == section.point);
    const Node* point = m_Sections->Find(section.point);
    // Every section needs both children in the layout, whichever way the battle went, since one is
    // switched on and the other off.
    point->Find(section.win)->SetActive(m_IsWin);
    point->Find(section.lose)->SetActive(!m_IsWin);
    // Fills each list below the section, in the win half and the loss half alike.
    for (ItemList* items : point->Below<ItemList>())
        items->Init(ItemList::Records(fights.ItemsResult.begin(), fights.ItemsResult.end()));
    // This node may be missing. Such a section just shows its empty list.
    if (Node* emblem = point->Find(section.win)->Find("NoItems")) emblem->SetActive(fights.ItemsResult.empty());

    // The default. A later call of ShowButtons replaces this set and doesn't add to it.
    ShowButtons({m_CloseBtn.Get()});
    switch (fights.curFightMode) {
        case FightMode::Main:
            return ShowMainStage();
        case FightMode::GradeArena:
            return ShowGradeArena();
        case FightMode::ExpInstance:
            return ShowLesson();
        case FightMode::GradePromote:
            // After a won promotion the reward button is the only way out, so leaving always
            // passes through OnClickRewardBtn.
            return ShowButtons({m_IsWin ? m_GradePromoteRewardBtn.Get() : m_CloseBtn.Get()});
        case FightMode::Guild:
            return m_GuildDamageTxt->SetText(std::to_string(fights.DamageResult));
        case FightMode::IconInstance:
            // A win is closed by the button that also sends FightResultIconInstance. After a loss
            // the plain close button doesn't send it, but the "next" button does.
            return m_IsWin ? ShowButtons({m_CloseIconInstanceBtn.Get()})
                           : ShowButtons({m_CloseBtn.Get(), m_NextIconBtn.Get()});
        case FightMode::PlaySweep:
            DataAccess::playSweepModel->IsChatPlaySweeep = true;
            return;
        case FightMode::Audition:
            m_AuditionDamageTxt->SetText(std::to_string(fights.AuditionDamage));
            return m_AuditionScoreTxt->SetText(std::to_string(fights.AuditionScore));
        default:
            return;
    }
}

// Sets every button under the common parent on or off. Given the close and the next button, the
// count is 1 for these two and 0 for the rest, which go off.
void FightResultUI::ShowButtons(std::initializer_list<CustomButton*> shown) {
    for (Node* button : m_CloseBtn->node->Parent()->Children())
        button->SetActive(std::ranges::count(shown, button->Get<CustomButton>()) > 0);
}

void FightResultUI::ShowMainStage() {
    // A loss needs nothing beyond its half of the section and the default button.
    if (!m_IsWin) return;
    if (DataAccess::fightModel->IsShowNextStageGo()) ShowButtons({m_CloseMainBtn.Get(), m_NextStageBtn.Get()});
    const OnHookModel::HookExpCoin& rates = DataAccess::onHookModel->InitHookExpCoin();
    m_ExpTxt->SetText(Format("+{0}/分", rates.totleExp));
    m_CoinTxt->SetText(Format("+{0}/分", rates.totleCoin));
}

void FightResultUI::ShowGradeArena() {
    GradeModel& grades = *DataAccess::gradeModel;
    // Both flags are set before the early return, so a loss sets them too.
    grades.IsArena = true;
    DataAccess::fightModel->isPvp = false;
    const auto& opponent = grades.CurFightArenaRoleInfo;
    if (!m_IsWin || !opponent) return;
    m_GradeArenaNameTxt->SetText(opponent->player_name());
    m_RankBefore->SetText(std::to_string(grades.BeforeChallengeRank));
    // A smaller number is a better rank. From 50, beating number 30 gives 30; from 20, beating
    // number 30 leaves 20, so a win never worsens the rank.
    m_RankAfter->SetText(std::to_string(std::min(grades.BeforeChallengeRank, opponent->rank())));
    // Looks up the opponent's grade, not the player's. Without a row the name and the ranks stay
    // and only the coin text is left alone.
    const auto* grade = Velmark::Core::XProto::ConfigService::Instance().GradeRewardCfgList.GetOne(opponent->grade());
    if (!grade) return;
    // The bonus is worked out from baseCoin, not from the total that the main stage shows.
    const int perMinute = DataAccess::onHookModel->InitHookExpCoin().baseCoin;
    m_GradeArenaCoinTxt->SetText(Format("+{0}/分", EarningRules::GradeBonus(perMinute, grade->IdlePlayGoldCoe)));
}

void FightResultUI::ShowLesson() {
    if (!m_IsWin) return;
    const ExpInstanceModel& lessons = *DataAccess::expInstanceModel;
    m_ExpInstanceProcessTxt->SetText(Format("本课进度 {0}/{1}", lessons.CurIndex, lessons.AllIndex));
    // At level 3 the images 0, 1 and 2 are on and the others off. cmp_less compares an unsigned
    // index with a signed level by value, so a negative level would light none instead of all.
    for (size_t i = 0; i < m_HardDegreeImgs.Size(); ++i)
        m_HardDegreeImgs[i]->SetActive(std::cmp_less(i, lessons.HardLevel));
    // At 4 of 5 the lesson goes on and the "next" button appears. At 5 of 5 the default close
    // button stays, and CleanScene shows the toast.
    m_IsLessonDone = lessons.CurIndex == lessons.AllIndex;
    DataAccess::fightModel->IsNextExpStage = !m_IsLessonDone;
    if (m_IsLessonDone) return;
    ShowButtons({m_CloseExpInstanceBtn.Get(), m_NextExpInstanceBtn.Get()});
    // The countdown calls the handler directly, not through Unlocked, so the lock at the start
    // doesn't hold it back.
    if (lessons.IsAuto)
        m_Countdown.Start(m_NextExpInstanceBtn.Get(), "下一关({0})", Bind<&FightResultUI::OnNextExpInstanceBtn>(this));
}

}  // namespace CUI::View
