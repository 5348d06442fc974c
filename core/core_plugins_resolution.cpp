// How many pixels CorePlugins lets the game draw.
#include <cmath>

#include "core/core_plugins.h"
#include "core/log.h"
#include "engine/gfx/camera.h"
#include "engine/host/device.h"

// Turns a quality level into a height in pixels and resizes the screen to it. SetResolutionLv gets
// the height from HeightOf and passes it to SetResolution, which caps it at the height the screen
// had at the start and derives the width from the starting shape. On phones levels 0 and 1 mean
// 480 and 720; elsewhere they mean 1080 like the rest. The default sizes must be filled in first,
// because the width is divided by one of them.
static int HeightOf(int level, int screenHeight) {
    const std::string& platform = eng::Device::Instance().platform;
    const bool isPhone = platform == "Android" || platform == "iOS";
    if (isPhone && level == 0) return 480;
    if (isPhone && level == 1) return 720;
    return platform == "iOS" && level == 3 ? screenHeight : 1080;
}

void CorePlugins::SetResolutionLv(int level) {
    m_ResolutionLv = level;
    Log::Info("resolution set to Lv.{0}", level);
    SetResolution(HeightOf(level, defaultHeight));
}

void CorePlugins::SetResolution(int height) {
    Log::Info("原始分辨率: {0}×{1}", defaultWidth, defaultHeight);
    Log::Info("当前分辨率: {0}×{1}", eng::Screen::Width(), eng::Screen::Height());
    int width = defaultWidth;
    if (defaultHeight < height) {
        Log::Info("因默认分辨率小于限制值 {0}p ，修正为默认分辨率。", height);
        height = defaultHeight;
    } else {
        // A screen of 2400×1080 set to 720 gets 720 * 2400 / 1080 = 1600 as its width. Set to 480
        // it comes to 1066.67, which is rounded up to 1067.
        const auto part = static_cast<float>(height) * static_cast<float>(defaultWidth);
        width = static_cast<int>(std::ceil(part / static_cast<float>(defaultHeight)));
    }
    // Compared after the cap, so two requests above the screen's height count as the same one and
    // resize only once.
    if (height == m_LastH) return;
    m_LastH = height;
    Log::Info("分辨率调整为: {0}×{1}", width, height);
    eng::Screen::Resize(width, height);
}

void CorePlugins::DelayToSetResolustion() {
    // Sets delayH to 0 while reading it, so a stored height is applied once and a second call does
    // nothing.
    if (delayH > 0) SetResolution(std::exchange(delayH, 0));
}
