// Sizes of pictures that cameras draw for the interface, and the colours that code sets.
#pragma once

#include <memory>
#include <string>

#include "engine/gfx/camera.h"

namespace eng {
class Drawable;
}

class UIUtils {
public:
    using Color = eng::Color;
    static constexpr Color _486C98 = Color::FromBytes(72, 109, 152);  // around a power that grew
    static constexpr Color _8B086B = Color::FromBytes(139, 8, 107);   // and one that shrank
    static constexpr Color COLOR_BG_1 = Color::FromBytes(255, 255, 255, 25);
    static constexpr Color COLOR_BG_2 = Color::FromBytes(255, 255, 255, 1);    // behind a face picture in the chat
    static constexpr Color COLOR_BG_3 = Color::FromBytes(255, 255, 255, 255);  // behind a text there
    static constexpr Color tabNormalColor = Color::FromBytes(180, 144, 180);
    static constexpr Color tabSelectedColor = Color::FromBytes(255, 255, 255);
    static constexpr float UI_CAMERA_CLIP = 2000;
    static constexpr int UI_SIZE_WIDTH = 1280, UI_SIZE_HEIGHT = 720;
    static constexpr int HD_SIZE_WIDTH = 1920, HD_SIZE_HEIGHT = 1080;

    struct Size {
        int width, height;
        friend bool operator==(const Size&, const Size&) = default;
    };

    // At least 1280 x 720, in the shape of the screen.
    static Size GetRealScreenSize();
    static int GetRealScreenSizeHeight() { return GetRealScreenSize().height; }
    static eng::Vec2 GetRealScreenScale();  // the same as parts of 1280 x 720

    // At least 1280 x 720 or 1920 x 1080, in the shape of the latter.
    static Size GetScaleScreenSize(bool isHd);

    // Grows one side until the size has the shape of the screen.
    static Size GetRealUISize(Size size);

    // The place in the world that a camera shows where the interface shows pos.
    static eng::Vec3 UIPointToWorldPoint(const eng::Camera& uicam, const eng::Camera& worldcam, eng::Vec3 pos,
                                         eng::Vec3 offset);
    static void UIScreenToWorld(eng::Vec3& vec);  // from pixels to units

    // Only when there is none yet. The first one takes the size of GetRealScreenSize.
    static void CreateRenderTexture(std::shared_ptr<eng::RenderTexture>& rt, const std::string& name);
    static void SafeCreateRenderTexture(std::shared_ptr<eng::RenderTexture>& rt, const std::string& name, Size size);
    static void SafeDestroyRenderTexture(std::shared_ptr<eng::RenderTexture>& rt);

    static void SetPropertyBlock(eng::Drawable* renderer, const Color& color, const std::string& prop = "");
};
