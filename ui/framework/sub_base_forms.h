#pragma once

#include "ui/framework/base_forms_behaviour.h"

namespace CUI::View {

class BaseForms;

// A part of a form with a life of its own, such as the page of a tab. Its template is a form, too.
class SubBaseForms : public BaseFormsBehaviour {
public:
    int ID = -1;  // by which its host shows it

    BaseForms* Host() const { return m_Host.Get(); }
    void SetHost(BaseForms* host, int id);

    void Init(const std::string& name, Node* parent);

    virtual void ReleaseSelf();

    // For templates whose animations end with a call: tabs can be tapped again.
    void OnDisplayAnimCallBack();
    void OnHideAnimCallBack();

protected:
    virtual void ObserveHost(BaseForms*) {}  // it was given to a form, or taken away from it

private:
    Ref<BaseForms> m_Host;
    bool m_IsInit = false;
};

}  // namespace CUI::View
