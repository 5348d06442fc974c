/*
 * Keeps the list of cameras and the screen's size, and converts between world, screen and
 * viewport. The conversions all go through GetView, which works out the view afresh from the node,
 * the target and the camera's fields. ScreenToLocal builds on ScreenRay to find where a point of
 * the screen meets a node's plane.
 */
#include "engine/gfx/camera.h"

#include "engine/gfx/drawing.h"

ENG_ENUM(eng::ClearKind, "color", "depth", "nothing")
ENG_CLASS(eng::Camera, eng::Component, FIELD(orthographic), FIELD(halfHeight), FIELD(fieldOfView), FIELD(near),
          FIELD(far), FIELD(clear), FIELD(background), FIELD(layers), FIELD(depth))

namespace eng {
namespace {

int s_Width = 1280;
int s_Height = 720;

std::vector<Camera*>& Cameras() {
    static std::vector<Camera*> cameras;
    return cameras;
}

}  // namespace

int Screen::Width() {
    return s_Width;
}
int Screen::Height() {
    return s_Height;
}
void Screen::Resize(int width, int height) {
    // At least 1, so that nothing divides by a screen size of zero.
    s_Width = std::max(width, 1);
    s_Height = std::max(height, 1);
}
std::shared_ptr<Texture> Screen::Capture() {
    return CaptureScreen();
}

void Camera::OnCreate() {
    Cameras().push_back(this);
}

void Camera::OnDisable() {
    if (target && !target->Released() && !Destroyed()) KeepPicture(*this);
}

void Camera::OnDestroy() {
    std::erase(Cameras(), this);
}

// Sorted by depth, lowest first. The list is shared and refilled by every call, so a caller that
// keeps the reference sees it change.
const std::vector<Camera*>& Camera::All() {
    static std::vector<Camera*> active;  // keeps its memory from frame to frame
    active.clear();
    for (Camera* camera : Cameras()) {
        if (!camera->ActiveAndEnabled() || camera->Destroyed()) continue;
        const auto deeper = [](float depth, const Camera* other) { return depth < other->depth; };
        // upper_bound puts equals behind each other in order of creation: depths 0, 1, 0 give the
        // first, third and second camera.
        active.insert(std::upper_bound(active.begin(), active.end(), camera->depth, deeper), camera);
    }
    return active;
}

const Camera& Camera::Overlay() {
    static const Camera overlay;
    return overlay;
}

View Camera::GetView() const {
    const auto width = static_cast<float>(target ? target->Width() : Screen::Width());
    const auto height = static_cast<float>(target ? target->Height() : Screen::Height());
    View view;
    view.area = {viewport.x * width, viewport.y * height, viewport.width * width, viewport.height * height};
    if (!node) {
        // Without a node the camera stands unturned in the middle of the picture, at 640, 360 for
        // 1280x720, so the inverse is just the negated origin.
        view.camera.origin = {width / 2, height / 2};
        view.inverse.origin = -view.camera.origin;
        view.near = -1e6f;
        view.far = 1e6f;
        return view;
    }
    // The node's scale is left out and so doesn't zoom the view.
    view.camera = Affine::Trs(node->Position(), node->Rotation(), {1, 1, 1});
    view.inverse = view.camera.Inverse().value_or(Affine());
    view.orthographic = orthographic;
    // Pixels per unit, for a perspective camera at distance 1. An area 720 high gives 72 with a
    // halfHeight of 5, and about 624 with a fieldOfView of 60 degrees.
    view.scale = view.area.height / 2 / (orthographic ? halfHeight : std::tan(Radians(fieldOfView) / 2));
    view.near = near;
    view.far = far;
    return view;
}

Vec3 Camera::WorldToScreen(Vec3 world) const {
    return GetView().ToScreen(world);
}

Vec3 Camera::ScreenToWorld(Vec3 screen) const {
    return GetView().ToWorld(screen);
}

Vec3 Camera::WorldToViewport(Vec3 world) const {
    const View view = GetView();
    const Vec3 screen = view.ToScreen(world);
    return {(screen.x - view.area.x) / view.area.width, (screen.y - view.area.y) / view.area.height, screen.z};
}

Vec3 Camera::ViewportToWorld(Vec3 point) const {
    const View view = GetView();
    return view.ToWorld({view.area.x + point.x * view.area.width, view.area.y + point.y * view.area.height, point.z});
}

Ray Camera::ScreenRay(Vec2 screen) const {
    const View view = GetView();
    const Vec3 origin = view.ToWorld(Vec3(screen, view.near));
    // Two points at different depths give the direction, whichever projection the view has.
    return {origin, (view.ToWorld(Vec3(screen, view.near + 1)) - origin).Normalized()};
}

std::optional<Vec2> Camera::ScreenToLocal(const Node* rectangle, Vec2 screen) const {
    const Ray ray = ScreenRay(screen);
    const Affine& plane = rectangle->Matrix();
    const Vec3 normal = Cross(plane.x, plane.y).Normalized();
    const float slope = Dot(ray.direction, normal);
    if (std::abs(slope) < 1e-5f) return {};
    const float way = Dot(plane.origin - ray.origin, normal) / slope;
    // A perspective camera doesn't hit what lies behind the ray's start; orthographic views and
    // those without a node accept it.
    if (way < 0 && node && !orthographic) return {};
    // The unit normal replaces the node's z axis, so a node flattened in z can still be inverted.
    const auto inverse = Affine{plane.x, plane.y, normal, plane.origin}.Inverse();
    if (!inverse) return {};
    return (*inverse * (ray.origin + ray.direction * way)).Xy();
}

}  // namespace eng
