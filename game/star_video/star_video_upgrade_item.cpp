#include "game/star_video/star_video_upgrade_item.h"

#include <algorithm>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/items/bag_items.h"
#include "game/items/item_detail_ui.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(StarVideoUpgradeItem, eng::Component)
ENG_CLASS(StarVideoUpgradeSelectItem, eng::Component)
ENG_CLASS(StarVideoUpgradeItemSelectPop, BasePop)

namespace CUI::View {

constexpr bool kDebrisWithTips = false;

int DebrisChoice::Chosen() const {
    int sum = 0;
    for (const Stack& stack : stacks)
        sum += stack.chosen;
    return sum;
}

void DebrisChoice::AutoSelect() {
    int remaining = need;
    for (Stack& stack : stacks) {
        stack.chosen = std::max(std::min(stack.item->Count(), remaining), 0);
        remaining -= stack.chosen;
    }
}

void StarVideoUpgradeItem::SetData(int debrisID, int slot, int need) {
    m_Slot = slot;
    m_Choice = {{}, need};
    m_Button->onClickCustom = Bind<&StarVideoUpgradeItem::OnButtonClick>(this);
    if (slot == 0) {
        m_Choice.stacks.push_back({OwnedOrEmptyItem(debrisID, ThingType::Debris)});
        m_ItemToggle->Bind(m_Choice.stacks.front().item, kDebrisWithTips);
    }
    for (const auto& debris : DataAccess::starVideoModel->GetDonorDebris(slot))
        m_Choice.stacks.push_back({debris});
    std::ranges::stable_sort(m_Choice.stacks, {}, [](const DebrisChoice::Stack& stack) { return stack.item->Count(); });
    AutoSelect();
}

void StarVideoUpgradeItem::AutoSelect() {
    m_Choice.AutoSelect();
    RefreshUI();
}

void StarVideoUpgradeItem::SetItemInfoList(const DebrisChoice& choice) {
    m_Choice.stacks = choice.stacks;
    RefreshUI();
}

std::vector<Velmark::ItemBaseInfo> StarVideoUpgradeItem::GetItemInfoList() const {
    std::vector<Velmark::ItemBaseInfo> list;
    for (const DebrisChoice::Stack& stack : m_Choice.stacks) {
        if (stack.chosen == 0) continue;
        Velmark::ItemBaseInfo& debris = list.emplace_back();
        debris.set_type(static_cast<int>(ThingType::Debris));
        debris.set_cid(stack.item->ID);
        debris.set_num(stack.chosen);
    }
    return list;
}

void StarVideoUpgradeItem::RefreshUI() {
    m_CurNum->SetText(std::to_string(m_Choice.Chosen()));
    m_MaxNum->SetText(Format("/{0}", m_Choice.need));
    m_Item->SetActive(m_Slot == 0 || m_Choice.Chosen() != 0);
}

void StarVideoUpgradeItem::OnButtonClick() {
    if (m_Slot == 0) return ItemDetailUI::OpenUI(m_Choice.stacks.front().item);
    if (auto* pop = UIManager::Instance().OpenUI<StarVideoUpgradeItemSelectPop>()) pop->SetData(m_Slot, m_Choice);
}

void StarVideoUpgradeSelectItem::SetData(const DebrisChoice::Stack& stack) {
    m_ItemId = stack.item->ID;
    m_MaxNum = stack.item->Count();
    m_Item->Bind(stack.item, kDebrisWithTips);
    m_Name->SetText(stack.item->Name);
    m_Add->onLongPressInterval = Bind<&StarVideoUpgradeSelectItem::OnAddButtonLongPressInterval>(this);
    m_Sub->onLongPressInterval = Bind<&StarVideoUpgradeSelectItem::OnSubButtonLongPressInterval>(this);
    SetSelectedNum(stack.chosen);
}

void StarVideoUpgradeSelectItem::SetSelectedNum(int count) {
    m_SelectedNum = std::max(std::min(m_MaxNum, count), 0);
    if (m_SelectedNum == 0) m_Sub->LetGo();
    m_BottomPanel->SetActive(m_SelectedNum != 0);
    m_SelectedText->SetText(std::to_string(m_SelectedNum));
}

void StarVideoUpgradeSelectItem::OnAddButtonLongPressInterval() {
    if (globalMaxFlag) return;
    SetSelectedNum(m_SelectedNum + 1);
    EventManager::Send(EventConstants::StarVideo_UpgradeSelectItemSelected);
}

void StarVideoUpgradeSelectItem::OnSubButtonLongPressInterval() {
    SetSelectedNum(m_SelectedNum - 1);
    EventManager::Send(EventConstants::StarVideo_UpgradeSelectItemSelected);
}

void StarVideoUpgradeItemSelectPop::AddListeners() {
    Listen(EventConstants::StarVideo_UpgradeSelectItemSelected,
           Bind<&StarVideoUpgradeItemSelectPop::OnUpgradeSelectItemSelected>(this));
}

void StarVideoUpgradeItemSelectPop::InitUI() {
    BasePop::InitUI();
    m_Autofill->onClickCustom = Bind<&StarVideoUpgradeItemSelectPop::OnAutofillButtonClick>(this);
    m_Confirm->onClickCustom = Bind<&StarVideoUpgradeItemSelectPop::OnConfirmButtonClick>(this);
}

void StarVideoUpgradeItemSelectPop::SetData(int slot, const DebrisChoice& choice) {
    constexpr const char* titleStrArr[] = {"N", "R", "SR"};
    if (slot < 1 || slot > std::ssize(titleStrArr)) return Log::Error("No debris can be chosen for slot {0}", slot);
    m_Slot = slot;
    m_Choice = choice;
    m_Title->SetText(Format("{0}级满星作品碎片", titleStrArr[slot - 1]));
    RefreshUI();
}

void StarVideoUpgradeItemSelectPop::RefreshUI() {
    m_Rows.assign(m_Choice.stacks.size(), {});
    m_EmptyHint->SetActive(m_Rows.empty());
    m_ItemListPool->Create(static_cast<int>(m_Rows.size()), [this](int index) {
        auto* row = m_ItemListPool->GetItemComponent<StarVideoUpgradeSelectItem>(index);
        row->SetData(m_Choice.stacks[static_cast<size_t>(index)]);
        m_Rows[static_cast<size_t>(index)] = row;
        RefreshNumText();
    });
    RefreshNumText();
}

void StarVideoUpgradeItemSelectPop::RefreshNumText() {
    m_SelectedText->SetText(std::to_string(m_Choice.Chosen()));
    m_MaxText->SetText(Format("/{0}", m_Choice.need));
    for (const auto& row : m_Rows) {
        if (row) row->SetGlobalMaxFlag(m_Choice.Chosen() >= m_Choice.need);
    }
}

void StarVideoUpgradeItemSelectPop::OnUpgradeSelectItemSelected() {
    for (size_t index = 0; index < m_Rows.size(); ++index) {
        if (m_Rows[index]) m_Choice.stacks[index].chosen = m_Rows[index]->GetSelectedNum();
    }
    if (m_Choice.Chosen() > m_Choice.need) Log::Error("选择数量已大于最大数量");
    RefreshNumText();
}

void StarVideoUpgradeItemSelectPop::OnAutofillButtonClick() {
    m_Choice.AutoSelect();
    RefreshUI();
}

void StarVideoUpgradeItemSelectPop::OnConfirmButtonClick() {
    EventManager::Send(EventConstants::StarVideo_UpgradeSelectPopConfirm, m_Slot,
                       std::make_shared<DebrisChoice>(m_Choice));
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
