/*
 * Looks up widgets through an index that is built at the first search, and holds values by key in
 * one store that all behaviours share.
 */
#include "ui/framework/ui_base_behaviour.h"

#include "core/singleton_class.h"

ENG_CLASS(UIBaseBehaviour, BaseEventListener)

namespace CUI::View {
namespace {

struct CustomData : SingletonClass<CustomData> {
    std::map<std::string, Value> values;
};

}  // namespace

const WidgetData& UIBaseBehaviour::Widgets() {
    // After ReleaseWidgets the next search builds it anew from node.
    if (!m_Widget) m_Widget.emplace(node);
    return *m_Widget;
}

void UIBaseBehaviour::AddCustomData(const std::string& key, Value data) {
    // A value that waits under the same key is replaced.
    CustomData::Instance().values[key] = std::move(data);
}

Value UIBaseBehaviour::GetCustomData(const std::string& key) {
    // Extracting removes the entry, so a second call with this key gets an empty Value.
    const auto taken = CustomData::Instance().values.extract(key);
    return taken ? taken.mapped() : Value();
}

void UIBaseBehaviour::ReleaseCustomData() {
    CustomData::Instance().values.clear();
}

}  // namespace CUI::View
