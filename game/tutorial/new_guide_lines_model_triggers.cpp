// What begins a trunk of the tutorial. All steps of a trunk carry the same precondition.

#include <utility>

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/texts.h"
#include "game/account/player_role_info.h"
#include "game/cards/role_redtip_model.h"
#include "game/items/item_prop_manager.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"

// Answers whether there is one that waits for this. It takes the place of the one before.
bool NewGuideLinesModel::QueueTrunk(GUIDE_TYPE type, const std::function<bool(const Row&)>& matches) {
    std::vector<const Row*> steps;
    for (const Row* row : unFinishedGuideXCfg) {
        if (row->PreConditionType == static_cast<int>(type) && matches(*row)) steps.push_back(row);
    }
    if (steps.empty()) return false;
    guideDoingList = std::move(steps);
    return true;
}

bool NewGuideLinesModel::QueueTrunk(GUIDE_TYPE type, int param) {
    return QueueTrunk(type, [param](const Row& row) { return row.PreConditionParam1 == param; });
}

void NewGuideLinesModel::OnPlotEnd(const GEvent& event) {
    if (QueueTrunk(GUIDE_TYPE::Plot, event.data.Get<int>())) DoNextNewGuide(event);
}

void NewGuideLinesModel::PlayerLevelUp(const GEvent& event) {
    if (QueueTrunk(GUIDE_TYPE::Level, PlayerRoleInfo::Level)) DoNextNewGuide(event);
}

void NewGuideLinesModel::GetStarVideoItem(const GEvent& event) {
    if (QueueTrunk(GUIDE_TYPE::StarVideo, event.data.Get<int>())) DoNextNewGuide(event);
}

void NewGuideLinesModel::TaskFiished(const GEvent& event) {
    if (QueueTrunk(GUIDE_TYPE::TaskID, event.data.Get<int>())) DoNextNewGuide(event);
}

// Cards and items come in the middle of something else: their trunks wait for the main screen.
void NewGuideLinesModel::GetNewRoleCard(const GEvent& event) {
    QueueTrunk(GUIDE_TYPE::CardID, event.data.Get<int>());
}

// Items come often, so theirs also waits for any other trunk, and ends with what it was about.
void NewGuideLinesModel::OnUpdateItemData(const GEvent&) {
    constexpr GUIDE_TYPE kOwn = GUIDE_TYPE::GetItemNum;
    if (!guideDoingList.empty() && guideDoingList.front()->PreConditionType != static_cast<int>(kOwn)) return;
    guideDoingList.clear();
    QueueTrunk(kOwn, [](const Row& row) {
        const int item = row.PreConditionParam1;
        const auto wanted = ParseNumber<int>(row.PreConditionParam2);
        if (!wanted || ItemPropManager::Instance().GetItemCount(item) < *wanted) return false;
        return !IsForTraining(row) || RoleRedtipModel::FirstToUpgrade() != 0;
    });
}

// These two are noticed once after each login.
void NewGuideLinesModel::OnOpenGuild(const GEvent& event) {
    if (std::exchange(m_HasOpenedGuild, true)) return;
    if (QueueTrunk(GUIDE_TYPE::OpenGuild, [](const Row&) { return true; })) DoNextNewGuide(event);
}

void NewGuideLinesModel::OnStarSignSuccess(const GEvent& event) {
    if (std::exchange(m_HasSigned, true)) return;
    if (!QueueTrunk(GUIDE_TYPE::StarSignSuccess, PlayerRoleInfo::Sex)) return;
    // The contract is mostly signed over the story's map, and its trunk then waits for the main screen.
    if (guideDoingList.front()->PanelName != UIConst::MainUI || UIManager::Instance().IsUIShow(UIConst::MainUI))
        DoNextNewGuide(event);
}

void NewGuideLinesModel::UIShowTemplateName(const GEvent& event) {
    const auto form = event.data.Get<std::string>();
    const bool isQueued = QueueTrunk(GUIDE_TYPE::UIShowTemplateName, [&](const Row& row) {
        return PlayerRoleInfo::Level >= row.PreConditionParam1 && form == row.PreConditionParam2;
    });
    // The main screen says once more when it is complete.
    if (isQueued && form != UIConst::MainUI) DoNextNewGuide(event);
}

// Also goes on with a trunk whose last step found no place to be shown.
void NewGuideLinesModel::MainUIOnDisplay(const GEvent& event) {
    OnUpdateItemData(event);  // there may be a use for them by now
    if (!guideDoingList.empty() && !eng::Pending(m_NextStep)) DoNextNewGuide(event);
}
