/*
 * Opens, places and refreshes the debug panel. CheckPerFrame is the way in: it looks for the
 * gesture or key that toggles the panel and otherwise lets an existing panel update itself.
 * Displaying picks a parent surface, matches its layer, registers for server answers if possible
 * and returns to the last tab. Answers and commands only store their output; the visible page
 * fetches it on the next update.
 */
#include "debug/gm_tools_ui.h"

#include "core/data_access.h"
#include "core/game_set.h"
#include "core/log.h"
#include "engine/gfx/camera.h"
#include "engine/input/input.h"
#include "game/account/login_model.h"
#include "game/battle/camera/camera_manager.h"
#include "game/battle/fight_model.h"
#include "game/battle/scene/fight_init.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

ENG_CLASS(GMToolsUI, BasePop, FIELD(maxFontSize), FIELD(minFontSize))

namespace CUI::View {

// Static, because it has to run before any panel exists. The branches exclude each other: in a
// frame with two touches, or with Escape pressed, the panel is not refreshed.
void GMToolsUI::CheckPerFrame() {
    if (!Log::EnableLog) return;
    if (Input::Touches().size() == 2) {
        if (WasSlidUp()) Toggle();
    } else if (Input::KeyDown(Key::Escape)) {
        Toggle();
    } else if (gmToolsUI) {
        gmToolsUI->UpdateManu();
    }
}

bool GMToolsUI::WasSlidUp() {
    const Touch first = Input::Touches()[0], second = Input::Touches()[1];
    const auto either = [&](TouchPhase phase) { return first.phase == phase || second.phase == phase; };
    // A start by either finger resets the origin of both, so a second finger that lands late does
    // not inherit the distance the first has already covered.
    if (either(TouchPhase::Began)) {
        startTouchPosYArr = {first.position.y, second.position.y};
        return false;
    }
    const int half = Screen::Height() / 2;
    // The finger that moved less decides. On a screen 1000 high, ways of 600 and 450 give 450,
    // which is not over 500, so nothing opens.
    const float shorterWay =
        std::min(first.position.y - startTouchPosYArr[0], second.position.y - startTouchPosYArr[1]);
    return either(TouchPhase::Ended) && shorterWay > static_cast<float>(half);
}

void GMToolsUI::Toggle() {
    // One that was open when a battle began has gone out of sight with its surface.
    if (gmToolsUI && !gmToolsUI->node->ActiveInTree()) gmToolsUI->Show(false);
    if (gmToolsUI) return gmToolsUI->Show(!gmToolsUI->IsVisible());
    // Reached only without a panel. Later toggles show or hide this same one, so its output and
    // chosen tab are kept.
    gmToolsUI = UIManager::Instance().OpenUI<GMToolsUI>();
}

// Asked again at every display: a panel that was opened during start-up has found no connection yet.
void GMToolsUI::AddListeners() {
    // Without a connection the flag stays false and the next display tries again; once set, it
    // prevents a second registration.
    if (m_HearsServer || !NetManager::Instance) return;
    m_HearsServer = true;
    NetManager::Instance->AddHandler(Velmark::SC_GM::descriptor(), BindToc<&GMToolsUI::OnScGM>(this));
}

void GMToolsUI::InitUI() {
    BasePop::InitUI();
    m_HideButton->onClickCustom = {this, [this] { Show(false); }};
    m_TabBar->E_OnNotifyToggleOn = Bind<&GMToolsUI::OnTabSelected>(this);
    InitGMPanel();
    InitLogPanel();
    InitPhoneInfoPanel();
}

// A battle switches the interface's own surfaces off.
void GMToolsUI::Display() {
    const bool isInBattle = DataAccess::fightModel && DataAccess::fightModel->IsFightingStatus && FightInit::Instance;
    // Chosen before the base displays the form, and read again in OnDisplay for the layer.
    ParentNode = isInBattle ? FightInit::Instance->cameraManager->fightUICanvas.Get() : UINodesManager::T4UIRoot();
    BasePop::Display();
    node->SetAnchors({0, 0}, {1, 1});
}

void GMToolsUI::OnDisplay() {
    BasePop::OnDisplay();
    // The parent can differ from one display to the next, so the layer is copied down to all nodes
    // each time.
    UiTool::SetLayerForAll(node, ParentNode->layer);
    AddListeners();
    m_TabBar->SetToggleOn(m_LastToggle);
}

void GMToolsUI::OnTabSelected(CustomToggle* toggle) {
    m_LastToggle = toggle->ToggleId();
    // Toggle ids are compared with Page values, so the tabs must stand in the order of that enum.
    m_GMPanel->SetActive(m_LastToggle == kGMPage);
    m_LogPanel->SetActive(m_LastToggle == kLogPage);
    m_PhoneInfoPanel->SetActive(m_LastToggle == kPhoneInfoPage);
    if (m_LastToggle != kLogPage) return;
    RefreshLog();
    m_LogScrollRect->SetPosition({0, 0});
}

// Polls, since handlers change m_Output or the log without touching the texts. Only the page in
// view is rebuilt.
void GMToolsUI::UpdateManu() {
    if (!IsVisible()) return;
    if (m_LastToggle == kGMPage) RefreshGMLog();
    if (m_LastToggle == kLogPage) RefreshLog();
}

// Runs once, from InitUI, so the address shown is that of the server known at that moment; with
// none, the label stands alone.
void GMToolsUI::InitPhoneInfoPanel() {
    std::string text;
    for (const std::string& line : DebugTexts::DeviceLines())
        text += line + "\n";
    text += "GameVersion:  " + GameSet::GameVersion + "\nServer IP Port:  ";
    if (DataAccess::loginModel && DataAccess::loginModel->DefaultServer) {
        const LoginServerInfo& server = *DataAccess::loginModel->DefaultServer;
        text += server.IP + " - " + server.PORT;
    }
    m_PhoneInfoText->SetText(text + "\n");
    m_PrintPhoneInfoButton->onClickCustom = {this, [this] { Log::Info("{0}", m_PhoneInfoText->GetText()); }};
}

}  // namespace CUI::View
