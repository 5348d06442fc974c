#pragma once

#include "ui/framework/tips_base.h"

namespace CUI::View {

// A text beside the thing that it explains. A tap anywhere closes it.
class TextTips final : public TipsBase {
public:
    static inline Ref<TextTips> Instance;  // the last one

    static void OpenTips(const Node* anpos, const Camera* cam, const std::string& content);
    void SetUI(const std::string& content) { m_Content->SetText(content); }
    Node* PivotNode() override { return m_Bg.Get(); }

private:
    Widget<Node> m_Bg{this, "Bg"};
    Widget<TextBase> m_Content{this, "Content"};

    void InitUI() override;
};

}  // namespace CUI::View
