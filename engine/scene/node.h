// A scene object and its transform in one. The tree owns its nodes; whoever keeps one for later keeps a Ref.
//
// Positions are in the units of the parent, y upwards, angles in degrees. A node of a screen also has a rectangle: its
// place is then given by anchors in the parent's rectangle, and its local position is that of its pivot.
#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/math.h"
#include "engine/scene/component.h"

namespace eng {

class Node final : public Object {
public:
    // Active, at the origin, scale 1, layer 0. Without a parent it is a root of the present scene.
    static Node* Create(std::string name = "Node", Node* parent = nullptr);

    std::string name;
    std::string tag;
    int layer = 0;  // 0 to 31, of this node only

    // Tree. A node that was destroyed keeps its parent and children readable, but is found by nobody.
    Node* Parent() const { return m_Parent; }
    void SetParent(Node* parent, bool keepWorld = true);
    std::span<Node* const> Children() const { return m_Children; }
    int ChildCount() const { return static_cast<int>(m_Children.size()); }
    Node* Child(int index) const;  // none when there is no such child
    int Index() const;
    void SetIndex(int index);
    void ToFirst() { SetIndex(0); }
    void ToLast();
    bool IsBelow(const Node* ancestor) const;  // also true for the ancestor itself

    // By name or by path "A/B/C", inactive ones included; none when absent.
    Node* Find(std::string_view path) const;
    static Node* FindAnywhere(std::string_view nameOrPath);
    static Node* FindByTag(std::string_view tag);
    std::string Path() const;
    std::string Describe() const override { return Path(); }

    bool ActiveSelf() const { return m_ActiveSelf; }
    bool ActiveInTree() const { return m_ActiveInTree; }
    void SetActive(bool active);

    // The node survives scene changes.
    void Persist();

    // Components. T may be an interface; of several of one class, Get gives the first.
    template <class T>
    T* Add();
    Component* Add(const ClassInfo& type);
    template <class T>
    T* Get() const;
    template <class T>
    T* GetOrAdd();
    template <class T>
    T* InParents() const;  // the node itself first
    template <class T>
    std::vector<T*> Below(bool withInactive = false) const;  // depth first, the node before its children
    std::span<Component* const> Components() const { return m_Components; }

    // Transform.
    Vec3 LocalPosition() const { return m_Position; }
    void SetLocalPosition(Vec3 position);
    Quat LocalRotation() const { return m_Rotation; }
    void SetLocalRotation(Quat rotation);
    Vec3 LocalAngles() const { return m_Rotation.ToEuler(); }
    void SetLocalAngles(Vec3 degrees) { SetLocalRotation(Quat::FromEuler(degrees)); }
    Vec3 LocalScale() const { return m_Scale; }
    void SetLocalScale(Vec3 scale);
    void Rotate(Vec3 degrees);  // about its own axes

    const Affine& Matrix() const;  // from own units to the world
    Vec3 Position() const { return Matrix() * Vec3(); }
    void SetPosition(Vec3 position);
    Quat Rotation() const;
    void SetRotation(Quat rotation);
    Vec3 Angles() const { return Rotation().ToEuler(); }
    void SetAngles(Vec3 degrees) { SetRotation(Quat::FromEuler(degrees)); }
    Vec3 WorldScale() const;
    Vec3 ToWorld(Vec3 local) const { return Matrix() * local; }
    Vec3 ToLocal(Vec3 world) const;  // the origin under a scale of 0

    // Rectangle. The first call that sets one of these turns a plain node into a node of a screen.
    bool HasRect() const { return m_HasRect; }
    void MakeRect();
    Vec2 AnchorMin() const { return m_AnchorMin; }
    Vec2 AnchorMax() const { return m_AnchorMax; }
    void SetAnchors(Vec2 min, Vec2 max);  // keeps anchored position and size delta
    Vec2 Pivot() const { return m_Pivot; }
    void SetPivot(Vec2 pivot);
    Vec2 AnchoredPosition() const { return m_Anchored; }
    void SetAnchoredPosition(Vec2 position);
    Vec2 SizeDelta() const { return m_SizeDelta; }  // size beyond that of the anchors
    void SetSizeDelta(Vec2 delta);
    void SetOffsets(Vec2 min, Vec2 max);  // from the anchors to the lower left and the upper right corner
    float Width() const { return m_Size.x; }
    float Height() const { return m_Size.y; }
    Vec2 Size() const { return m_Size; }
    void SetWidth(float width);  // keeps the anchors
    void SetHeight(float height);
    void SetSize(Vec2 size);
    Rect LocalRect() const;                    // in own units; the pivot is the origin
    std::array<Vec3, 4> WorldCorners() const;  // lower left, upper left, upper right, lower right
    Vec3 WorldCenter() const { return ToWorld(Vec3(LocalRect().Center())); }

    // Set by components that arrange the children: changes below then mark the layout, see ui/layout.h.
    bool arrangesChildren = false;

private:
    friend class Assembly;
    friend class Component;
    friend class Copier;
    friend class World;

    Node() = default;
    ~Node() override;

    void CopyValuesOf(const Node& source);
    void Attach(Node* parent, int index);
    void Detach();
    void UpdateActivity();
    void MarkMatrix();
    Vec2 AnchorPoint() const;
    void UpdateRect();
    void ResizeTo(Vec2 size);

    Node* m_Parent = nullptr;
    std::vector<Node*> m_Children;
    std::vector<Component*> m_Components;
    bool m_ActiveSelf = true;
    bool m_ActiveInTree = false;
    bool m_Persistent = false;
    bool m_HasRect = false;
    mutable bool m_MatrixDirty = true;
    uint32_t m_Scene = 0;

    Vec3 m_Position;
    Quat m_Rotation;
    Vec3 m_Scale{1, 1, 1};
    mutable Affine m_Matrix;

    Vec2 m_AnchorMin{0.5f, 0.5f};
    Vec2 m_AnchorMax{0.5f, 0.5f};
    Vec2 m_Pivot{0.5f, 0.5f};
    Vec2 m_Anchored;
    Vec2 m_SizeDelta;
    Vec2 m_Size;
};

// References read as empty at once, hooks and memory follow at the end of the frame. Destroying twice does no harm.
void Destroy(Node* node);
void Destroy(Component* component);
template <class T>
void Destroy(const Ref<T>& object) {
    if (object) Destroy(object.Get());
}
// Runs the hooks inside the call; the memory still waits for the end of the frame.
void DestroyNow(Node* node);

// Deep copy of a live node with its components and the present values of their registered fields. References within the
// tree point into the copy; name and active flag are kept.
Node* Instantiate(const Node* source, Node* parent = nullptr, bool keepWorld = false);

template <class T>
T* Node::Add() {
    return static_cast<T*>(Add(ClassOf<T>()));
}

template <class T>
T* Node::Get() const {
    T* match = nullptr;
    for (Component* component : m_Components) {
        const detail::CastResult cast = detail::CastOf<T>(component);
        if (cast.exact) return detail::Shift<T>(component, cast.offset);
        if (!match && cast.offset != detail::CastResult::kNone) match = detail::Shift<T>(component, cast.offset);
    }
    return match;
}

template <class T>
T* Node::GetOrAdd() {
    T* present = Get<T>();
    return present ? present : Add<T>();
}

template <class T>
T* Node::InParents() const {
    for (const Node* at = this; at; at = at->m_Parent) {
        if (T* match = at->Get<T>()) return match;
    }
    return nullptr;
}

template <class T>
std::vector<T*> Node::Below(bool withInactive) const {
    std::vector<T*> found;
    auto collect = [&](auto& self, const Node* at) -> void {
        if (!withInactive && !at->m_ActiveInTree) return;
        for (Component* component : at->m_Components) {
            if (T* match = As<T>(component)) found.push_back(match);
        }
        for (const Node* child : at->m_Children)
            self(self, child);
    };
    collect(collect, this);
    return found;
}

}  // namespace eng
