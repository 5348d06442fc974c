#include "engine/gfx/camera.h"

namespace eng {
namespace {
int s_Width = 1280;
int s_Height = 720;
}  // namespace

int Screen::Width() {
    return s_Width;
}
int Screen::Height() {
    return s_Height;
}
void Screen::Resize(int width, int height) {
    s_Width = width;
    s_Height = height;
}

}  // namespace eng
