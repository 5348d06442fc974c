#pragma once

namespace CUI::View {

// The logic that a large form keeps apart from its widgets.
class BasePresenter {
public:
    virtual ~BasePresenter() = default;

    void Init() {
        if (m_IsEventsInit) return;
        m_IsEventsInit = true;
        EventsBind();
        AddListeners();
    }
    virtual void Release() { RemoveListeners(); }

protected:
    virtual void EventsBind() {}
    virtual void AddListeners() {}
    virtual void RemoveListeners() {}

private:
    bool m_IsEventsInit = false;
};

}  // namespace CUI::View
