#pragma once

#include <memory>

namespace eng {
class Drawable;
class Material;
}  // namespace eng

// Shows pictures and texts without colours: what is still locked.
class UIGray {
public:
    static void SetUIGray(eng::Drawable* graphic);
    static void Recovery(eng::Drawable* graphic);
    static std::shared_ptr<eng::Material> GetGrayMat();  // one for all
};
