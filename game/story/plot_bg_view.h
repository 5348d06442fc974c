// The place in which a story plays.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/framework/names.h"

namespace CUI::View {

class PlotBgView final : public Component {
public:
    // The number of a picture; "-1" is black, with "-2" the screen behind shows, and nothing keeps what is there.
    void SetBg(const std::string& resId);
    void Prepare(const std::string& resId);  // it comes next
    void Clear();

private:
    Widget<RawImage> m_BackBg{this, "BackBg"};
    Widget<RawImage> m_baseBg{this, "ForwardBg"};

    void ShowPlain(const Color& color);
    void LoadLate(const std::string& resId);

    std::string lastbgName;
};

}  // namespace CUI::View
