/*
 * Turns calls from anywhere in the program into toasts, a busy indicator, questions, announcements
 * and info forms. Toasts and the indicator live in two overlays that are held here by reference;
 * everything else goes through UIManager::OpenUI, and the form that comes back is then given its
 * data.
 */
#include "ui/overlays/msg_center.h"

#include "core/data_access.h"
#include "core/tool_kit.h"
#include "ui/chrome/help_ui.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_pop_event_model.h"
#include "ui/framework/ui_tool.h"
#include "ui/overlays/alert_top.h"
#include "ui/overlays/confirm_top.h"
#include "ui/overlays/loading_tips.h"
#include "ui/overlays/marquee_top.h"
#include "ui/overlays/toast_top.h"
#include "ui/widgets/box_show_ui.h"

namespace {

eng::Ref<ToastTop> s_ToastTop;
eng::Ref<LoadingTips> s_LoadingTips;

// These two are made when they are first needed, and stay.
template <class T>
T* Overlay(eng::Ref<T>& overlay, const char* name, eng::Node* root) {
    // The reference tests as empty once its object is destroyed, and the overlay is then built
    // again.
    if (overlay) return overlay.Get();
    eng::Node* made = UiTool::InstantiateObject(name);
    UiTool::SetParent(root, made, true);
    overlay = made->Get<T>();
    return overlay.Get();
}

LoadingTips* Loading() {
    return Overlay(s_LoadingTips, "LoadingTips", UINodesManager::T3UIRoot());
}

}  // namespace

void MsgCenter::ShowToast(const std::string& desc, float duration) {
    Overlay(s_ToastTop, "ToastTop", UINodesManager::T4UIRoot())->ShowInfo(desc, duration);
}

void MsgCenter::ShowToast(int textId, float duration) {
    if (textId != 0) ShowToast(UiExt::GetTextCfgContent(textId), duration);
}

void MsgCenter::ShowLoadingTips(float sec) {
    Loading()->ShowLoadingTips();
    if (sec != 0) ToolKit::DelayCall(sec, &HideLoadingTips, "HideLoadingTips");
}

void MsgCenter::HideLoadingTips() {
    // Goes through Loading() too, so hiding before anything was shown builds the overlay first.
    Loading()->HideLoadingTips();
}

void MsgCenter::ShowConfirm(const std::string& desc, const DataParam& cancelFn, const Value& cancelPara,
                            const DataParam& doneFn, const Value& donePara, int autoCloseTime) {
    // OpenUI may come back with nothing; the question is then dropped, and neither doneFn nor
    // cancelFn is called.
    if (auto* confirm = UIManager::Instance().OpenUI<ConfirmTop>())
        confirm->SetData(desc, cancelFn, cancelPara, doneFn, donePara, autoCloseTime);
}

void MsgCenter::ShowConfirm(int textId, const DataParam& cancelFn, const Value& cancelPara, const DataParam& doneFn,
                            const Value& donePara, int autoCloseTime) {
    ShowConfirm(UiExt::GetTextCfgContent(textId), cancelFn, cancelPara, doneFn, donePara, autoCloseTime);
}

void MsgCenter::ShowAlert(const std::string& desc, const DataParam& doneFn, const Value& donePara, int autoCloseTime,
                          bool isShowCloseBtn) {
    if (auto* alert = UIManager::Instance().OpenUI<AlertTop>())
        alert->SetData(desc, doneFn, donePara, autoCloseTime, isShowCloseBtn);
}

void MsgCenter::ShowAlertWithNeverTipToggle(int tipToggleID, const std::string& desc, const DataParam& doneFn,
                                            const Value& donePara, int autoCloseTime, bool isShowCloseBtn) {
    // Without the model there is no telling what the player chose, so neither the alert nor doneFn
    // happens.
    if (!DataAccess::uiPopEventModel) return;
    // Someone who chose not to be asked again counts as having pressed OK: doneFn runs before this
    // call returns, and no form opens.
    if (DataAccess::uiPopEventModel->GetNeverTipToggleStatus(tipToggleID)) return doneFn(donePara);
    if (auto* alert = UIManager::Instance().OpenUI<AlertWithNeverTipToggleTop>())
        alert->SetData(tipToggleID, desc, doneFn, donePara, autoCloseTime, isShowCloseBtn);
}

void MsgCenter::ShowMarquee(const std::string& desc, int priority) {
    // The form is opened with each call, but while a text is running ShowInfo only queues the new
    // one. With 5, 3 and 3 waiting, another 3 goes to the end and a 4 between the 5 and the first
    // 3.
    if (auto* marquee = UIManager::Instance().OpenUI<MarqueeTop>()) marquee->ShowInfo(desc, priority);
}

void MsgCenter::ShowHelp(int id) {
    if (auto* help = UIManager::Instance().OpenUI<HelpUI>()) help->SetInfo(id);
}

void MsgCenter::ShowBoxUI(int dropId, const std::string& title) {
    if (auto* box = UIManager::Instance().OpenUI<BoxShowUI>()) box->SetInfo(dropId, title);
}

void MsgCenter::ShowBoxSmallUI(int dropId, const std::string& title, const std::string& tip) {
    if (auto* box = UIManager::Instance().OpenUI<BoxShowSmallUI>()) box->SetInfo(dropId, title, tip);
}
