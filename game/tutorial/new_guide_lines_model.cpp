/*
 * Keeps the tutorial's state and leads from one step to the next. The server's message fills
 * unFinishedGuideXCfg, a trigger copies the steps of one trunk into guideDoingList, and
 * DoNextNewGuide takes them off the front and hands each to the strong or the weak display. The
 * display answers with EndStep, which either closes the trunk or sends the event that brings the
 * next step. Both lists hold pointers to rows of the configuration, not copies.
 */
#include "game/tutorial/new_guide_lines_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/game_set.h"
#include "core/log.h"
#include "game/cards/card_tables.h"
#include "game/cards/roles_ui.h"
#include "game/items/backpack_model.h"
#include "game/tutorial/new_guide_lines_ui.h"
#include "game/tutorial/new_guide_weak_ui.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"

using namespace Velmark;
using Core::XProto::ConfigService;

// For the log: 3 and 7 become "3/7", and no ids give an empty text.
static std::string Join(const std::vector<int>& ids) {
    std::string joined;
    for (const int id : ids)
        joined += (joined.empty() ? "" : "/") + std::to_string(id);
    return joined;
}

void NewGuideLinesModel::InitAddTocHandler() {
    // Without listeners and message handlers no trunk is ever filled in or begun, and
    // HasFuncGuildDone knows just what was reported through CsFuncGuildDone.
    if (!GameSet::ShowNewGuide) return;
    using Names = EventConstants;
    EventManager::AddListener(Names::NewGuide_CompleteOne, eng::Bind<&NewGuideLinesModel::DoNextNewGuide>(this));
    EventManager::AddListener(Names::E_OnPlotEnd, eng::Bind<&NewGuideLinesModel::OnPlotEnd>(this));
    EventManager::AddListener(Names::E_OnUpgradeUIClose, eng::Bind<&NewGuideLinesModel::PlayerLevelUp>(this));
    EventManager::AddListener(Names::POPEVENT_NewCard, eng::Bind<&NewGuideLinesModel::GetNewRoleCard>(this));
    EventManager::AddListener(Names::NewGuide_GetStarVideoItem, eng::Bind<&NewGuideLinesModel::GetStarVideoItem>(this));
    EventManager::AddListener(Names::NewGuide_NeedFinishedTaskID, eng::Bind<&NewGuideLinesModel::TaskFiished>(this));
    EventManager::AddListener(Names::NewGuide_OnOpenGuild, eng::Bind<&NewGuideLinesModel::OnOpenGuild>(this));
    EventManager::AddListener(Names::FansManager_FansSignContractSuccess,
                              eng::Bind<&NewGuideLinesModel::OnStarSignSuccess>(this));
    EventManager::AddListener(BackpackModel::Event_PropUpdate, eng::Bind<&NewGuideLinesModel::OnUpdateItemData>(this));
    EventManager::AddListener(Names::MainUI_OnDisplay, eng::Bind<&NewGuideLinesModel::MainUIOnDisplay>(this));
    EventManager::AddListener(Names::UI_Show_PrefabName, eng::Bind<&NewGuideLinesModel::UIShowTemplateName>(this));
    AddTocHandler<&NewGuideLinesModel::NtfGuideInfo>();
    AddTocHandler<&NewGuideLinesModel::ScFuncGuildDone>();
}

void NewGuideLinesModel::Clear() {
    ClearGuides();
    completePlotIDs.clear();
    // A step still pending would otherwise send its event after everything was cleared.
    eng::Cancel(m_NextStep);
    // Lets the two triggers that fire once per login fire again.
    m_HasOpenedGuild = m_HasSigned = false;
    if (auto* form = dynamic_cast<NewGuideLinesUI*>(UIManager::Instance().GetUIIfExist(UIConst::NewGuideLinesUI)))
        form->Unhook();
    NewGuideWeakUI::Unhook();
    HideGuideUI();
}

void NewGuideLinesModel::NtfGuideInfo(const NTF_NEW_GUIDE_INFO& message) {
    const PlayerNewGuide& guide = message.new_guide_info();
    const auto& finished = guide.new_guide_ids();
    // Finished trunks go out as a whole, by TrunkID: with trunks 1, 1, 2 in the rows and 1
    // finished, the one row of trunk 2 is left.
    unFinishedGuideXCfg = ConfigService::Instance().NewGuideXCfgList.FindAll(
        [&](const Row& row) { return std::find(finished.begin(), finished.end(), row.TrunkID) == finished.end(); });
    completePlotIDs.assign(guide.func_guide_ids().begin(), guide.func_guide_ids().end());
    Log::Info("guide.FuncGuideIds:{0}", Join(completePlotIDs));
}

bool NewGuideLinesModel::HasFuncGuildDone(int id) const {
    Log::Info("completePlotIDs:{0}", Join(completePlotIDs));
    return std::find(completePlotIDs.begin(), completePlotIDs.end(), id) != completePlotIDs.end();
}

// It was seen, whenever the answer comes.
void NewGuideLinesModel::CsFuncGuildDone(int id) {
    completePlotIDs.push_back(id);
    CS_FUNC_GUILD_DONE message;
    message.set_func_guide_id(id);
    SendTos(message);
}

void NewGuideLinesModel::ScFuncGuildDone(const SC_FUNC_GUILD_DONE& message) {
    const int id = message.func_guide_id();
    // CsFuncGuildDone has usually entered the id already, so the answer must not add it twice.
    if (std::find(completePlotIDs.begin(), completePlotIDs.end(), id) == completePlotIDs.end())
        completePlotIDs.push_back(id);
}

void NewGuideLinesModel::CsNewGuideDone(int trunkID) {
    CS_NEW_GUIDE_DONE message;
    message.set_new_guide_id(trunkID);
    SendTos(message);
}

void NewGuideLinesModel::DoNextNewGuide(const GEvent&) {
    if (guideDoingList.empty()) return Log::RedInfo("DoNextNewGuide函数，怎么执行队列是空？");
    // The reference is to the row itself, not to the list's element, so it outlives the erase
    // below.
    const Row& row = *guideDoingList.front();
    guideDoingList.erase(guideDoingList.begin());
    Log::RedInfo("执行新手指引 => {0}", row.Desc);
    // A forced step gets the form with the mask; the others get the weak hint.
    row.Force == 1 ? SetNewGuideLinesUICfg(row) : NewGuideWeakUI::WeakUI()->SetCfg(row);
}

void NewGuideLinesModel::SetNewGuideLinesUICfg(const Row& row) {
    if (auto* form = UIManager::Instance().OpenUI<NewGuideLinesUI>()) form->SetCfg(row);
}

void NewGuideLinesModel::SetNewGuideWeakUICfg(const std::string& desc, CustomButton* button, int arrowPos,
                                              int sortingOrder) {
    NewGuideWeakUI::WeakUI()->SetTextAndPos(desc, button, arrowPos, sortingOrder);
}

// It speaks of items that cards learn from.
bool NewGuideLinesModel::IsForTraining(const Row& row) {
    // For this type of trigger the first parameter is an item's id.
    return row.PreConditionType == static_cast<int>(GUIDE_TYPE::GetItemNum) &&
           std::ranges::find(CardTables::kExpItems, row.PreConditionParam1) != CardTables::kExpItems.end();
}

static void ShowWhoCanTrain() {
    if (auto* cards = dynamic_cast<RolesUI*>(UIManager::Instance().GetUIIfExist("RolesUI"))) cards->ShowUpgrade();
}

// Called by a display when its step was used. The delay gives the form time to go before the next
// one comes. The last step of a trunk must carry TrunkOverTag 1: without it the event would find
// an empty list, and the server would not hear that the trunk is done.
void NewGuideLinesModel::EndStep(const Row& row, float delay) {
    if (IsForTraining(row)) eng::After(delay, &ShowWhoCanTrain);  // the step led to the cards
    if (row.TrunkOverTag == 1) return GuideTrunkOver(row.TrunkID);
    // The id is kept so that Clear can cancel the call, and so that the main screen doesn't bring
    // the same step early while it is pending.
    m_NextStep = eng::After(delay, [] { EventManager::Send(EventConstants::NewGuide_CompleteOne); });
}

void NewGuideLinesModel::GuideTrunkOver(int trunkID) {
    HideGuideUI();
    CsNewGuideDone(trunkID);
    Log::RedInfo("GuideTrunkOver:{0}", trunkID);
    // Keeps a later trigger from beginning the trunk again in this session.
    RemoveTrunk(trunkID);
}

// The server isn't told, so that it begins again after the next login.
void NewGuideLinesModel::ClearGuide(const Row& row) {
    // The remaining steps must go as well, or the next display of the main screen would carry on
    // with them.
    guideDoingList.clear();
    RemoveTrunk(row.TrunkID);
}

void NewGuideLinesModel::RemoveTrunk(int trunkID) {
    // Touches just the trunks that may still begin; steps already queued in guideDoingList are the
    // caller's concern.
    std::erase_if(unFinishedGuideXCfg, [trunkID](const Row* row) { return row->TrunkID == trunkID; });
}

void NewGuideLinesModel::ClearGuides() {
    Log::RedInfo("Clear Guide");
    guideDoingList.clear();
    unFinishedGuideXCfg.clear();
}

void NewGuideLinesModel::HideGuideUI() {
    // Looks for an existing form and doesn't open one merely to hide it.
    if (BaseForms* form = UIManager::Instance().GetUIIfExist(UIConst::NewGuideLinesUI)) form->Show(false);
    NewGuideWeakUI::HideUI();
}
