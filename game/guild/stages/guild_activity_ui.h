// The boss whom the guild is wearing down, and those before and after.
#pragma once

#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/guild/guild_model.h"
#include "game/items/item_list.h"
#include "game/items/item_toggle.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_progress.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// Declares the screen for the guild's boss stages, from which the challenge, the damage ranking
// and the owed rewards are opened. BuildTabs runs first and finds the current stage; RefreshUI
// draws it and calls RefreshBoss, RefreshTimes and RefreshRewards. The current stage is not a
// member here but the static CurIndex of GuildActivityTab.
class GuildActivityUI final : public BaseFullScreen {
public:
    static void OpenUI();  // who has no platform or no guild gets to choose one instead

private:
    Widget<CustomToggleGroup> m_Tabs{this, "Tabs"};
    Widget<TextBase> m_ActTitle{this, "ActTitle"};
    Widget<TextBase> m_Desc{this, "Desc"};
    Widget<TextBase> m_RoleLabel{this, "RoleLabel"};
    Widget<RawImage> m_RoleTexture{this, "RoleTexture"};
    Widget<ItemList> m_ItemList{this, "ItemList"};
    Widget<ItemToggle> m_Influence{this, "RewardItem1"};
    Widget<ItemToggle> m_Contribution{this, "RewardItem2"};
    Widget<TextBase> m_ChanTimes{this, "ChanTimes"};
    Widget<CustomProgress> m_ActProgress{this, "ActProgress"};
    // Can be pressed while the boss has health left; the number of attempts is checked at the
    // click.
    Widget<CustomButton> m_ChanBtn{this, "ChanBtn"};
    Widget<CustomButton> m_RankBtn{this, "RankBtn"};
    Widget<CustomButton> m_RewardBtn{this, "RewardBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnHide() override;

    void BuildTabs();
    void RefreshUI();
    void RefreshBoss(int stageId);
    void RefreshRewards();
    // Also bound to the event for the player's own guild info, so the count of attempts can change
    // without a new set of tabs.
    void RefreshTimes();
    void Challenge();
    void OpenRewards();

    // What RefreshRewards last got from the model. The rewards pop-up copies it, so refilling it
    // does not disturb an open list.
    std::vector<GuildStageRewardData> m_RewardDatas;
};

}  // namespace CUI::View
