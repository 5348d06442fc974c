/*
 * Asks for the rivals up to 50 ranks away from the player and shows them as pooled rows, whose
 * buttons close the form and start a challenge. AskServer needs the player's own entry in the
 * model's list, so it holds back until the neighbours have come. The model stores each answer and
 * then sends one of two events, and SetInfo builds the rows from what is stored. Closing asks for
 * the neighbours again, as the wide list has taken their place.
 */
#include "game/grade/grade_fight_list_pop.h"

#include <algorithm>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "engine/loop/calls.h"
#include "engine/ui/image.h"
#include "game/account/player_role_info.h"
#include "game/grade/grade_challenge_pvp_pop.h"
#include "game/grade/grade_words.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GradeFightListItem, UIBaseBehaviour)
ENG_CLASS(GradeFightListPop, BasePop)

namespace CUI::View {

void GradeFightListItem::SetData(const ArenaEntry& entry, const Callback<>& closeBack) {
    const bool isOwn = entry->player_id() == PlayerRoleInfo::PlayerId;
    m_CurArenaInfo = entry;
    m_CloseCallback = closeBack;
    SpriteTool::SetCommonSprite(isOwn ? "panel_row_on" : "panel_row", node->Get<Image>());
    m_RankTxt->SetText(std::to_string(entry->rank()));
    m_NameTxt->SetText(entry->player_name());
    m_PowerTxt->SetText(std::to_string(entry->fight_power()));
    if (const char* platform = GradeWords::Platform(entry->faction())) m_CampTxt->SetText(platform);
    m_AssociationTxt->SetText(entry->guild_name());
    m_TipsImg->SetActive(entry->opponent_id() == PlayerRoleInfo::PlayerId);
    m_FightBtn->Show(!isOwn);
    m_FightBtn->onClickCustom = Bind<&GradeFightListItem::OnFightBtn>(this);
}

void GradeFightListItem::OnFightBtn() {
    m_CloseCallback();
    GradeChallengePvpPop::Challenge(m_CurArenaInfo);
}

void GradeFightListPop::AddListeners() {
    Listen(EventConstants::GradeArenaFightInfoUpdate, Bind<&GradeFightListPop::SetInfo>(this));
    Listen(EventConstants::GradeArenaInfoUpdate, Bind<&GradeFightListPop::OnShortList>(this));
}

// The model has one list for this form and the arena's tab.
void GradeFightListPop::OnClickCloseBtn(CustomButton* btn) {
    MsgCenter::HideLoadingTips();
    BasePop::OnClickCloseBtn(btn);
    DataAccess::gradeModel->CS_GRADE_ARENA(0, 0);
}

// The neighbours tell the player's rank, around which the rivals are looked for. There may be no more than these.
void GradeFightListPop::OnShortList() {
    // Before the request is out, a short list is the neighbours' and gives AskServer its rank.
    // After it, four entries or fewer can be the whole wide answer, which comes with this same
    // event.
    m_HasAsked ? SetInfo() : AskServer();
}

void GradeFightListPop::AskServer() {
    constexpr int kReach = 50;  // ranks
    GradeModel& grades = *DataAccess::gradeModel;
    const ArenaEntry own = grades.GetMyGradeArenaInfo();
    // Returning before m_HasAsked is set leaves the request to the next short list.
    if (!own) return;
    m_HasAsked = true;
    MsgCenter::ShowLoadingTips();
    if (const auto* row = grades.GetCurGradeCfg()) m_TittleTxt->SetText(Format("{0}星路挑战", row->Name));
    // The clamp keeps rank + kReach from overflowing, and the lower end stops at 1: rank 30 asks
    // for 1 to 80, rank 120 for 70 to 170.
    const int rank = std::clamp(own->rank(), 0, INT32_MAX - kReach);
    grades.CS_GRADE_ARENA(std::max(1, rank - kReach), rank + kReach);
}

void GradeFightListPop::SetInfo() {
    constexpr float kLayoutSeconds = 0.05f, kBusySeconds = 0.2f;
    const auto entries = DataAccess::gradeModel->GradeArenaInfoList;
    // This compares pointers, which works because the model hands out the very entry of its list.
    // If the player is not in it, the scroll goes to row 0 and the tip keeps its text.
    const auto own = std::ranges::find(entries, DataAccess::gradeModel->GetMyGradeArenaInfo());
    const int count = static_cast<int>(entries.size());
    const int myIndex = own == entries.end() ? 0 : static_cast<int>(own - entries.begin());
    if (own != entries.end()) m_TipsTxt->SetText(Format("当前排名{0}，可以挑战高于自己50名内的玩家", (*own)->rank()));
    m_NoRivals->SetActive(entries.empty());
    // With no rows the callback below has nothing to run for, so the loading tips are ended here.
    if (entries.empty()) MsgCenter::HideLoadingTips();
    m_ItemListPool->Create(count, [=, this](int index) {
        m_ItemListPool->GetItemComponent<GradeFightListItem>(index)->SetData(entries[static_cast<size_t>(index)],
                                                                             Bind<&GradeFightListPop::Close>(this));
        // Only the last row goes on to the timers, index 4 of five, so they start once, when the
        // rows are filled.
        if (index < count - 1) return;
        After(kLayoutSeconds, {this, [=, this] {
                                   m_FightScrollRect->Reveal(m_ItemListPool->Items[static_cast<size_t>(myIndex)].Get());
                               }});
        After(kBusySeconds, {this, [] { MsgCenter::HideLoadingTips(); }});
    });
}

}  // namespace CUI::View
