#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_event_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// One change of the fans: why, by how many, and what that does for the team. It can't be closed in its first second.
class FansAddDelPop final : public BaseEventPop {
public:
    static void OpenQueued(const GEvent& event);
    void SetData(const Velmark::FansNote& note, int fans);  // how many there are since that change

private:
    Widget<Node> m_GuanZhu{this, "GuanZhu"};
    Widget<Node> m_Normal{this, "Normal"};
    Widget<Image> m_FollowerIcon{this, "guanzxhuImage"};
    Widget<Text> m_FollowerName{this, "guanzhuName"};
    Widget<Text> m_NormalState{this, "NormalState"};
    Widget<Text> m_NormalDesc{this, "NormalDesc"};
    Widget<Text> m_NormalFans{this, "NormalFans"};
    Widget<Image> m_NormalTittleImg{this, "NormalTittleImg"};
    Widget<Node> m_EffectNode{this, "EffectNode"};
    Widget<Text> m_TextRedFansTips{this, "TextRedFansTips"};
    Widget<Node> m_TextBlackFansTips{this, "TextBlackFansTips"};
    Widget<Node> m_ScrollGrids{this, "ScrollGrids"};
    Widget<ListPool> m_ItemsGrids{this, "ItemsGrids"};

    void OnClickCloseBtn(CustomButton* button) override;

    void ShowFollower(int id);
    void ShowReason(const Velmark::FansNote& note, std::string state);
    void ShowChanges(const Velmark::FansNote& note);
    void ShowLevel(int64_t fans, int64_t change);

    std::string m_Unlock;  // the delayed call
    int grow = 0;          // of the power, which is shown afterwards if the level has changed
    int curPow = 0;
    bool m_IsNewLevel = false;
};

}  // namespace CUI::View
