/*
 * Lists the collectible cards by quality and shows how many the player owns. Each display switches
 * the first filter tab on, which leads through ShowTab to RefreshUI, where the rows are filtered,
 * sorted and handed to the list. Each item then draws its own card and opens the detail screen
 * when pressed. The progress is counted apart from the filter, so changing tabs leaves it alone.
 */
#include "game/cards/velmarkers_ui.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/cards/card_detail_ui.h"
#include "game/cards/roles_model.h"
#include "game/items/items_tool.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/backgroud_ui.h"

ENG_CLASS(VelmarkerItem, eng::Component)
ENG_CLASS(VelmarkersUI, BaseFullScreen)

namespace CUI::View {

using Velmark::Core::Model::CardCfg;

// The lowest id that counts: 3001 is in, 3000 is not.
constexpr int kFirstCollectible = 3001;
constexpr int kShimmeringQuality = 6;

static std::vector<const CardCfg*> CollectibleCards() {
    return ConfigService::Instance().CardCfgList.FindAll(
        [](const CardCfg& row) { return row.Id >= kFirstCollectible; });
}

void VelmarkerItem::BindData(const CardCfg* const& card) {
    m_CardId = card->Id;
    SpriteTool::SetRoleProfession(card->Profession, 1, m_Profession.Get());
    SpriteTool::SetRoleQualityFrame2(card->Quality, m_Frame.Get());
    SpriteTool::SetSpriteByCfg(card->HalfPic, m_Picture.Get());
    m_Name->SetText(Format("<color={1}>{0}</color>", card->Name, ItemsTool::GetQualityColor2(card->Quality)));
    // Set both ways, because an item bound to another card would otherwise keep the gradient of
    // the last one.
    m_NameGradient->SetEnabled(card->Quality == kShimmeringQuality);
    m_OwnedMark->SetActive(DataAccess::rolesModel->GetRoleInfoByCid(card->Id));
    m_Button->onPressUp = Bind<&VelmarkerItem::OpenDetail>(this);
}

void VelmarkerItem::OpenDetail() {
    // Letting go at the end of a scroll also raises the button, so nothing opens while the gallery
    // is being dragged.
    if (!Gallery || !Gallery->IsDraging()) CardDetailUI::OpenUI(m_CardId, CardDetailUI::kOfCard);
}

void VelmarkersUI::InitUI() {
    m_FilterTabs->E_OnNotifyToggleOn = Bind<&VelmarkersUI::ShowTab>(this);
}

void VelmarkersUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenBackgroupUI("112014");
    m_FilterTabs->SetAllTogglesOff();  // the first tab is filled anew even if it is on
    m_FilterTabs->SetToggleOn(0);
    ShowProgress();
}

void VelmarkersUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
}

void VelmarkersUI::ShowTab(CustomToggle* tab) {
    // The name must begin with a number, as std::stoi throws otherwise.
    const int quality = std::stoi(tab->node->name);
    RefreshUI([quality](const CardCfg& row) { return quality == 0 || row.Quality == quality; });
}

void VelmarkersUI::RefreshUI(const std::function<bool(const CardCfg&)>& filter) {
    std::vector<const CardCfg*> cards = CollectibleCards();
    std::erase_if(cards, [&](const CardCfg* row) { return !filter(*row); });
    // The highest quality comes first and, within it, the highest id: quality 6 with id 3002, then
    // 6 with 3001, then 5 with 3010.
    std::ranges::sort(cards, std::greater(), [](const CardCfg* row) { return std::pair(row->Quality, row->Id); });
    m_ItemsGrids->Clear();
    m_ItemsGrids->Create(cards, [this](Node* item) { item->Get<VelmarkerItem>()->Gallery = m_ScrollGrids; });
    // A shorter list might not reach the old scroll position, so each filter starts at the
    // beginning.
    m_ScrollGrids->SetOffset({});
}

// The player's own card doesn't count.
void VelmarkersUI::ShowProgress() {
    constexpr int kNoLabel = -1;
    const int total = static_cast<int>(CollectibleCards().size());
    // The size becomes an int before 1 is taken off, as an unsigned 0 would wrap round. With no
    // cards loaded, the result of -1 is raised to 0.
    const int owned = std::max(static_cast<int>(DataAccess::rolesModel->AllRolesInfos().size()) - 1, 0);
    m_ColProgress->SetValue(owned, total, kNoLabel);
    m_ColProgress->SetLabel(Format("总收集进度:{0}/{1}", owned, total));
}

}  // namespace CUI::View
