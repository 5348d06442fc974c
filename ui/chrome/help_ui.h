#pragma once

#include "ui/framework/base_pop.h"
#include "ui/texts/link_image_text.h"

namespace CUI::View {

// A page of help. Open it with MsgCenter::ShowHelp.
class HelpUI final : public BasePop {
public:
    void SetInfo(int detailId);  // a row of HelpCfg
    void SetInfo(const std::string& title, const std::string& content);

private:
    Widget<TextBase> m_TittleTxt{this, "Title"};
    Widget<LinkImageText> m_ContentTxt{this, "Content"};

    void InitUI() override;
};

}  // namespace CUI::View
