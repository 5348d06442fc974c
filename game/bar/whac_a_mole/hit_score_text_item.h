#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/framework/names.h"

namespace CUI::View {

// What one hit was worth, where the hammer fell.
class HitScoreTextItem final : public Component {
public:
    void SetData(int num);
    void FloatFrom(Vec3 inWorld);

private:
    Widget<Image> m_AddOrSubImg{this, "addOrSubImg"};
    Widget<RichText> m_NumTMP{this, "numTMP"};
};

}  // namespace CUI::View
