// The debris that a star costs: a slot of the upgrade screen, and the pop-up in which the player chooses what fills it.
#pragma once

#include "game/items/item_toggle.h"
#include "game/star_video/star_video_long_press_interval_button.h"
#include "game/star_video/work_widgets.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// How many are taken of each stack that may pay for a slot.
struct DebrisChoice {
    struct Stack {
        ItemInfoPtr item;
        int chosen = 0;
    };

    std::vector<Stack> stacks;  // the smallest first
    int need = 0;

    int Chosen() const;
    void AutoSelect();  // uses the small stacks up
};

// Slot 0 takes the work's own debris and fills itself. The others take debris of works that have all their stars.
class StarVideoUpgradeItem final : public Component {
public:
    void SetData(int debrisID, int slot, int need);
    void AutoSelect();
    void SetItemInfoList(const DebrisChoice& choice);
    std::vector<Velmark::ItemBaseInfo> GetItemInfoList() const;  // without stacks of which none is taken
    bool isValid() const { return m_Choice.Chosen() == m_Choice.need; }

private:
    Widget<ItemToggle> m_ItemToggle{this, "itemToggle"};
    Widget<Node> m_Item{this, "item"};
    Widget<CustomButton> m_Button{this, "button"};
    Widget<TextBase> m_CurNum{this, "curNumText"};
    Widget<TextBase> m_MaxNum{this, "maxNumText"};

    void RefreshUI();
    void OnButtonClick();

    int m_Slot = 0;
    DebrisChoice m_Choice;
};

// A stack in the pop-up. Each step is sent as StarVideo_UpgradeSelectItemSelected.
class StarVideoUpgradeSelectItem final : public Component {
public:
    void SetData(const DebrisChoice::Stack& stack);
    void SetGlobalMaxFlag(bool isEnough) { globalMaxFlag = isEnough; }
    int GetSelectedNum() const { return m_SelectedNum; }
    int GetItemID() const { return m_ItemId; }

private:
    Widget<ItemToggle> m_Item{this, "item"};
    Widget<TextBase> m_Name{this, "Name"};
    Widget<StarVideoLongPressIntervalButton> m_Add{this, "addButton"};
    Widget<StarVideoLongPressIntervalButton> m_Sub{this, "subButton"};
    Widget<TextBase> m_SelectedText{this, "selectedNumText"};
    Widget<Node> m_BottomPanel{this, "bottomPanel"};

    void SetSelectedNum(int count);
    void OnAddButtonLongPressInterval();
    void OnSubButtonLongPressInterval();

    int m_ItemId = 0;
    int m_SelectedNum = 0;
    int m_MaxNum = 0;
    bool globalMaxFlag = false;  // enough is chosen, here or of other stacks
};

// Works on a copy, which goes to the screen with StarVideo_UpgradeSelectPopConfirm.
class StarVideoUpgradeItemSelectPop final : public BasePop {
public:
    void SetData(int slot, const DebrisChoice& choice);

private:
    Widget<ListPool> m_ItemListPool{this, "itemListPool"};
    Widget<Node> m_EmptyHint{this, "EmptyHint"};
    Widget<TextBase> m_Title{this, "titleText"};
    Widget<CustomButton> m_Autofill{this, "autofillButton"};
    Widget<CustomButton> m_Confirm{this, "confirmButton"};
    Widget<TextBase> m_SelectedText{this, "selectedNumText"};
    Widget<TextBase> m_MaxText{this, "maxNumText"};

    void AddListeners() override;
    void InitUI() override;

    void RefreshUI();
    void RefreshNumText();
    void OnUpgradeSelectItemSelected();
    void OnAutofillButtonClick();
    void OnConfirmButtonClick();

    int m_Slot = 0;
    DebrisChoice m_Choice;
    std::vector<Ref<StarVideoUpgradeSelectItem>> m_Rows;  // by stack; none until it is made
};

}  // namespace CUI::View
