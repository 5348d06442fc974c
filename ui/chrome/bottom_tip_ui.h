#pragma once

#include "engine/text/text.h"
#include "ui/chrome/shared_part.h"

namespace CUI::View {

// A remark at the lower edge of the screen:
//
//     BottomTipUI::Instance()->OpenBottomTipUI("在商店星光小铺中可以获取各类型作品");
//     BottomTipUI::Instance()->Show(false);
class BottomTipUI final : public SharedPart {
public:
    static BottomTipUI* Instance();

    void OpenBottomTipUI(const std::string& textStr, float fromMiddle = 0);  // to the right
    void SetText(const std::string& textStr) { m_TipText->SetText(textStr); }

private:
    Widget<Node> m_Bar{this, "Bar"};
    Widget<TextBase> m_TipText{this, "TipText"};
};

}  // namespace CUI::View
