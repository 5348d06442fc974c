#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/framework/names.h"

namespace CUI::View {

// The player's level of popularity, in one or two pictures.
class PopularityDigits final : public Component {
public:
    void SetLevel();

private:
    Widget<Image> imgNum1{this, "imgNum1"};
    Widget<Image> imgNum2{this, "imgNum2"};
};

}  // namespace CUI::View
