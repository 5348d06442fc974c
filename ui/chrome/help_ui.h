#pragma once

#include "ui/framework/base_pop.h"

namespace CUI::View {

// A page of help. Open it with MsgCenter::ShowHelp.
class HelpUI final : public BasePop {
public:
    void SetInfo(int detailId);  // a row of HelpCfg
    void SetInfo(const std::string& title, const std::string& content);

private:
    Widget<TextBase> m_TittleTxt{this, "Title"};
    Widget<TextBase> m_ContentTxt{this, "Content"};

    void Preprocessing() override;
};

}  // namespace CUI::View
