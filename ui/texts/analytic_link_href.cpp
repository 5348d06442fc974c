/*
 * Runs the action that a link value names. Analytic cuts the value into pairs and keeps what
 * stands behind each equals sign; the first of these picks a row of kActions, and the others are
 * its arguments. A value that fits no row does nothing.
 */
#include "ui/texts/analytic_link_href.h"

#include "config/links.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/string_tools.h"
#include "core/texts.h"
#include "engine/host/host.h"
#include "game/account/system_open_manager.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/grade/grade_model.h"
#include "game/stages/sweep/play_sweep_model.h"
#include "game/stages/sweep/play_sweep_ui.h"
#include "game/star_video/star_video_certificate_pop.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

namespace {

using Values = std::vector<std::string>;  // of the pairs

template <class T>
T ToNumber(const std::string& text) {
    // Text that is no number becomes 0, which ShowHelp and AskForParticipant take as nothing to
    // do.
    return ParseNumber<T>(TrimBlanks(text)).value_or(0);
}

void ShowHelp(const Values& values) {
    if (const int id = ToNumber<int>(values[1])) MsgCenter::ShowHelp(id);
}

// It lies on a layer above ordinary pop-ups.
void HideChat() {
    if (BaseForms* chat = UIManager::Instance().GetUIIfExist("ChatUI")) chat->Show(false);
}

void OpenSweep(const Values&) {
    HideChat();
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::Sweeps, false)) {
        const std::string tips = DataAccess::playSweepModel->GetTips();
        if (!tips.empty()) MsgCenter::ShowToast(tips);
        return;
    }
    DataAccess::playSweepModel->IsChatPlaySweeep = true;
    UIManager::Instance().OpenUI<PlaySweepUI>();
}

void OpenContest(const Values&) {
    LinkNavigation::UILink(Link::Contest);
}

void ShowCertificate(const Values& values) {
    HideChat();
    auto* pop = UIManager::Instance().OpenUI<StarVideoCertificatePop>();
    // Reading up to index 4 relies on the five pairs that the row in kActions asks for.
    if (pop) pop->SetData(values[1], values[2], values[4]);
}

void OpenAddress(const Values& values) {
    eng::Host::OpenAddress(values[1]);
}

void AskForGradeResult(const Values&) {
    HideChat();
    DataAccess::gradeModel->CS_GRADE_CHALLENGE_RESULT();
}

void AskForParticipant(const Values& values) {
    if (const auto id = ToNumber<uint64_t>(values[1])) DataAccess::allianceBattleModel->SendPlayerMatchInfoReq(id);
}

// An action may only read values below its number of pairs, since Analytic checks no more than
// that. Rows that name no LinkFrom run whatever the source; the one marked System needs a link
// from there.
constexpr struct {
    const char* name;
    size_t pairs;  // that it needs
    void (*run)(const Values& values);
    LinkFrom from = LinkFrom::Player;
} kActions[] = {
    {"GameBeginUI", 2, &ShowHelp},
    {"PlaySweepUI", 1, &OpenSweep},
    {"AllianceBattleUI", 1, &OpenContest},
    {"StarVideo", 5, &ShowCertificate},
    {"Https", 2, &OpenAddress, LinkFrom::System},
    {"GradeSignResultMailPop", 1, &AskForGradeResult},
    {"PersonalVote", 2, &AskForParticipant},
};

}  // namespace

void AnalyticLinkHref::Analytic(const std::string& value, LinkFrom from) {
    Values values;
    for (const std::string& pair : StringTools::toStringArray(value, '|')) {
        const auto parts = StringTools::toStringArray(pair, '=');
        // A piece without an equals sign is skipped and takes up no index. "a=PersonalVote|b=42"
        // gives PersonalVote and 42, whatever the keys are called.
        if (parts.size() >= 2) values.push_back(parts[1]);
    }
    for (const auto& action : kActions) {
        const bool isAllowed = action.from == LinkFrom::Player || from == LinkFrom::System;
        // Each row needs at least one pair, so testing the size first also makes sure that
        // values[0] exists.
        if (values.size() >= action.pairs && values[0] == action.name && isAllowed) return action.run(values);
    }
}
