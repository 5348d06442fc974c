// A card that could work on a gig, with its tags and what it adds to the rate.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/stages/gigs/icon_instance_model.h"
#include "ui/controls/scroll_rect_button.h"

class RoleBase;

namespace CUI::View {

class IconInstanceBuilderUIItem final : public ScrollRectButton {
public:
    void SetData(const RoleBase& card);
    void BindData(const Velmark::PlaceInfo& place);  // after the card
    using ScrollRectButton::BindData;

    void SetSelected(bool isSelected);
    void SetClick() { SetSelected(!m_IsSelected); }
    bool GetSelected() const { return m_IsSelected; }
    float GetRadio() const { return m_Bonus; }
    uint64_t GetRoleID() const { return m_Uuid; }

private:
    Widget<Node> m_Select{this, "imgSelect"};
    Widget<Image> m_Head{this, "header"};
    Widget<Node> m_Recommend{this, "recommend"};
    Widget<Text> m_Name{this, "txtName"};
    WidgetList<Image> m_TagLabels{this, "imgFlags"};
    WidgetList<Text> m_TagNames{this, "txtFlags"};
    Widget<Text> m_Rate{this, "txtRate"};

    uint64_t m_Uuid = 0;
    std::span<const int> m_Tags;
    float m_Bonus = 0;
    bool m_IsSelected = false;
};

}  // namespace CUI::View
