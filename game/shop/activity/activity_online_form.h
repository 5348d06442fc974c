// The page of rewards for time spent online.
#pragma once

#include "core/timer_heap.h"
#include "game/shop/activity/calendar_leaf.h"
#include "proto/messages_fwd.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The reward, its claim button, the id and the paw come from CalendarLeafItem; this leaf adds a
// title, a time text and a timer.
class ActivityOnlineItem final : public CalendarLeafItem {
public:
    void SetData(const Velmark::OpenSvrOnlineStatus& reward);

private:
    Widget<TextBase> m_Title{this, "TittleTxt"};
    Widget<TextBase> m_Time{this, "TimeTxt"};

    void OnCreate() override;

    void CountDown();
    void StopCountDown();

    Timer m_Timer;
};

class ActivityOnlineForm final : public UIBaseBehaviour {
public:
    // ActivityUI calls this when the online tab is switched on, after the page's node is active.
    void SetInfo();

private:
    Widget<ListPool> m_OnlineListPool{this, "ItemListPool"};

    void AddListeners() override;
};

}  // namespace CUI::View
