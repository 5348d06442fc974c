// The ways into the contest, and when it may speak up.
#include <utility>

#include "config/links.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_manager.h"
#include "game/battle/fight_model.h"
#include "game/faction_show/alliance_battle_band_info_ui.h"
#include "game/faction_show/alliance_battle_choose_team_ui.h"
#include "game/faction_show/alliance_battle_choose_tutor_ui.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/alliance_battle_ui.h"
#include "game/guild/guild_model.h"
#include "game/story/plot_manager.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_stack_mgr.h"
#include "ui/overlays/msg_center.h"

static const LinkNavigation::Entry s_ContestEntry(Link::Contest, [](const auto&) { AllianceBattleModel::OpenUI(); });

// The text that invites to a part; 0 where there is none.
static int InvitationTo(int part, bool isQualified) {
    switch (part) {
        case ContestPart::Audition:
            return 303004;
        case ContestPart::Grouping:
            return isQualified ? 303005 : 303006;
        case ContestPart::BeforeKnockout:
            return 303007;
        case ContestPart::Revival:
            return isQualified ? 303008 : 303009;
        case ContestPart::FinalBattle:
            return 303010;
        default:
            return 0;
    }
}

// Another pop-up may be a question, a mini-game whose clock goes on, or what was just won, and whatever lies on a
// higher surface hides those below it. News that run across the screen disturb nobody.
static bool IsPopOpen(Surface lowest) {
    bool isOpen = false;
    UIManager::Instance().MapOpenList([&](const BaseForms* form) {
        isOpen |= dynamic_cast<const BasePop*>(form) && form->surface >= lowest && form->TemplateName != "MarqueeTop";
    });
    return isOpen;
}

static bool IsPlayerOccupied() {
    const bool isPettingCat = UIManager::Instance().IsUIShow("LuMaoUI");  // a game that is a screen
    return DataAccess::fightModel->IsFightingStatus || PlotManager::Isplaying || isPettingCat ||
           IsPopOpen(Surface::Normal);
}

void AllianceBattleModel::OpenUI() {
    constexpr int kStoryForMen = 70039, kStoryForWomen = 70040;
    constexpr unsigned kGuidesPerContest = 100'000;
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::Contest, /*istips*/ true)) return;
    if (!GuildModel::IsAllianceChoose(/*istips*/ true)) return;
    const auto& model = *DataAccess::allianceBattleModel;
    if (model.CurPart == ContestPart::None) return DoOpenUI();

    const int plot = PlayerRoleInfo::Sex == 1 ? kStoryForMen : kStoryForWomen;
    const int guide = static_cast<int>(plot + model.CurMatchId * kGuidesPerContest);
    if (DataAccess::newGuideLinesModel->HasFuncGuildDone(guide)) return DoOpenUI();
    DataAccess::newGuideLinesModel->CsFuncGuildDone(guide);
    PlotManager::Instance().PlayGuidePlot(plot, &DoOpenUI);
}

void AllianceBattleModel::DoOpenUI() {
    const int part = DataAccess::allianceBattleModel->CurPart;
    if (part < ContestPart::None || part > ContestPart::After) return Log::Error("The contest has no part {0}", part);
    switch (part) {
        case ContestPart::None:
            return MsgCenter::ShowToast("活动尚未开始");
        case ContestPart::Grouping:
            return AllianceBattleChooseTeamUI::OpenUI();
        case ContestPart::Revival:
        case ContestPart::Advisor1:
        case ContestPart::Advisor2:
            return AllianceBattleChooseTutorUI::OpenUI();
        case ContestPart::After:
            return AllianceBattleBandInfoUI::OpenUI();
        default:
            return AllianceBattleUI::OpenUI();
    }
}

void AllianceBattleModel::JumpTo() {
    Invitation = 0;
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::Contest, /*istips*/ true)) return;
    if (PlayerRoleInfo::Faction == 0) return;
    Invitation = InvitationTo(CurPart, IsPromotion);
    SpeakWhenPossible();
}

void AllianceBattleModel::ShowResult(eng::Callback<> open) {
    Result = std::move(open);
    SpeakWhenPossible();
}

void AllianceBattleModel::SpeakWhenPossible() {
    constexpr int kRetry = 1000;  // ms
    m_Speaking.Start(kRetry, kRetry, eng::Bind<&AllianceBattleModel::Speak>(this));
    Speak();
}

// A result takes the place of the one before.
void AllianceBattleModel::Speak() {
    if (!Result && Invitation == 0) return m_Speaking.Stop();
    if (IsPlayerOccupied() && !(Result && UIManager::Instance().IsUIShow(UIConst::MatchResultUI))) return;
    if (Result) return std::exchange(Result, {})();

    // The question says no by itself after a while. The player hasn't, if something lay over it.
    const auto refused = [this](const eng::Value&) {
        if (IsPopOpen(Surface::Top)) JumpTo();
    };
    MsgCenter::ShowConfirm(std::exchange(Invitation, 0), refused, {}, [](const eng::Value&) {
        UIStackMgr::Instance().Release();
        OpenUI();
    });
}
