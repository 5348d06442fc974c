#pragma once

#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/cards/role_attr.h"
#include "ui/framework/names.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// An attribute that the fans give the team, at one level or at two.
class FansManagerBaiKeUIAttrItem final : public Component {
public:
    // A line for each of the first; without the second they have no arrow.
    static void Fill(Widget<ListPool>& lines, const std::vector<RoleAttr>& now, const std::vector<RoleAttr>& next);

    void SetData(const RoleAttr& attr1);
    void SetData(const RoleAttr& attr1, const RoleAttr& attr2);

private:
    Widget<Text> m_TxtAttrName{this, "TxtAttrName"};
    Widget<Text> m_TxtAttrNow{this, "TxtAttrNow"};
    Widget<Node> m_ImgArrow{this, "ImgArrow"};
    Widget<Text> m_TxtAttrNext{this, "TxtAttrNext"};
};

}  // namespace CUI::View
