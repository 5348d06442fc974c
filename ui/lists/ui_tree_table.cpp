/*
 * Shows a tree of entries as one flat column of rows, with a row for each entry that is currently
 * visible. Clicks reach OnClickItem, which opens or closes a group or selects a tab. Opening
 * inserts rows below the group, and closing hides them and keeps them for reuse. Rows point at
 * entries they don't own, so the table holds the root for as long as they are shown.
 */
#include "ui/lists/ui_tree_table.h"

#include <algorithm>

#include "res/sound/play_sound_item.h"
#include "ui/framework/ui_tool.h"
#include "ui/lists/row_place.h"

ENG_CLASS(UI_TreeTableItem, eng::Component)
ENG_CLASS(UI_TreeTable, eng::Component, FIELD(itemTemplate), FIELD(itemSpacingY), FIELD(isMultiselect),
          FIELD(isAutoSelectFrist), FIELD(clickAgainAction))

namespace CUI::UI {

UI_TreeTableData* UI_TreeTableData::AddChild(bool isGroup, std::string label, Value datum, bool isReported) {
    // Each entry is allocated by itself, so the returned pointer stays valid while childs grows.
    childs.push_back(std::make_unique<UI_TreeTableData>());
    UI_TreeTableData* child = childs.back().get();
    child->isParent = isGroup;
    child->name = std::move(label);
    child->data = std::move(datum);
    child->isPEvent = isReported;
    child->parent = this;
    return child;
}

void UI_TreeTableItem::SetSelectState(bool isSelected) {
    m_SelectState = isSelected;
    UpdateSelectState();
}

void UI_TreeTableItem::UpdatItem(UI_TreeTableData* entry) {
    data = entry;
    // A reused row may still carry the selection of its former entry.
    SetSelectState(false);
}

void UI_TreeTableItem::OnPointerClick(PointerEvent&) {
    if (auto* sound = node->Get<PlaySoundItem>()) sound->PlaySoundForTreeTableTab();
    if (auto* table = node->InParents<UI_TreeTable>()) table->OnClickItem(this);
}

void UI_TreeTable::Init(std::shared_ptr<UI_TreeTableData> root) {
    // Must come before m_Root is replaced: the old rows are found through the old entries, which
    // may die with their root.
    if (m_Root) ReturnRows(m_Root.get());
    m_Root = std::move(root);
    ShowChilds(m_Root.get());
}

UI_TreeTableItem* UI_TreeTable::GetItem() {
    if (m_Free.empty()) return UiTool::AddChild(node, itemTemplate->node, true)->Get<UI_TreeTableItem>();
    UI_TreeTableItem* row = m_Free.back().Get();
    m_Free.pop_back();
    row->node->SetActive(true);
    return row;
}

// Compares addresses, not data, so entries with equal data stay apart. Null while the entry has no
// row.
UI_TreeTableItem* UI_TreeTable::RowOf(const UI_TreeTableData* entry) const {
    const auto row = std::ranges::find_if(m_Shown, [=](const auto& shown) { return shown->data == entry; });
    return row == m_Shown.end() ? nullptr : row->Get();
}

UI_TreeTableItem* UI_TreeTable::GetItemByData(const Value& datum) const {
    const auto row = std::ranges::find_if(m_Shown, [&](const auto& shown) { return shown->data->data == datum; });
    return row == m_Shown.end() ? nullptr : row->Get();
}

void UI_TreeTable::ShowChilds(const UI_TreeTableData* entry) {
    std::vector<Ref<UI_TreeTableItem>> rows;
    for (const auto& child : entry->childs) {
        rows.push_back(GetItem());
        rows.back()->UpdatItem(child.get());
    }
    // The root has no row, so its children go to the end. Those of a group go right below it: with
    // A and B shown, opening A gives A, a1, a2, B.
    const auto own = std::ranges::find_if(m_Shown, [=](const auto& shown) { return shown->data == entry; });
    m_Shown.insert(own == m_Shown.end() ? own : own + 1, rows.begin(), rows.end());
    ResetPosition();
    // Comes last, since the click may itself open a group and insert more rows.
    if (isAutoSelectFrist && !rows.empty()) OnClickItem(rows.front().Get());
}

void UI_TreeTable::ResetPosition() {
    float y = 0;
    for (const Ref<UI_TreeTableItem>& row : m_Shown) {
        // With a spacing of 75, three rows stand at 0, -75 and -150, and the height becomes 225.
        PlaceRow(row->node, -y);
        y += static_cast<float>(itemSpacingY);
    }
    node->SetHeight(y);
    refreshListCallBack();
}

void UI_TreeTable::OnClickItem(UI_TreeTableItem* row) {
    row->data->isParent ? OnClickGroup(row) : OnClickTab(row);
}

void UI_TreeTable::OnClickGroup(UI_TreeTableItem* row) {
    // A second click normally closes a group. One without children that was opened last stays open
    // when clickAgainAction is set, and goes on to be reported again.
    const bool isAgain = clickAgainAction && row == m_CurSelectParentItem.Get() && row->data->childs.empty();
    if (row->SelectState() && !isAgain) {
        Close(row);
        return ResetPosition();
    }
    if (!isMultiselect && m_CurSelectParentItem && m_CurSelectParentItem != row) Close(m_CurSelectParentItem.Get());
    m_CurSelectParentItem = row;
    row->SetSelectState(true);
    UI_TreeTableData* entry = row->data;
    // With isAutoSelectFrist, the first tab is reported in here, before the group itself is.
    ShowChilds(entry);
    if (entry->isPEvent) selectItemCallBack(entry);
}

void UI_TreeTable::OnClickTab(UI_TreeTableItem* row) {
    // SelectState() is checked as well, so a current tab whose mark was taken away can be chosen
    // again.
    if (m_CurSelect == row && row->SelectState() && !clickAgainAction) return;
    if (m_CurSelect && m_CurSelect != row) m_CurSelect->SetSelectState(false);
    m_CurSelect = row;
    row->SetSelectState(true);
    selectItemCallBack(row->data);
}

void UI_TreeTable::ShowItem(int value) {
    const auto matches = [=](const UI_TreeTableData& entry) {
        return !entry.data.Empty() && entry.data.Number() == value;
    };
    for (const Ref<UI_TreeTableItem>& row : m_Shown) {
        if (matches(*row->data)) return OnClickItem(row.Get());
    }
    // No visible row matches, so look one level down, into the children of the visible rows.
    for (const Ref<UI_TreeTableItem>& row : m_Shown) {
        const auto& childs = row->data->childs;
        if (std::ranges::none_of(childs, [&](const auto& child) { return matches(*child); })) continue;
        // Without this return, the click would close the open group, and the search could go on
        // without end.
        if (row->SelectState()) return;
        // The click changes m_Shown and so invalidates this loop. The search therefore starts anew
        // and returns.
        OnClickItem(row.Get());
        return ShowItem(value);
    }
}

// Leaves a gap in the column, so callers have to reach ResetPosition() afterwards.
void UI_TreeTable::Close(UI_TreeTableItem* row) {
    if (m_CurSelectParentItem == row) m_CurSelectParentItem = nullptr;
    row->SetSelectState(false);
    ReturnRows(row->data);
}

// Works from the deepest rows upwards. An entry without a row is skipped with all below it. Both
// selections are forgotten before the row is put aside, since it may show another entry next time.
void UI_TreeTable::ReturnRows(const UI_TreeTableData* entry) {
    for (const auto& child : entry->childs) {
        UI_TreeTableItem* row = RowOf(child.get());
        if (!row) continue;
        ReturnRows(child.get());
        if (m_CurSelect == row) m_CurSelect = nullptr;
        if (m_CurSelectParentItem == row) m_CurSelectParentItem = nullptr;
        std::erase(m_Shown, row);
        m_Free.push_back(row);
        row->node->SetActive(false);
    }
}

void UI_TreeTable::HideChilds(const UI_TreeTableData* entry) {
    if (UI_TreeTableItem* row = RowOf(entry)) Close(row);
    ResetPosition();
}

void UI_TreeTable::HideAllChilds() {
    if (!m_Root) return;
    for (const auto& entry : m_Root->childs) {
        if (entry->isParent) Close(RowOf(entry.get()));
    }
    ResetPosition();
}

}  // namespace CUI::UI
