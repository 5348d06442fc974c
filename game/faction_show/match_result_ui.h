// Announces the winner of the knockout with both finalists, or the band that the final has formed.
#pragma once

#include <string>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_event_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// One person's card, an item of the pool in MatchResultUI. ShowMember sets all of its widgets, so
// nothing of a previous person remains when a card is reused.
class MatchResultItem final : public Component {
public:
    void ShowMember(const Velmark::BandMemberInfo& member);

private:
    Widget<Image> m_PlayerIcon{this, "PlayerIcon"};
    Widget<Node> m_Leader{this, "leader"};
    Widget<Image> m_Badge{this, "badge"};
    Widget<Image> m_BadgeBg{this, "badgeBg"};
    Widget<Text> m_PlayerName{this, "PlayerName"};
    Widget<Text> m_PlatformLabel{this, "clabel"};
};

class MatchResultUI final : public BaseEventPop {
public:
    // Test the result for null before calling a setter, as ContestViews does.
    static MatchResultUI* OpenUI();

    // winFaction only selects the platform named in the text. Both finalists are shown either way,
    // info1 in the first slot.
    void SetKnockOutUI(const Velmark::FactionShowPacInfo& info1, const Velmark::FactionShowPacInfo& info2,
                       int winFaction);
    void SetFinalUI(const Velmark::BandInfo& bandInfo);

private:
    // The children of this node and of m_FinalResult are the slots, so their number limits how
    // many people appear.
    Widget<Node> m_KnockoutResult{this, "KnockoutResult"};
    Widget<Node> m_FinalResult{this, "FinalResult"};
    Widget<Image> m_Title{this, "title"};
    Widget<Text> m_ResDesc{this, "ResDesc"};
    Widget<ListPool> m_Pool{this, "Pool"};

    // slots must be m_KnockoutResult or m_FinalResult; with another node both would be hidden.
    void ShowResult(const std::string& title, int textId, const Velmark::BandInfo& people, Node* slots);
};

}  // namespace CUI::View
