// The way that the player came: full-screen forms, each with the pop-ups that lay over it.
#pragma once

#include <string>
#include <vector>

#include "core/singleton_class.h"
#include "ui/framework/base_forms.h"

struct FormsTree {
    std::string TemplateName;
    CUI::View::UIType UIType = CUI::View::UIType::FullScreen;
    std::vector<FormsTree> Trees;  // its pop-ups, in the order in which they were opened
};

class UIStackMgr final : public SingletonClass<UIStackMgr> {
public:
    // A full-screen form that is on the way already moves to its end.
    void PushUI(FormsTree entry);

    // Back: leaves the last step and opens the one before it, or the main screen.
    void PopUIPrevious(UIType uiType);
    void PopUILastFullScreen();

    void RemoveLastOne(UIType uiType);
    void RemoveFromStack(std::string_view name);
    void Release() { m_ListUIStack.clear(); }
    void Print() const;
    const std::vector<FormsTree>& Entries() const { return m_ListUIStack; }

private:
    std::vector<FormsTree> m_ListUIStack;
};
