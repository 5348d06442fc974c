/*
 * Fills a notice popup with a poster, one navigation entry and three stage tabs. The buttons are
 * bound once in InitUI and lead to the reward screen's introduction and to the contest, while the
 * contents are set anew on each display.
 */
#include "game/faction_show/activity_info_board_ui.h"

#include "core/core_plugins.h"
#include "core/game_set.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/alliance_battle_reward_ui.h"
#include "res/async_image_download.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(ActivityInfoBoardUI, BasePop)

namespace CUI::View {

void ActivityInfoBoardUI::OpenUI() {
    UIManager::Instance().OpenUI<ActivityInfoBoardUI>();
}

void ActivityInfoBoardUI::InitUI() {
    BasePop::InitUI();
    m_FuncBtn->onClickCustom = Callback<>([] { AllianceBattleRewardUI::OpenUI(AllianceBattleRewardUI::kIntro); });
    m_GotoBtn->onClickCustom = Callback<>(&AllianceBattleModel::OpenUI);
}

void ActivityInfoBoardUI::OnDisplay() {
    static constexpr const char* kTabNames[] = {"海选赛", "淘汰赛", "决赛"};
    BasePop::OnDisplay();
    // Without the download plugin the picture is left as it is, and the tabs are still built.
    if (const auto& downloads = CorePlugins::Instance().asyncImageDownload)
        downloads->SetAsyncImage(GameSet::HotConfigPath + "ArtUI/ui/UIBG/ActivePic1.png", m_ContentPic.Get());
    m_NavList->Create(1, [](CustomToggle* tab) { tab->Label->SetText("ve101"); });
    // The ids must run from 0 to 2, as they index the names directly.
    m_Tabs->Create(std::size(kTabNames), [](CustomToggle* tab) { tab->Label->SetText(kTabNames[tab->ToggleId()]); });
}

}  // namespace CUI::View
