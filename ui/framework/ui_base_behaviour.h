#pragma once

#include <optional>

#include "engine/base/value.h"
#include "ui/framework/base_event_listener.h"
#include "ui/framework/widget_data.h"

namespace CUI::View {

class UIBaseBehaviour : public BaseEventListener {
public:
    // Anything below it by name; see WidgetData.
    Node* FindTransform(std::string_view name) { return Widgets().FindTransform(name); }
    template <class T>
    T* FindComponent(std::string_view name) {
        return Widgets().template FindComponent<T>(name);
    }
    template <class T>
    bool TryGetCompRef(std::string_view name, Ref<T>& component) {
        return Widgets().TryGetCompRef(name, component);
    }

    // Values left for a form that isn't open yet. They are taken once.
    static void AddCustomData(const std::string& key, Value data);
    static Value GetCustomData(const std::string& key);
    static void ReleaseCustomData();

protected:
    void ReleaseWidgets() { m_Widget.reset(); }

private:
    const WidgetData& Widgets();

    std::optional<WidgetData> m_Widget;
};

}  // namespace CUI::View
