/*
 * Fits picture sizes to the shape of the screen and converts places between the interface and the
 * world. The size methods rest on GetRealUISize, which stretches a base size, and read the screen
 * anew on each call. Render textures live in a pointer that the caller owns: creating fills it
 * only while it is empty, and destroying empties it again.
 */
#include "ui/framework/ui_utils.h"

#include "engine/gfx/drawable.h"
#include "engine/gfx/material.h"

namespace {

// Rounded up, without the errors of fractions.
int Part(int value, int numerator, int denominator) {
    // Holds for values that aren't negative. On a 1366 x 768 screen, 720 * 1366 / 768 is 1280.6
    // and becomes 1281.
    return (value * numerator + denominator - 1) / denominator;
}

}  // namespace

UIUtils::Size UIUtils::GetRealUISize(Size size) {
    const int width = eng::Screen::Width();
    const int height = eng::Screen::Height();
    // Multiplying crosswise compares the two shapes without dividing. On 2400 x 1080, 1280 * 1080
    // is less than 2400 * 720, so the width grows to 1600 and the height stays 720.
    if (size.width * height < width * size.height)
        size.width = Part(size.height, width, height);
    else if (size.width * height > width * size.height)
        size.height = Part(size.width, height, width);
    return size;
}

UIUtils::Size UIUtils::GetRealScreenSize() {
    return GetRealUISize({UI_SIZE_WIDTH, UI_SIZE_HEIGHT});
}

eng::Vec2 UIUtils::GetRealScreenScale() {
    const Size size = GetRealScreenSize();
    return {static_cast<float>(size.width) / UI_SIZE_WIDTH, static_cast<float>(size.height) / UI_SIZE_HEIGHT};
}

UIUtils::Size UIUtils::GetScaleScreenSize(bool isHd) {
    const Size base = isHd ? Size{HD_SIZE_WIDTH, HD_SIZE_HEIGHT} : Size{UI_SIZE_WIDTH, UI_SIZE_HEIGHT};
    Size size = GetRealUISize(base);
    // The side that grew pulls the other one along, back to the shape of the base: 1600 x 720
    // becomes 1600 x 900. Both bases are 16:9, so the UI constants serve for HD, too.
    if (size.width > base.width)
        size.height = Part(size.width, UI_SIZE_HEIGHT, UI_SIZE_WIDTH);
    else if (size.height > base.height)
        size.width = Part(size.height, UI_SIZE_WIDTH, UI_SIZE_HEIGHT);
    return size;
}

eng::Vec3 UIUtils::UIPointToWorldPoint(const eng::Camera& uicam, const eng::Camera& worldcam, eng::Vec3 pos,
                                       eng::Vec3 offset) {
    // The viewport is what both cameras share; the offset is added afterwards, in units of the
    // world.
    return worldcam.ViewportToWorld(uicam.WorldToViewport(pos)) + offset;
}

void UIUtils::UIScreenToWorld(eng::Vec3& vec) {
    // One factor does for both axes, as the real size has the screen's shape. With 720 units on
    // 1080 pixels, 300 pixels become 200 units.
    const float scale = static_cast<float>(GetRealScreenSizeHeight()) / static_cast<float>(eng::Screen::Height());
    vec.x *= scale;
    vec.y *= scale;
}

void UIUtils::CreateRenderTexture(std::shared_ptr<eng::RenderTexture>& rt, const std::string& name) {
    SafeCreateRenderTexture(rt, name, GetRealScreenSize());
}

void UIUtils::SafeCreateRenderTexture(std::shared_ptr<eng::RenderTexture>& rt, const std::string& name, Size size) {
    // A texture that is there stays even if another size is asked for; destroy it first to change
    // the size.
    if (rt) return;
    rt = std::make_shared<eng::RenderTexture>(size.width, size.height);
    rt->name = name;
}

void UIUtils::SafeDestroyRenderTexture(std::shared_ptr<eng::RenderTexture>& rt) {
    if (rt) rt->Release();
    rt = nullptr;
}

void UIUtils::SetPropertyBlock(eng::Drawable* renderer, const Color& color, const std::string& prop) {
    if (!renderer) return;
    if (prop.empty() || prop == "_Color") return renderer->SetColor(color);
    renderer->OwnMaterial().SetColor(prop, color);
}
