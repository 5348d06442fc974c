// Tabs in groups that open and close. The rows are copies of one template, whose component restyles them:
//
//     auto root = std::make_shared<UI_TreeTableData>();
//     auto* people = root->AddChild(true, "个人榜", RankDataType::NORMAL);
//     people->AddChild(false, "实力", RankDataType::SHI_LI);
//     m_Tabs->selectItemCallBack = Bind<&RankUI::Show>(this);  // void Show(UI_TreeTableData* entry)
//     m_Tabs->Init(root);
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/value.h"
#include "engine/input/pointer.h"
#include "engine/scene/node.h"
#include "ui/framework/names.h"

namespace CUI::UI {

class UI_TreeTableData {
public:
    bool isParent = true;   // a group, which opens and closes
    std::string name;       // as the player reads it
    Value data;             // a number or enumeration
    bool isPEvent = false;  // opening this group is reported
    UI_TreeTableData* parent = nullptr;
    std::vector<std::unique_ptr<UI_TreeTableData>> childs;

    UI_TreeTableData* AddChild(bool isGroup, std::string label, Value datum, bool isReported = true);
    int Level() const { return parent ? parent->Level() + 1 : 0; }
};

class UI_TreeTableItem : public Component, public PointerClickHandler {
public:
    UI_TreeTableData* data = nullptr;

    bool SelectState() const { return m_SelectState; }
    void SetSelectState(bool isSelected);

    virtual void UpdatItem(UI_TreeTableData* entry);  // shows another entry, which isn't selected
    virtual void UpdateSelectState() {}

    void OnPointerClick(PointerEvent& event) override;

private:
    bool m_SelectState = false;
};

class UI_TreeTable : public Component {
public:
    Ref<UI_TreeTableItem> itemTemplate;  // an inactive node of the form
    int32_t itemSpacingY = 75;           // from row to row
    bool isMultiselect = false;          // several groups may be open
    bool isAutoSelectFrist = false;      // opening a group chooses its first tab
    bool clickAgainAction = false;       // choosing what is chosen is reported again

    Callback<UI_TreeTableData*> selectItemCallBack;
    Callback<> refreshListCallBack;  // rows came or went

    void Init(std::shared_ptr<UI_TreeTableData> root);
    void ShowItem(int value);  // chooses the entry with this datum, in a closed group, too
    void OnClickItem(UI_TreeTableItem* row);

    // Close one group or all.
    void HideChilds(const UI_TreeTableData* entry);
    void HideAllChilds();
    void HideSelect() { HideAllChilds(); }

    const std::vector<Ref<UI_TreeTableItem>>& CurShowItems() const { return m_Shown; }
    UI_TreeTableItem* GetItemByData(const Value& datum) const;
    UI_TreeTableItem* GetCurrentSelect() const { return m_CurSelect.Get(); }

private:
    void ShowChilds(const UI_TreeTableData* entry);
    void ResetPosition();
    UI_TreeTableItem* GetItem();
    UI_TreeTableItem* RowOf(const UI_TreeTableData* entry) const;
    void OnClickGroup(UI_TreeTableItem* row);
    void OnClickTab(UI_TreeTableItem* row);
    void Close(UI_TreeTableItem* row);
    void ReturnRows(const UI_TreeTableData* entry);

    std::shared_ptr<UI_TreeTableData> m_Root;
    std::vector<Ref<UI_TreeTableItem>> m_Shown;  // from top to bottom
    std::vector<Ref<UI_TreeTableItem>> m_Free;
    Ref<UI_TreeTableItem> m_CurSelect;
    Ref<UI_TreeTableItem> m_CurSelectParentItem;  // the group opened last
};

}  // namespace CUI::UI
