// How a run of up to five quick main stages has ended.
#pragma once

#include "engine/ui/image.h"
#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// At least one was won.
class FiveFightResultPop final : public BasePop {
public:
    static void OpenUI(bool isWin);  // whether the last one was

private:
    Widget<CustomButton> m_FiveFightBtn{this, "CustomBtn"};
    Widget<ItemList> m_ItemList{this, "ItemList"};
    Widget<Image> m_ResultImg{this, "ResultImg"};
    Widget<Text> m_FightTimesTxt{this, "FightTimesTxt"};
    Widget<Text> m_StageTxt{this, "StageTxt"};
    Widget<Text> m_ReasonTxt{this, "ReasonTxt"};  // why there were fewer than five
    Widget<Text> m_ExpPerMinute{this, "ResCount0"};
    Widget<Text> m_CoinsPerMinute{this, "ResCount1"};

    void InitUI() override;

    void ShowResult(bool isWin);
    void OnGetClick();
};

class FiveFightLosePop final : public BasePop {
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    Widget<CustomButton> m_PowerUpBtn{this, "PowerUpBtn"};

    void InitUI() override;
};

}  // namespace CUI::View
