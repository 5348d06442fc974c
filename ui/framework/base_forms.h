// Forms: everything that UIManager opens. A form consists of a class, which derives from one of the families below, and
// a template of the same name in data/res/UI:
//
//     class GuildBuildUI final : public BasePop {            // game/guild/joining/guild_build_ui.h, in CUI::View
//         Widget<CustomButton> m_Confirm{this, "ConfirmBtn"};  // bound by name, reported when missing
//         Widget<InputField>   m_Name{this, "NameInput"};
//
//         void AddListeners() override;   // Listen(EventConstants::…, Bind<&GuildBuildUI::Refresh>(this));
//         void InitUI() override;         // once: m_Confirm->onClickCustom = Bind<&GuildBuildUI::Found>(this);
//         void OnDisplay() override;      // whenever it is shown: calls BasePop::OnDisplay first, then shows the model
//
//         void Found();
//     };
//
//     ENG_CLASS(GuildBuildUI, BasePop)                       // in its source file
//
//     UIManager::Instance().OpenUI<GuildBuildUI>();
//
// | Family         | For                                | surface= | Back leads to it |
// | BaseFullScreen | screens, with the header bar       | normal   | yes              |
// | BasePop        | pop-ups, with dimmed screen behind | middle   | with UIType=pop  |
// | BaseEventPop   | pop-ups that wait for each other   | middle   | no               |
// | TipsBase       | small ones beside what was tapped  | t2       | no               |
//
// A form that is another way than its family says so in its template, where the fields below and those of BasePop can
// be set: `form HookRewardPop surface=top isClick=off`. Hidden forms stay loaded; ReleaseSelf ends them.
#pragma once

#include "ui/framework/sub_base_forms.h"
#include "ui/framework/ui_nodes_manager.h"

namespace CUI::UI {
class CustomToggleGroup;
}

namespace CUI::View {

// How the way back remembers a form: as a step, with the step it was opened over, or not at all.
enum class UIType { FullScreen, Pop, NonPush };

class BaseForms : public BaseFormsBehaviour {
public:
    View::UIType UIType = View::UIType::NonPush;
    Surface surface = Surface::Normal;  // where it is shown
    bool IsHideWhenNewOpen = false;     // full-screen forms opened later hide it

    void Init();

    // Ends it. Destroys the node at the end of the frame. A second call does nothing.
    virtual void ReleaseSelf();

    // Pages. A registered one is hidden until it is chosen.
    void RegisterSubForm(SubBaseForms* forms, int id);
    void UnRegisterSubForm(SubBaseForms* forms);
    template <class T>
    T* LoadSubForm(const std::string& name, int id, Node* pagesNode);
    SubBaseForms* GetSubForms(int formId) const;
    void FormsToggle(int formId);  // shows this one and hides the others
    void PopPreForm() { FormsToggle(m_LastFormId); }
    void HideSubForms();
    void ClearSubForms() { m_SubFormsList.clear(); }
    void BindTabsWithPages(CustomToggleGroup* tabGroup);  // a tab shows the page of its id, before listeners hear of it

    virtual void SubFormAnimCallback(int id);
    virtual void SetTabOn(int) {}  // links open forms at a certain tab

protected:
    void Preprocessing() override;
    void Display() override;
    void Hide() override;
    void OnDisplay() override { RefreshWidget(); }

private:
    SubBaseForms* LoadSubForm(const std::string& name, Node* pagesNode);

    std::vector<Ref<SubBaseForms>> m_SubFormsList;
    int m_LastFormId = 0;
    int m_NewFormId = 0;
    bool m_IsInit = false;
};

template <class T>
T* BaseForms::LoadSubForm(const std::string& name, int id, Node* pagesNode) {
    SubBaseForms* made = LoadSubForm(name, pagesNode);
    RegisterSubForm(made, id);
    return dynamic_cast<T*>(made);
}

}  // namespace CUI::View
