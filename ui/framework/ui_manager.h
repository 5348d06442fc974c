// Opens, finds and ends forms. See base_forms.h for how a form is written.
//
//     UIManager::Instance().OpenUI<ShopUI>();
//     if (auto* pop = UIManager::Instance().OpenUI<ItemDetailUI>()) pop->SetUI(item);
#pragma once

#include "core/singleton_class.h"
#include "ui/framework/base_forms.h"

class UIManager final : public SingletonClass<UIManager> {
public:
    // Shows it, made anew or as it was left. None when there is no such form; the log says why. Only a class with
    // several templates needs the name of one.
    template <class T>
    T* OpenUI(const std::string& name = eng::ClassOf<T>().name) {
        return dynamic_cast<T*>(OpenUI(name));
    }
    BaseForms* OpenUI(const std::string& name);

    // The same for links: also chooses a tab. The callback runs before that.
    template <class T = BaseForms>
    T* GotoUI(const std::string& name, int tabId, const eng::Callback<T*>& opened = {});

    static void OpenMainUI();  // the way back begins there

    BaseForms* GetUIIfExist(std::string_view name);
    bool IsUIShow(std::string_view name);
    void MapOpenList(const eng::Callback<BaseForms*>& call);  // all visible ones, the last opened first

    // Destroys it without its own farewell; see BaseForms::ReleaseSelf.
    void ReleaseUI(std::string_view name);
    void ReleaseAllExcept();  // all but the begin screen
    void ReleaseAllHideUI();

    // Makes a part of a form from its template, hidden. Shared ones (isPush) are made once.
    SubBaseForms* AddFormsTo(const std::string& name, eng::Node* parent, bool isPush);
    template <class T>
    T* AddFormsTo(const std::string& name, eng::Node* parent, bool isPush);
    SubBaseForms* GetSubFormUI(std::string_view name);

    // A step on the way back to a form that isn't opened now.
    void PushUI(UIType uiType, const std::string& name);

    void PrintVisible();

private:
    friend class SingletonClass<UIManager>;
    UIManager();

    BaseForms* LoadUI(const std::string& name);
    void CheckOpenList(const BaseForms& opened);
    void OnFormsOpen(const GEvent& event);

    std::vector<eng::Ref<BaseForms>> m_ListBaseUI;  // all loaded ones, the last opened at the end
    std::vector<eng::Ref<SubBaseForms>> m_SubBaseFormList;
};

template <class T>
T* UIManager::GotoUI(const std::string& name, int tabId, const eng::Callback<T*>& opened) {
    T* form = OpenUI<T>(name);
    if (!form) return nullptr;
    opened(form);
    form->SetTabOn(tabId);
    return form;
}

template <class T>
T* UIManager::AddFormsTo(const std::string& name, eng::Node* parent, bool isPush) {
    return dynamic_cast<T*>(AddFormsTo(name, parent, isPush));
}
