#pragma once

#include "config/rows/general.h"
#include "ui/chrome/help_info_btn.h"
#include "ui/chrome/res_add.h"
#include "ui/chrome/shared_part.h"

namespace CUI::View {

enum class HeaderState { Main, BackOnly, All };  // Main has no way back, BackOnly no currencies

// The bar above full-screen forms: the way back, help, currencies, and the ways to mails, chat and friends. What it
// shows for a form stands in the form's row of UIFormsTableCfg; BaseFullScreen opens it.
class HeaderUI final : public SharedPart {
public:
    static inline Ref<HeaderUI> Instance;  // none until it is first opened

    static void OpenHeaderUI(const Velmark::Core::Model::UIFormsTableCfg& row, const Callback<>& back,
                             HeaderState state);

    Widget<CustomButton> m_BackBtn{this, "BackBtn"};

    // For forms that show something else now and then. 0 is none.
    void SetUI(int headerId, const Callback<>& back);
    void SetResUI(int headerId);
    void SetHelpBtn(int helpId);
    void SetState(HeaderState state);

private:
    Widget<HelpInfoBtn> m_HelpInfoBtn{this, "HelpInfoBtn"};
    Widget<Node> m_Res{this, "Res"};
    WidgetList<ResAdd> m_ResArr{this, "Res"};
    Widget<Node> m_Entrances{this, "Entrances"};
    WidgetList<CustomButton> m_EntranceBtns{this, "EntranceBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void SetTitle(int helpId);
    void OnUpdateCurrency();
    void OnClickBackBtn();
    void WeakGuideCommonHeaderUI(const GEvent& event);

    Callback<> m_OnClickBack;
};

}  // namespace CUI::View
