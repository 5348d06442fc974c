// How the last contest ended: its matches, and who was promoted.
#pragma once

#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// One match, with the widgets ending in 1 for player1 and those ending in 2 for player2. On a bye
// the right side is swapped for a text.
class GradeSignResultMailItem final : public UIBaseBehaviour {
public:
    void SetData(const Velmark::GradeMatchInfo& match);

private:
    Widget<Node> m_RoleRight{this, "Right"};
    Widget<Node> m_EmptyRight{this, "EmptyTxtRight"};
    Widget<Text> m_NumTxt{this, "NumTxt"};
    Widget<Text> m_NameTxt1{this, "NameTxt1"};
    Widget<Text> m_PowerTxt1{this, "PowerTxt1"};
    Widget<Text> m_NameTxt2{this, "NameTxt2"};
    Widget<Text> m_PowerTxt2{this, "PowerTxt2"};
    Widget<Image> m_ResultImg1{this, "ResultImg1"};
    Widget<Image> m_ResultImg2{this, "ResultImg2"};
};

class GradeSignResultMailPop final : public BasePop {
public:
    // The only public way in: the pop shows what GradeModel holds at the time of the call, so the
    // result has to be stored there first.
    void GradeMailResultUpdate();

private:
    Widget<Text> m_GradeNameTxt{this, "GradeNameTxt"};
    Widget<Text> m_PromoteNamesTxt{this, "PromoteNamesTxt"};
    Widget<Image> m_ResultImg{this, "resultImg"};
    Widget<Image> m_GradeCupImg{this, "gradeCupImg"};
    Widget<Node> m_EmptyImg{this, "emptyImg"};
    // Its items must carry a GradeSignResultMailItem, which SetMatchInfo fetches by index.
    Widget<ListPool> m_ItemListPool{this, "ItemListPool"};

    void SetTittleInfo();
    void SetMatchInfo();
    void SetPromoteInfo();
};

}  // namespace CUI::View
