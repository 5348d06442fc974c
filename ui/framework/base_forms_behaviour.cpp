/*
 * Runs the life of a form or page: listeners, data and widgets are set up at creation, in this
 * order, and Show then leads to display or hiding. Both ways meet in SetVisible, which calls
 * OnDisplay and AskServer, or OnHide. UIAnimLock is held until the animation reports its end, and
 * Accepts refuses touches meanwhile.
 */
#include "ui/framework/base_forms_behaviour.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/account/system_open_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(BaseFormsBehaviour, UIBaseBehaviour)

namespace CUI::View {

void BaseFormsBehaviour::AwakeBase() {
    AddListenersWhenAwake();
    // The answer may have been on its way when the connection ended.
    Listen(EventConstants::Reconnect_Login_Success, Bind<&BaseFormsBehaviour::AskAgain>(this));
    Listen(EventConstants::Event_ServerNewDay, Bind<&BaseFormsBehaviour::AskAgain>(this));
    InitData();
    InitUI();
    m_IsInitUI = true;
}

void BaseFormsBehaviour::Show(bool isShow, bool isAnim) {
    if (isShow == m_IsVisible) return;
    m_IsAnimOpen = isAnim;
    isShow ? ExecuteDisplay() : ExecuteHide();
}

void BaseFormsBehaviour::ExecuteDisplay() {
    Display();
    SetVisible(true);
    // Must be set before DisplayAnim: the default animation calls done at once, and a lock set
    // afterwards would stay on.
    UIAnimLock = true;
    DisplayAnim({this, [this] { UIAnimLock = false; }});
}

// The form counts as visible and stays in place until the animation calls done. An override of
// HideAnim that never calls it leaves the form shown and locked.
void BaseFormsBehaviour::ExecuteHide() {
    UIAnimLock = true;
    HideAnim({this, [this] {
                  Hide();
                  SetVisible(false);
                  UIAnimLock = false;
              }});
}

void BaseFormsBehaviour::SetVisible(bool visible) {
    m_IsVisible = visible;
    if (visible == m_IsOnDisplay) return;
    m_IsOnDisplay = visible;
    if (!visible) return OnHide();
    // While this is set, AskAgain does nothing, so an OnDisplay that calls it doesn't ask the
    // server twice.
    m_IsOpening = true;
    OnDisplay();
    m_IsOpening = false;
    AskServer();
}

void BaseFormsBehaviour::AskAgain() {
    if (m_IsVisible && !m_IsOpening && node->ActiveInTree()) AskServer();
}

void BaseFormsBehaviour::RefreshWidget() {
    if (!DataAccess::systemOpenModel) return;
    WidgetStates states;
    DataAccess::systemOpenModel->GetOpenFormWidgetCfgs(TemplateName, states);
    for (const auto& [row, state] : states) {
        Ref<IEnterTrigger> widget;
        // A row whose widget can't be found is passed over, and the others still get their state.
        if (!TryGetCompRef(row->WidgetPath, widget)) continue;
        widget->SetEnterState(state, [text = row->UnlockText] { MsgCenter::ShowToast(text); });
    }
}

void BaseFormsBehaviour::Display() {
    node->SetActive(true);
}

void BaseFormsBehaviour::Hide() {
    node->SetActive(false);
}

}  // namespace CUI::View
