// The certificate of a star video. It always names the player who looks at it.
#pragma once

#include "game/star_video/work_widgets.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class StarVideoCertificatePop final : public BasePop {
public:
    void SetData(const AVWorkPtr& curInfo);
    // From a link: the work's row, when it was made, and its name.
    void SetData(const std::string& cid, const std::string& timestamp, const std::string& name);

private:
    Widget<TextBase> m_Year{this, "TextYear"};
    Widget<TextBase> m_Number{this, "TextNum"};
    Widget<TextBase> m_Name{this, "TextName"};
    Widget<TextBase> m_Tags{this, "TextType"};
    Widget<TextBase> m_Company{this, "TextCompany"};
    Widget<TextBase> m_Author{this, "TextAuthor"};
    Widget<Image> m_Seal{this, "CompanySealImage"};
    Widget<TextBase> m_Time{this, "TextTime"};

    void ShowWork(int cid, const std::string& name);
};

}  // namespace CUI::View
