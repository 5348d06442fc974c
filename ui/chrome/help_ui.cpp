/*
 * Fills a pop-up with a title and a text of help, and hands links clicked in the text to
 * AnalyticLinkHref.
 */
#include "ui/chrome/help_ui.h"

#include "config/config_service.h"
#include "core/texts.h"
#include "ui/framework/ui_ext.h"
#include "ui/texts/analytic_link_href.h"

ENG_CLASS(HelpUI, BasePop)

namespace CUI::View {

void HelpUI::InitUI() {
    BasePop::InitUI();
    m_ContentTxt->OnHrefClick.Add([](const std::string& link) { AnalyticLinkHref::Analytic(link, LinkFrom::System); });
}

void HelpUI::SetInfo(int detailId) {
    // An id without a row leaves the page as it is.
    if (const auto* row = ConfigService::Instance().HelpCfgList.GetOne(detailId)) SetInfo(row->Tittle, row->Content);
}

void HelpUI::SetInfo(const std::string& title, const std::string& content) {
    UiExt::SetTxt(m_TittleTxt.Get(), WithLineBreaks(title));
    UiExt::SetTxt(m_ContentTxt.Get(), WithLineBreaks(content));
}

}  // namespace CUI::View
