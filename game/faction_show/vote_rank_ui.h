// Who has supported a participant with votes and gifts.
#pragma once

#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/names.h"
#include "ui/lists/list_pool.h"
#include "ui/lists/pool_item.h"

namespace CUI::View {

// Keeps nothing but its widgets; faction and grade are looked up anew on each binding.
class FansItem final : public Component, public IPoolItem<Velmark::VoteGiftInfo> {
    Widget<Text> m_VoteName{this, "VoteName"};
    Widget<Text> m_AllianceName{this, "AllianceName"};
    Widget<Text> m_RankLabel{this, "RankLabel"};
    Widget<Text> m_VoteScore{this, "VoteScore"};

    void BindData(const Velmark::VoteGiftInfo& info) override;
};

class VoteRankUI final : public BasePop {
public:
    // The rows appear in the order given: nothing here sorts by score, so the caller has to pass
    // the supporters already ranked.
    static void OpenUI(const std::vector<Velmark::VoteGiftInfo>& supporters);

private:
    Widget<ListPool> m_FansList{this, "FansList"};
    Widget<Text> m_Desc{this, "Desc"};
    // Visible only when OpenUI was given no supporters; it does not follow later changes to the
    // caller's list.
    Widget<Node> m_Empty{this, "Empty"};

    void InitUI() override;
};

}  // namespace CUI::View
