// The page on which the player signs in for seven days, and makes up for those that were missed.
#pragma once

#include "engine/ui/group.h"
#include "game/shop/activity/calendar_leaf.h"
#include "proto/messages_fwd.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

class ActivitySevenSignItem final : public CalendarLeafItem {
public:
    void SetData(const Velmark::OpenSvrSevenSignStatus& day);

private:
    Widget<CustomButton> m_ReGetBtn{this, "ReGetBtn"};

    void OnCreate() override;

    void OnReGetBtn();
};

class ActivitySevenSignForm final : public UIBaseBehaviour {
public:
    void SetInfo();

private:
    WidgetList<ActivitySevenSignItem> m_SevenSignItems{this, "Day"};

    void AddListeners() override;
};

}  // namespace CUI::View
