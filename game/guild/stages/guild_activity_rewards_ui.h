// What cleared stages owe the player. All of it is claimed at once.
#pragma once

#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/guild/guild_model.h"
#include "game/items/item_list.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Declares the pop-up for owed stage rewards and its row, which has a list of items for each of
// three reasons: passing the stage, the place in the damage ranking and the last hit. Each list is
// shown or hidden by itself.
class GuildActivityRewardsItem final : public UIBaseBehaviour {
public:
    void SetUI(const GuildStageRewardData& entry);

private:
    Widget<TextBase> m_ActName{this, "ActName"};
    Widget<ItemList> m_ForPassing{this, "ItemList1"};
    Widget<ItemList> m_ForPlace{this, "ItemList2"};
    Widget<ItemList> m_ForLastHit{this, "ItemList3"};
};

class GuildActivityRewardsUI final : public BasePop {
public:
    static void OpenUI(const std::vector<GuildStageRewardData>& list);

private:
    Widget<ListPool> m_ContentList{this, "ContentList"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;

    // Called by OpenUI once the pop-up exists, with a list that is not empty.
    void SetUI(const std::vector<GuildStageRewardData>& list);
    void Claim();
};

}  // namespace CUI::View
