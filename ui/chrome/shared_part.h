#pragma once

#include "ui/framework/sub_base_forms.h"

namespace CUI::View {

// Something that exists once and accompanies the form that is open. Made when it is first needed.
class SharedPart : public SubBaseForms {
protected:
    void Display() override;
    void Hide() override;

    template <class T>
    static T* Shared(Ref<T>& instance, const char* name) {
        if (!instance) instance = dynamic_cast<T*>(Make(name));
        return instance.Get();
    }

private:
    static SubBaseForms* Make(const char* name);
};

}  // namespace CUI::View
