// What has happened in the guild, the newest first.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "proto/common_types.pb.h"
#include "ui/controls/custom_toggle.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/common_scroll_list.h"

namespace CUI::View {

// A cell of the scroll list. Its content is set through UpdateContent, which must overwrite both
// texts, since a cell can be given another event.
class GuildEventItem final : public VirtualCell<Velmark::GuildEventInfo, CellContext> {
    Widget<TextBase> m_TimeStamp{this, "TimeStamp"};
    Widget<TextBase> m_EventTxt{this, "EventTxt"};

    void UpdateContent(const Velmark::GuildEventInfo& info) override;
};

// Adds nothing to the base; it gives the list a concrete type that can be registered by name and
// found as a widget.
class GuildEventsScrollView final : public CommonScrollList<Velmark::GuildEventInfo> {};

// Holds no events itself: they are taken from the model anew at each refresh.
class GuildEventsUI final : public BasePop {
public:
    static void OpenUI();

private:
    Widget<CustomToggleGroup> m_Navs{this, "Navs"};  // a tab's id is the type that it shows
    Widget<GuildEventsScrollView> m_ScrollContent{this, "ScrollContent"};
    Widget<Node> m_NoEvents{this, "NoEvents"};

    void AddListeners() override;
    void InitUI() override;
    void AskServer() override;

    void OnSelectTab(CustomToggle* tab);
    void RefreshContent();

    // The type shown, 0 until a tab is selected.
    int m_curType = 0;
};

}  // namespace CUI::View
