/*
 * Fills the list of drinks from the config table, keeps the chosen one and sends it off when
 * ChooseWineBtn is tapped. UpdateWineInfo binds rows to toggles and picks the first; later picks
 * come through OnWineSelected to Select, which stores the id and name that OnChooseWineBtn hands
 * on. Two hints, each saved as seen, run beside this: one at the drink that suits the guest, then
 * one at ChooseWineBtn. An active GuildBtn means that the first is still up.
 */
#include "game/bar/midnight/wine_page_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/local_data_save.h"
#include "engine/ui/layout.h"
#include "game/bar/play_bar_model.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "game/tutorial/new_guide_weak_ui.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

using Velmark::Core::XProto::ConfigService;

ENG_CLASS(WineItem, CustomToggle)
ENG_CLASS(WinePageUI, eng::Component)

namespace CUI::View {

// Answers whether it was the first time.
static bool HintOnce(const char* key, const char* text, CustomButton* button) {
    constexpr int kArrowAbove = 1;
    if (LocalDataSave::Instance().HasKey(key)) return false;
    LocalDataSave::Instance().SaveData(key, 1);
    button->Show(true);
    DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg(text, button, kArrowAbove, UINodesManager::kAbovePops);
    return true;
}

void WineItem::BindCfg(const Velmark::Core::Model::PlayBarWineCfg& row) {
    // Keeps the row's address and no copy, so the row has to outlive the item.
    WineCfg = &row;
    SpriteTool::SetPlaybarIcon(row.WineIcon, iconImg.Get());
}

void WinePageUI::OnCreate() {
    wineNav->E_OnNotifyToggleOn = Bind<&WinePageUI::OnWineSelected>(this);
    ChooseWineBtn->onClickCustom = Bind<&WinePageUI::OnChooseWineBtn>(this);
}

void WinePageUI::UpdateWineInfo() {
    const auto rows = ConfigService::Instance().PlayBarWineCfgList.FindAll([](const auto&) { return true; });
    const auto wineItems = wineNav->node->Below<WineItem>(/*withInactive*/ true);
    const auto* guest = DataAccess::playBarModel->GetCurEventCfg();
    const WineItem* wanted = nullptr;
    for (size_t i = 0; i < wineItems.size(); ++i) {
        // Items and rows pair up by position: with 3 rows and 5 items, items 0 to 2 are bound and
        // the last two are hidden.
        wineItems[i]->Show(i < rows.size());
        if (i >= rows.size()) continue;
        wineItems[i]->BindCfg(*rows[i]);
        if (guest && rows[i]->Id == guest->FitWineID) wanted = wineItems[i];
    }
    if (!wineItems.empty()) {
        wineItems.front()->Set(true);
        Select(*wineItems.front());
    }
    // Hidden first, because OnWineSelected reads an active button as a first hint still waiting;
    // HintOnce shows it again if that hint is due.
    GuildBtn->Show(false);
    // The first drink is already picked, so a guest whom it suits needs no pointer to it and the
    // serving hint is next.
    const bool isToChoose = wanted && wanted != wineItems.front();
    if (!isToChoose || !PointAt(*wanted)) PointAtServing();
}

bool WinePageUI::PointAt(const WineItem& item) {
    UiTool::SetParent(item.node, GuildBtn->node, /*forceShow*/ false);
    LayoutNow(wineNav->node);
    return HintOnce("PlayBar_OpenChoose", "点击选酒", GuildBtn.Get());
}

void WinePageUI::Select(const WineItem& item) {
    // An item without a row leaves the earlier choice standing.
    if (!item.WineCfg) return;
    CurWineChooseId = item.WineCfg->Id;
    CurWineName = item.WineCfg->WineName;
    wineDescTxt->SetText(item.WineCfg->WineDesc);
}

void WinePageUI::OnWineSelected(CustomToggle* toggle) {
    if (const auto* item = As<WineItem>(toggle)) Select(*item);
    if (toggle->ToggleId() == 0 || !GuildBtn->node->ActiveSelf()) return;
    GuildBtn->Show(false);
    NewGuideWeakUI::HideUI();
    PointAtServing();
}

void WinePageUI::PointAtServing() {
    HintOnce("PlayBar_OpenSendWine", "点击递酒", ChooseWineBtn.Get());
}

void WinePageUI::OnChooseWineBtn() {
    node->SetActive(false);
    EventManager::Send(EventConstants::PlayBarChooseWineEnd, CurWineName);
    DataAccess::playBarModel->CS_PLAYBAR_PASSWINE(CurWineChooseId);
}

}  // namespace CUI::View
