/*
 * Keeps the way back as a list of full-screen steps, each with its pop-ups. UIManager pushes a
 * step at each opening; going back drops the last one and opens what is then at the end, which
 * pushes it again.
 */
#include "ui/framework/ui_stack_mgr.h"

#include "core/log.h"
#include "ui/framework/ui_manager.h"

// A pop-up that opens anew must not come back over an earlier step, which it no longer shows.
void UIStackMgr::PushUI(FormsTree entry) {
    if (entry.UIType == UIType::FullScreen) {
        // With A, B, C on the way, pushing A gives B, C, A. The old step's pop-ups go with it.
        RemoveFromStack(entry.TemplateName);
        m_ListUIStack.push_back(std::move(entry));
    } else if (entry.UIType == UIType::Pop && !m_ListUIStack.empty()) {
        for (FormsTree& step : m_ListUIStack)
            std::erase_if(step.Trees, [&](const FormsTree& pop) { return pop.TemplateName == entry.TemplateName; });
        m_ListUIStack.back().Trees.push_back(std::move(entry));
    }
}

void UIStackMgr::PopUIPrevious(UIType uiType) {
    RemoveLastOne(uiType);
    PopUILastFullScreen();
}

void UIStackMgr::RemoveLastOne(UIType uiType) {
    if (m_ListUIStack.empty()) return;
    if (uiType == UIType::FullScreen) {
        // This also drops the pop-ups of that step, while a Pop takes just the last pop-up and
        // leaves the step.
        m_ListUIStack.pop_back();
    } else if (uiType == UIType::Pop && !m_ListUIStack.back().Trees.empty()) {
        m_ListUIStack.back().Trees.pop_back();
    }
}

// Opening puts every form on the way again.
void UIStackMgr::PopUILastFullScreen() {
    if (m_ListUIStack.empty()) return UIManager::OpenMainUI();
    // This has to be a copy: OpenUI pushes the form again, which removes the entry and its pop-ups
    // from the list. The loop then puts them back in their old order.
    const FormsTree last = m_ListUIStack.back();
    UIManager::Instance().OpenUI(last.TemplateName);
    for (const FormsTree& pop : last.Trees)
        UIManager::Instance().OpenUI(pop.TemplateName);
}

void UIStackMgr::RemoveFromStack(std::string_view name) {
    std::erase_if(m_ListUIStack, [&](const FormsTree& entry) { return entry.TemplateName == name; });
}

void UIStackMgr::Print() const {
    for (const FormsTree& entry : m_ListUIStack)
        Log::Error("~~~{0}", entry.TemplateName);
}
