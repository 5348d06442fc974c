/*
 * Puts a form under the root of its surface and fades it in, and moves it to the root of hidden
 * forms when it goes. Init must run before the first display, as it finds the parent that Display
 * needs. The form also keeps a list of pages; tabs and PopPreForm both choose among them through
 * FormsToggle.
 */
#include "ui/framework/base_forms.h"

#include "engine/anim/tween.h"
#include "engine/base/error.h"
#include "engine/ui/group.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_tool.h"

ENG_ENUM(UIType, "fullScreen", "pop", "nonPush")
ENG_ENUM(Surface, "normal", "middle", "top", "t2", "t3", "t4")
ENG_CLASS(BaseForms, BaseFormsBehaviour, FIELD(UIType), FIELD(surface), FIELD(IsHideWhenNewOpen))

namespace CUI::View {

constexpr float kFadeInSeconds = 0.2f;

void BaseForms::Init() {
    if (m_IsInit) return;
    m_IsInit = true;
    Preprocessing();
}

void BaseForms::Preprocessing() {
    TemplateName = node->name;
    ParentNode = UINodesManager::Root(surface);
}

void BaseForms::Display() {
    if (!ParentNode) throw Error("未设置父节点，查看窗体类型是否有误");
    auto* group = node->GetOrAdd<Group>();
    // A form shown again still has the alpha its last fade left, so each display starts from
    // transparent.
    group->alpha = 0;
    UiTool::SetParent(ParentNode.Get(), node, true);
    node->ToLast();
    FadeTo(group, 1, kFadeInSeconds);
}

void BaseForms::Hide() {
    // The node only changes its parent here; unlike the base class, this doesn't switch it off.
    UiTool::SetParent(UINodesManager::HideUIRoot(), node, false);
}

void BaseForms::ReleaseSelf() {
    if (Destroyed()) return;  // the form of its name is another one by now
    // Only empties the list: the pages get neither OnHide nor a call of SetHost from this.
    ClearSubForms();
    UIManager::Instance().ReleaseUI(TemplateName);
}

void BaseForms::RegisterSubForm(SubBaseForms* forms, int id) {
    // LoadSubForm passes null on to here when there is no pagesNode. A page that is already listed
    // keeps its old id.
    if (!forms || std::find(m_SubFormsList.begin(), m_SubFormsList.end(), forms) != m_SubFormsList.end()) return;
    m_SubFormsList.push_back(forms);
    forms->node->SetActive(forms->IsVisible());
    forms->SetHost(this, id);
}

void BaseForms::UnRegisterSubForm(SubBaseForms* forms) {
    std::erase(m_SubFormsList, forms);
    forms->SetHost(nullptr, -1);
}

SubBaseForms* BaseForms::LoadSubForm(const std::string& name, Node* pagesNode) {
    return pagesNode ? UIManager::Instance().AddFormsTo(name, pagesNode, false) : nullptr;
}

SubBaseForms* BaseForms::GetSubForms(int formId) const {
    for (const Ref<SubBaseForms>& forms : m_SubFormsList) {
        if (forms && forms->ID == formId) return forms.Get();
    }
    return nullptr;
}

void BaseForms::FormsToggle(int formId) {
    // With page 1 open, FormsToggle(2) remembers 1, so PopPreForm returns to 1 and a second call
    // goes to 2 again.
    m_LastFormId = m_NewFormId;
    // The loop runs over a copy, since showing or hiding a page can run code that registers or
    // releases pages and so changes the list.
    for (const Ref<SubBaseForms>& forms : std::vector(m_SubFormsList)) {
        if (forms) forms->Show(forms->ID == formId);
    }
    m_NewFormId = formId;
}

void BaseForms::HideSubForms() {
    for (const Ref<SubBaseForms>& forms : std::vector(m_SubFormsList)) {
        if (forms) forms->Show(false);
    }
}

void BaseForms::BindTabsWithPages(CustomToggleGroup* tabGroup) {
    if (tabGroup) tabGroup->showPage = Bind<&BaseForms::FormsToggle>(this);
}

void BaseForms::SubFormAnimCallback(int) {
    CustomToggle::IsClickOn = true;
}

}  // namespace CUI::View
