/*
 * Keeps the loaded forms in the order in which they were last opened, and opens, hides and
 * releases them by template name. Opening reuses a loaded form or makes one, hides those that give
 * way to a full screen, shows it and records the step in UIStackMgr, which later opens forms
 * through here again. Forms can open or release others while they are called, so the loops that
 * call them walk over copies or search anew. The references turn empty when a form is destroyed,
 * hence the checks before each use.
 */
#include "ui/framework/ui_manager.h"

#include <algorithm>

#include "core/event_constants.h"
#include "core/log.h"
#include "engine/base/error.h"
#include "ui/chrome/bottom_tip_ui.h"
#include "ui/chrome/header_ui.h"
#include "ui/framework/base_full_screen.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_stack_mgr.h"
#include "ui/framework/ui_tool.h"

using eng::Callback;
using eng::Node;
using eng::Ref;

namespace {

bool IsKept(const BaseForms& form) {
    const auto& kept = UIConst::WhiteList;
    return std::find(kept.begin(), kept.end(), form.TemplateName) != kept.end();
}

// None when its template is missing or broken; the log says so already.
Node* MakeForm(const std::string& name) {
    try {
        // InstantiateObject throws when loading fails; here that turns into null, which OpenUI
        // reports and returns.
        return UiTool::InstantiateObject(name);
    } catch (const eng::Error&) {
        return nullptr;
    }
}

}  // namespace

UIManager::UIManager() {
    EventManager::AddListener(EventConstants::UI_OnFormsOpen, eng::Bind<&UIManager::OnFormsOpen>(this));
}

BaseForms* UIManager::OpenUI(const std::string& name) {
    BaseForms* form = GetUIIfExist(name);
    if (!form) form = LoadUI(name);
    if (!form) {
        Log::Error("界面加载失败:{0}", name);
        return nullptr;
    }
    // This runs at each opening, also for a form that was already loaded.
    form->Init();
    // Taking it out first moves a reused form to the end and keeps it from standing in the list
    // twice.
    std::erase(m_ListBaseUI, form);
    m_ListBaseUI.push_back(form);
    // The covered forms are hidden before the new one is shown.
    if (form->UIType == UIType::FullScreen) CheckOpenList(*form);
    form->Show(true);
    PushUI(form->UIType, form->TemplateName);
    return form;
}

BaseForms* UIManager::LoadUI(const std::string& name) {
    Node* made = name.empty() ? nullptr : MakeForm(name);
    if (!made) return nullptr;
    // An active template is only reported; the form is used all the same.
    if (made->ActiveSelf()) Log::Error("预制体未设置为非激活状态{0}", name);
    made->name = name;
    auto* form = made->Get<BaseForms>();
    // A template without a BaseForms would otherwise leave a node that nobody holds.
    if (!form) Destroy(made);
    return form;
}

// A full-screen form covers those that give way to it. They may release themselves meanwhile.
void UIManager::CheckOpenList(const BaseForms& opened) {
    const auto* fullScreen = dynamic_cast<const BaseFullScreen*>(&opened);
    const bool hidesMain = fullScreen && fullScreen->IsHideMainUI;
    // The loop runs over a copy, because Show(false) may change the list. A form that was
    // destroyed meanwhile is an empty reference in the copy and is skipped.
    for (const Ref<BaseForms>& form : std::vector(m_ListBaseUI)) {
        if (!form || form == &opened || !form->IsHideWhenNewOpen) continue;
        // The main screen stays unless the opened form is a BaseFullScreen with IsHideMainUI set;
        // the others that give way are hidden in both cases.
        if (hidesMain || form->TemplateName != UIConst::MainUI) form->Show(false);
    }
}

void UIManager::OnFormsOpen(const GEvent& event) {
    if (const auto opened = event.GetData<Ref<BaseForms>>(0)) CheckOpenList(*opened);
}

void UIManager::OpenMainUI() {
    // The steps are cleared before opening, since OpenUI pushes the main screen as a new one.
    UIStackMgr::Instance().Release();
    Instance().OpenUI(UIConst::MainUI);
}

BaseForms* UIManager::GetUIIfExist(std::string_view name) {
    // Empty references go first, so the loop below can use each entry unchecked. This changes the
    // list even in a mere lookup: don't call it while iterating over m_ListBaseUI.
    std::erase_if(m_ListBaseUI, [](const Ref<BaseForms>& form) { return !form; });
    for (const Ref<BaseForms>& form : m_ListBaseUI) {
        if (form->TemplateName == name) return form.Get();
    }
    return nullptr;
}

bool UIManager::IsUIShow(std::string_view name) {
    const BaseForms* form = GetUIIfExist(name);
    return form && form->IsVisible();
}

void UIManager::MapOpenList(const Callback<BaseForms*>& call) {
    // Forms that the callback opens aren't visited, and those that it destroys are skipped.
    const std::vector forms(m_ListBaseUI.rbegin(), m_ListBaseUI.rend());
    for (const Ref<BaseForms>& form : forms) {
        if (form && form->IsVisible()) call(form.Get());
    }
}

void UIManager::ReleaseUI(std::string_view name) {
    BaseForms* form = GetUIIfExist(name);
    if (!form) return Log::RedInfo("未找到窗体:{0}", name);
    // It leaves the list before its node is destroyed, so a lookup from then on doesn't find it.
    std::erase(m_ListBaseUI, form);
    Destroy(form->node);
}

// The last opened ones first, and also those that open because another one goes.
void UIManager::ReleaseAllExcept() {
    // Each round searches the current list from its end, because ReleaseSelf can add or remove
    // forms and so invalidate iterators.
    while (true) {
        const auto last = std::find_if(m_ListBaseUI.rbegin(), m_ListBaseUI.rend(),
                                       [](const Ref<BaseForms>& form) { return form && !IsKept(*form); });
        if (last == m_ListBaseUI.rend()) break;
        const Ref<BaseForms> form = *last;
        form->ReleaseSelf();
        // A form that is still listed after ReleaseSelf is taken out here; otherwise the next
        // round would find it again and the loop wouldn't end.
        std::erase(m_ListBaseUI, form);
    }
    if (HeaderUI::Instance) HeaderUI::Instance->Show(false);
    BottomTipUI::Instance()->Show(false);
}

void UIManager::ReleaseAllHideUI() {
    const std::vector forms(m_ListBaseUI.rbegin(), m_ListBaseUI.rend());
    for (const Ref<BaseForms>& form : forms) {
        // Visibility is checked when its turn comes, so a form that an earlier release has shown
        // again is kept.
        if (form && !form->IsVisible()) form->ReleaseSelf();
    }
}

SubBaseForms* UIManager::AddFormsTo(const std::string& name, Node* parent, bool isPush) {
    // A shared part is returned as it is, under the parent that it got at first; the parent given
    // now isn't used.
    if (SubBaseForms* shared = isPush ? GetSubFormUI(name) : nullptr) return shared;
    // Unlike LoadUI, this lets the error of a missing template through to the caller.
    Node* made = UiTool::InstantiateObject(name);
    if (made->ActiveSelf()) Log::Error("预制体未设置为非激活状态{0}", name);
    if (!parent) Log::Error("父节点为空{0}", name);
    // A missing parent is only reported: the part is then made without one and doesn't get the
    // name.
    UiTool::SetParent(parent, made, false, name);
    auto* part = made->Get<SubBaseForms>();
    if (!part) {
        Log::Error("当前模块未挂载组件{0}", name);
        Destroy(made);
        return nullptr;
    }
    part->Init(name, parent);
    if (isPush) m_SubBaseFormList.push_back(part);
    return part;
}

SubBaseForms* UIManager::GetSubFormUI(std::string_view name) {
    // Destroyed parts stay in the list as empty references and are skipped, so AddFormsTo makes
    // such a part anew.
    for (const Ref<SubBaseForms>& part : m_SubBaseFormList) {
        if (part && part->TemplateName == name) return part.Get();
    }
    return nullptr;
}

void UIManager::PushUI(UIType uiType, const std::string& name) {
    // NonPush forms leave no step, so going back doesn't open them again.
    if (uiType != UIType::NonPush) UIStackMgr::Instance().PushUI({name, uiType, {}});
}

void UIManager::PrintVisible() {
    for (size_t i = 0; i < m_ListBaseUI.size(); ++i) {
        const Ref<BaseForms>& form = m_ListBaseUI[i];
        if (form && form->IsVisible()) Log::Error("{0}~~~~{1}", i, form->TemplateName);
    }
}
