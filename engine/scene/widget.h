// Nodes and components that a component uses by name. They bind themselves before OnCreate to the node of that name
// below the component's own, inactive ones included; of several, to the nearest in the tree.
//
//     Widget<Button>    m_Confirm{this, "ConfirmBtn"};
//     Widget<Node>      m_Hint{this, "Hint", kOptional};
//     WidgetList<Image> m_Stars{this, "Star"};  // Star0, Star1 … or Star1, Star2 …
#pragma once

#include <string_view>

#include "engine/scene/node.h"

namespace eng {

enum WidgetNeed { kRequired, kOptional };

class WidgetBase {
public:
    WidgetBase(const WidgetBase&) = delete;
    WidgetBase& operator=(const WidgetBase&) = delete;

    const char* Name() const { return m_Name; }
    bool Bound() const { return !m_Targets.empty(); }
    bool Optional() const { return m_Need == kOptional; }
    WidgetBase* Next() const { return m_Next; }

    // Templates point a widget at another node than the one of its name.
    void PointAt(Node* target);
    Node* PointedAt() const { return m_Pointed.Last(); }

    // The names by which it found its nodes.
    std::vector<std::string> FoundNames() const;

    // All widgets of a component. Binding logs the names of the required ones that found nothing, Missing only gives
    // them.
    static WidgetBase* Of(const Component* component) { return component->m_Widgets; }
    static void BindAll(Component* component);
    static std::string Missing(Component* component);

protected:
    WidgetBase(Component* owner, const char* name, WidgetNeed need, bool list);
    ~WidgetBase() = default;

    // The wanted object on that node, none when it has none.
    virtual Object* Match(Node* node) const = 0;

    Object* Target(size_t index) const;
    size_t Count() const;
    [[noreturn]] void RaiseUnbound() const;

private:
    void Bind();
    Node* Search(std::string_view name) const;

    Component* m_Owner;
    const char* m_Name;
    WidgetBase* m_Next;
    WidgetNeed m_Need;
    bool m_IsList;
    Ref<Node> m_Pointed;
    std::vector<Ref<Object>> m_Targets;
};

template <class T>
class Widget final : public WidgetBase {
public:
    Widget(Component* owner, const char* name, WidgetNeed need = kRequired) : WidgetBase(owner, name, need, false) {}

    // None when unbound or destroyed; the arrow works until the end of the frame, as with a Ref.
    explicit operator bool() const { return Get() != nullptr; }
    T* Get() const {
        Object* target = Count() ? Target(0) : nullptr;
        return target && !target->Destroyed() ? Cast(target) : nullptr;
    }
    T* operator->() const {
        Object* target = Count() ? Target(0) : nullptr;
        if (!target) RaiseUnbound();
        return Cast(target);
    }
    T& operator*() const { return *operator->(); }
    template <class U>
    requires std::is_convertible_v<T*, U*>
    operator Ref<U>() const { return Ref<U>(Get()); }

private:
    static T* Cast(Object* object) {
        if constexpr (std::is_base_of_v<Object, T>) {
            return static_cast<T*>(object);
        } else {
            return dynamic_cast<T*>(object);
        }
    }
    Object* Match(Node* node) const override {
        if constexpr (std::is_same_v<T, Node>) {
            return node;
        } else {
            return dynamic_cast<Object*>(node->Get<T>());
        }
    }
};

template <class T>
class WidgetList final : public WidgetBase {
public:
    WidgetList(Component* owner, const char* name, WidgetNeed need = kRequired) : WidgetBase(owner, name, need, true) {}

    size_t Size() const { return Count(); }
    T* operator[](size_t index) const {
        Object* target = index < Count() ? Target(index) : nullptr;
        if (!target) RaiseUnbound();
        if constexpr (std::is_base_of_v<Object, T>) {
            return static_cast<T*>(target);
        } else {
            return dynamic_cast<T*>(target);
        }
    }

private:
    Object* Match(Node* node) const override {
        if constexpr (std::is_same_v<T, Node>) {
            return node;
        } else {
            return dynamic_cast<Object*>(node->Get<T>());
        }
    }
};

}  // namespace eng
