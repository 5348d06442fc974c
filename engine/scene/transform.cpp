// Places in space: local values, the cached world transform, and the rectangle with its anchors.
#include <algorithm>

#include "engine/base/log.h"
#include "engine/scene/node.h"
#include "engine/scene/world.h"
#include "engine/ui/layout_mark.h"

namespace eng {
namespace {

// Values that a scale of 0 makes impossible to compute keep what they are.
float DivideOr(float value, float by, float otherwise) {
    return by != 0 ? value / by : otherwise;
}

}  // namespace

// The early return relies on no clean node lying below a marked one. Matrix() keeps that true by
// computing the parents before it clears its own mark.
void Node::MarkMatrix() {
    if (m_MatrixDirty) return;  // then everything below is marked too
    m_MatrixDirty = true;
    for (Node* child : m_Children)
        child->MarkMatrix();
}

const Affine& Node::Matrix() const {
    if (m_MatrixDirty) {
        const Affine local = Affine::Trs(m_Position, m_Rotation, m_Scale);
        m_Matrix = m_Parent ? m_Parent->Matrix() * local : local;
        m_MatrixDirty = false;
    }
    return m_Matrix;
}

void Node::SetLocalPosition(Vec3 position) {
    if (position == m_Position) return;
    m_Position = position;
    // Worked back from the position, or the next UpdateRect would return the node to its old
    // place. With the anchor point at (100, 50), position (90, 40) gives (-10, -10).
    if (m_HasRect) m_Anchored = position.Xy() - AnchorPoint();
    MarkMatrix();
}

void Node::SetLocalRotation(Quat rotation) {
    if (rotation == m_Rotation) return;
    m_Rotation = rotation;
    MarkMatrix();
}

void Node::SetLocalScale(Vec3 scale) {
    if (scale == m_Scale) return;
    m_Scale = scale;
    MarkMatrix();
}

void Node::Rotate(Vec3 degrees) {
    SetLocalRotation(m_Rotation * Quat::FromEuler(degrees));
}

void Node::SetPosition(Vec3 position) {
    if (!m_Parent) return SetLocalPosition(position);
    // A parent flattened by a scale of 0 has no inverse; the node then stays where it is.
    if (const auto inverse = m_Parent->Matrix().Inverse()) SetLocalPosition(*inverse * position);
}

Quat Node::Rotation() const {
    return m_Parent ? m_Parent->Rotation() * m_Rotation : m_Rotation;
}

void Node::SetRotation(Quat rotation) {
    SetLocalRotation(m_Parent ? m_Parent->Rotation().Inverse() * rotation : rotation);
}

// Multiplies axis by axis and leaves rotation out, so it is exact only while no turned node lies
// below an uneven scale.
Vec3 Node::WorldScale() const {
    return m_Parent ? m_Parent->WorldScale() * m_Scale : m_Scale;
}

Vec3 Node::ToLocal(Vec3 world) const {
    const auto inverse = Matrix().Inverse();
    return inverse ? *inverse * world : Vec3();
}

void Node::MakeRect() {
    if (m_HasRect) return;
    m_HasRect = true;
    m_Anchored = m_Position.Xy() - AnchorPoint();
    UpdateRect();
}

// The point in the parent's units that the anchored position counts from.
Vec2 Node::AnchorPoint() const {
    if (!m_Parent || !m_Parent->m_HasRect) return {};
    const Rect area = m_Parent->LocalRect();
    // For a 200 x 100 parent with pivot (0.5, 0.5) the area starts at (-100, -50). Anchors (0, 0)
    // to (1, 0) and an own pivot of (0.5, 0.5) give the fraction (0.5, 0), so the point is (0,
    // -50).
    return Vec2{area.x, area.y} + area.Size() * (m_AnchorMin + (m_AnchorMax - m_AnchorMin) * m_Pivot);
}

void Node::UpdateRect() {
    const Vec2 area = m_Parent ? m_Parent->m_Size : Vec2{};
    const Vec2 place = AnchorPoint() + m_Anchored;
    if (place != m_Position.Xy()) {
        m_Position.x = place.x;
        m_Position.y = place.y;
        MarkMatrix();
    }
    ResizeTo(area * (m_AnchorMax - m_AnchorMin) + m_SizeDelta);
}

static void TellOfRect(const Node& node) {
    for (Component* component : node.Components()) {
        // A component not created yet gets no call, so it must read the size itself when created.
        if (component->Class().hooks & kHookRect && component->Created()) {
            Guard(component, "OnRect", [&] { component->OnRect(); });
        }
    }
}

void Node::ResizeTo(Vec2 size) {
    if (size == m_Size) return;
    m_Size = size;
    // m_Size has to be new by now, since the children compute from it. They hear of their change
    // before this node does.
    for (Node* child : m_Children) {
        if (child->m_HasRect) child->UpdateRect();
    }
    if (arrangesChildren) MarkLayout(this);
    if (m_Parent && m_Parent->arrangesChildren) MarkLayout(m_Parent);
    TellOfRect(*this);
}

void Node::SetAnchors(Vec2 min, Vec2 max) {
    MakeRect();
    m_AnchorMin = min;
    m_AnchorMax = max;
    UpdateRect();
}

void Node::SetPivot(Vec2 pivot) {
    MakeRect();
    if (pivot == m_Pivot) return;
    m_Pivot = pivot;
    UpdateRect();
    // The size is the same, so ResizeTo has stopped early, yet the local rectangle has moved: at
    // width 200, pivot 0.5 to 0 takes the left edge from -100 to 0. Children and hooks are
    // therefore served here.
    for (Node* child : m_Children) {
        if (child->m_HasRect) child->UpdateRect();
    }
    TellOfRect(*this);
}

void Node::SetAnchoredPosition(Vec2 position) {
    MakeRect();
    m_Anchored = position;
    UpdateRect();
}

void Node::SetSizeDelta(Vec2 delta) {
    MakeRect();
    m_SizeDelta = delta;
    UpdateRect();
}

void Node::SetOffsets(Vec2 min, Vec2 max) {
    MakeRect();
    m_SizeDelta = max - min;
    // With offsets 10 and -10 the delta is -20, and at pivot 0.5 the anchored position is 10 - 10
    // = 0.
    m_Anchored = min + m_SizeDelta * m_Pivot;
    UpdateRect();
}

void Node::SetWidth(float width) {
    SetSize({width, m_Size.y});
}

void Node::SetHeight(float height) {
    SetSize({m_Size.x, height});
}

void Node::SetSize(Vec2 size) {
    const Vec2 area = m_Parent ? m_Parent->m_Size : Vec2{};
    // Solves the sum in UpdateRect for the delta. In a parent 800 wide, anchors 0.25 to 0.75 span
    // 400, so a width of 500 needs a delta of 100.
    SetSizeDelta(size - area * (m_AnchorMax - m_AnchorMin));
}

Rect Node::LocalRect() const {
    return {-m_Pivot.x * m_Size.x, -m_Pivot.y * m_Size.y, m_Size.x, m_Size.y};
}

std::array<Vec3, 4> Node::WorldCorners() const {
    const Rect area = LocalRect();
    const Affine& world = Matrix();
    return {world * Vec3(area.x, area.y), world * Vec3(area.x, area.Top()), world * Vec3(area.Right(), area.Top()),
            world * Vec3(area.Right(), area.y)};
}

void Node::SetParent(Node* parent, bool keepWorld) {
    if (parent == m_Parent || Destroyed()) return;
    if (parent && parent->Destroyed()) return Destroy(this);  // it would be freed with that one, unknown to the steps
    if (parent && parent->IsBelow(this)) return LogError("{} can't be put below itself", Path());
    // Read before Detach, as all three depend on the old parents.
    const Vec3 position = Position();
    const Quat rotation = Rotation();
    const Vec3 scale = WorldScale();

    Detach();
    Attach(parent, -1);
    if (keepWorld) {
        SetPosition(position);
        SetRotation(rotation);
        const Vec3 above = parent ? parent->WorldScale() : Vec3(1, 1, 1);
        SetLocalScale({DivideOr(scale.x, above.x, m_Scale.x), DivideOr(scale.y, above.y, m_Scale.y),
                       DivideOr(scale.z, above.z, m_Scale.z)});
    }
    // Comes last, so the hooks it runs find the node in its new place.
    UpdateActivity();
}

}  // namespace eng
