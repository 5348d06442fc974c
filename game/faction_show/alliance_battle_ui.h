// The studio of the contest, with the ranking and the live battles as its pages.
#pragma once

#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"
#include "game/faction_show/page_match_vote.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

class AllianceBattleUI final : public BaseFullScreen {
public:
    static void OpenUI();

private:
    // The values serve both as toggle ids and as the ids the pages are registered under, so the
    // two have to stay the same.
    enum Tab { kVoteTab, kLiveTab };

    // Held by its own type, since OpenUI calls a method that only this page has.
    Widget<Page_MatchVote> m_Page_MatchVote{this, "Page_MatchVote"};
    Widget<SubBaseForms> m_Page_MatchLive{this, "Page_MatchLive"};
    Widget<CustomToggleGroup> m_NavTabs{this, "NavTabs"};
    // The same node as m_NavTabs, reached through another component to fade it and to stop its
    // touches.
    Widget<Group> m_NavGroup{this, "NavTabs"};
    Widget<Text> m_DateTxt{this, "DateTxt"};
    Widget<Image> m_Title{this, "Title"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnHide() override;

    void ShowPhase();
    void OnSelectTab(CustomToggle* tab);
    void OnPartChange();

    Timer m_Timer;  // asks for the ranking
    // Outlives a hide, so ShowPhase can return to it.
    int tabId = kVoteTab;
};

}  // namespace CUI::View
