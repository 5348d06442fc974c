// The pop-up of the day's business: daily tasks, rewards for being online, and signing in.
#pragma once

#include "game/shop/activity/activity_online_form.h"
#include "game/shop/activity/activity_seven_sign_form.h"
#include "game/shop/activity/daily_task_form.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class ActivityUI final : public BasePop {
public:
    // Static, so it outlives the pop-up and is shared by its instances. 0 is the daily tasks, 1
    // the online rewards, and other values lead to the sign-in page.
    static inline int LastToggleId = 0;

private:
    Widget<CustomToggleGroup> m_TabNav{this, "TabNav"};
    // Shown while the model's IsSevenSignOpen is 1, checked at each OnDisplay.
    Widget<CustomToggle> m_SignInTab{this, "tabToggle3"};
    Widget<DailyTaskForm> m_DailyTasks{this, "dailyTaskForm"};
    Widget<ActivityOnlineForm> m_Online{this, "activityOnlineForm"};
    Widget<ActivitySevenSignForm> m_SignIn{this, "activitySevenSignForm"};

    void InitUI() override;
    void OnDisplay() override;
    // Serves the daily tasks alone, and does nothing while that page is hidden.
    void AskServer() override;

    void OnTabSelected(CustomToggle* tab);
    void HideForms();
};

}  // namespace CUI::View
