// A place in the band that a contest has formed.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/names.h"

namespace CUI::View {

class BandMemberSlot final : public Component {
public:
    // Places without a member are hidden; members without a place aren't shown.
    static void ShowBand(const WidgetList<BandMemberSlot>& slots, const Velmark::BandInfo& band);

private:
    Widget<Text> m_Name{this, "mName"};
    Widget<Image> m_RoleImg{this, "roleImg"};
    Widget<Image> m_HeadIcon{this, "mheadIcon"};
    Widget<Node> m_LeaderSign{this, "leaderSign"};
    WidgetList<Text> m_Labels{this, "label"};

    void ShowMember(const Velmark::BandMemberInfo& member);
};

constexpr int kBandLeader = 1;  // a member's position

}  // namespace CUI::View
