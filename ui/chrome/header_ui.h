// The bar above full-screen forms: the way back, currencies, and the ways to mails, chat and friends.
#pragma once

#include "config/rows/general.h"
#include "ui/framework/sub_base_forms.h"

namespace CUI::View {

enum class HeaderState { Main, BackOnly, All };

class HeaderUI final : public SubBaseForms {
public:
    static inline Ref<HeaderUI> Instance;  // none until it is first opened

    static void OpenHeaderUI(const Velmark::Core::Model::UIFormsTableCfg&, Callback<>, HeaderState) {}
};

}  // namespace CUI::View
