// What the last frame showed.
#include <gtest/gtest.h>

#include <fstream>

#include "engine/gfx/camera.h"
#include "engine/test/test_app.h"

namespace eng {

void TestApp::Png(const std::string& path) const {
    const std::string bytes = Screen::Capture()->EncodePng();
    std::ofstream(path, std::ios::binary).write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
}

Rgba TestApp::Pixel(int x, int y) const {
    const auto picture = Screen::Capture();
    // The failure doesn't end the test; it goes on with an empty colour.
    if (x < 0 || y < 0 || x >= picture->Width() || y >= picture->Height()) {
        ADD_FAILURE() << "there is no pixel " << x << ", " << y;
        return {};
    }
    // Rows are stored from the top down: at a height of 720, y = 0 reads row 719 and y = 719 reads
    // row 0.
    return picture->Pixels()[static_cast<size_t>((picture->Height() - 1 - y) * picture->Width() + x)];
}

}  // namespace eng
