#pragma once

#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// Shows every part of the look in every state, for those who make forms. Opened by name only.
class GalleryUI final : public BaseFullScreen {};

}  // namespace CUI::View
