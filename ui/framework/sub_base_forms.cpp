/*
 * Ties a page to its host form: SetHost stores host and id and tells the subclass, and ends of
 * animations are passed on to the host.
 */
#include "ui/framework/sub_base_forms.h"

#include "ui/framework/base_forms.h"

ENG_CLASS(SubBaseForms, BaseFormsBehaviour)

namespace CUI::View {

void SubBaseForms::Init(const std::string& name, Node* parent) {
    if (m_IsInit) return;
    m_IsInit = true;
    TemplateName = name;
    ParentNode = parent;
    Preprocessing();
}

void SubBaseForms::SetHost(BaseForms* host, int id) {
    m_Host = host;
    ID = id;
    ObserveHost(host);
}

void SubBaseForms::ReleaseSelf() {
    ReleaseWidgets();
    // The host calls SetHost(nullptr, -1) in turn, so ObserveHost hears of the parting before the
    // node is destroyed.
    if (m_Host) m_Host->UnRegisterSubForm(this);
    Destroy(node);
}

void SubBaseForms::OnDisplayAnimCallBack() {
    if (m_Host) m_Host->SubFormAnimCallback(ID);
}

void SubBaseForms::OnHideAnimCallBack() {
    if (m_Host) m_Host->SubFormAnimCallback(ID);
}

}  // namespace CUI::View
