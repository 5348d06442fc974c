// The rows of the upgrade screen that have to do with invitations: a kind to choose from, and a comment that they
// bring.
#pragma once

#include "game/items/item_toggle.h"
#include "game/star_video/star_video_long_press_interval_button.h"
#include "game/star_video/work_widgets.h"

namespace CUI::View {

// Each change of its choice is sent as StarVideo_InviteItemSelected, with the degree that it adds or takes.
class StarVideoInvitationItem final : public Component {
public:
    using Row = Velmark::Core::Model::AVWorksDiscConsumeCfg;

    void SetData(const Row& row);
    void SetSelectedNum(int count);  // at most as many as the player has
    void SetGlobalMaxFlag(bool isEnough) { globalMaxFlag = isEnough; }
    int GetSelectedNum() const { return m_SelectedNum; }
    int GetDiscussionAdditionNum() const { return m_Row ? m_SelectedNum * m_Row->AddDiscDegree : 0; }
    int GetItemID() const { return m_Row ? m_Row->ItemID : 0; }

private:
    Widget<ItemToggle> m_Item{this, "item"};
    Widget<TextBase> m_Kind{this, "Kind"};
    Widget<StarVideoLongPressIntervalButton> m_Add{this, "addButton"};
    Widget<StarVideoLongPressIntervalButton> m_Sub{this, "subButton"};
    Widget<TextBase> m_SelectedText{this, "selectedNumText"};
    Widget<TextBase> m_AdditionText{this, "discussionAdditionNumText"};
    Widget<Node> m_BottomPanel{this, "bottomPanel"};
    Widget<Node> m_AdditionIcon{this, "discussionAdditionIconPanel"};

    void RefreshSelectedNumAndAdditionNum();
    void OnAddButtonLongPressInterval();
    void OnSubButtonLongPressInterval();

    const Row* m_Row = nullptr;
    int m_SelectedNum = 0;
    bool globalMaxFlag = false;  // enough is chosen, here or of other kinds
};

struct DiscussExplanationItemModel {
    std::string fakeUsername;
    std::string fakeCommentContent;
    int64_t discussionAdditionNum = 0;
    RoleAttrList attrAdditionList;
};

class StarVideoDiscussionExplanationItem final : public Component, public IPoolItem<DiscussExplanationItemModel> {
public:
    void SetData(const DiscussExplanationItemModel& data);
    void BindData(const DiscussExplanationItemModel& data) override { SetData(data); }

private:
    Widget<TextBase> m_Username{this, "fakeUsernameText"};
    Widget<TextBase> m_Content{this, "fakeCommentContentText"};
    Widget<Node> m_AdditionPanel{this, "additionPanel"};
    Widget<TextBase> m_Addition{this, "discussionAdditionNumText"};
    WidgetList<Node> m_Gains{this, "attrAdditionPanelArr"};
    WidgetList<TextBase> m_GainNames{this, "attrAdditionLabelTextArr"};
    WidgetList<TextBase> m_GainValues{this, "attrAdditionNumTextArr"};
};

}  // namespace CUI::View
