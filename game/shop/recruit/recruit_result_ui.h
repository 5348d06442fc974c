#pragma once

#include "core/timer_heap.h"
#include "game/items/item_toggle.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// One thing that was drawn. It keeps its place on the line while its print is hidden.
class RecruitItem final : public Component {
public:
    void InitData(const Velmark::ItemBaseInfo& thing);  // hidden
    void Reveal();

private:
    Widget<Node> m_Print{this, "Print"};
    Widget<Node> m_Halo{this, "Halo"};
    Widget<ItemToggle> m_Item{this, "ItemDetailToggle"};
    Widget<TextBase> m_Name{this, "NameTxt"};
    Widget<TextBase> m_Tips{this, "TipsTxt"};
};

// What a draw gave: first the cards, each in RoleDisplayPop, then all things one after another, and then the buttons.
class RecruitResultUI final : public BasePop {
public:
    void SetInfo(const Velmark::SC_ROLE_RECRUIT& result, CustomButtonGroup* drawBtns);  // its own joins these

private:
    Widget<ListPool> m_ItemGridsPool{this, "Results"};
    Widget<Node> m_Buttons{this, "Buttons"};
    Widget<CustomButton> m_RecruitTenBtn{this, "RecruitTenBtn"};
    Widget<CustomButton> m_LeaveBtn{this, "CloseBtn_"};
    Widget<Node> m_MarkImg{this, "MarkImg"};
    Widget<TextBase> m_Tips{this, "TipsTxt"};
    Widget<Image> m_Coin{this, "RecruitCoinImg"};
    Widget<TextBase> m_Consume{this, "RecruitConsumeTxt"};
    Widget<TextBase> m_Count{this, "CountTxt"};

    void AddListeners() override;
    void InitUI() override;
    void OnHide() override;
    void OnClickMask(CustomButton* btn) override;
    void OnClickCloseBtn(CustomButton* btn) override;

    void ShowBaseInfo(const Velmark::SC_ROLE_RECRUIT& result);
    void BeginShowItem();
    void ShowItem();
    void AwaitCalm();
    void ResetTimer();
    void OnRecruitTenBtn();

    int m_RecruitType = 0;
    int m_Index = 0;  // the next one to be revealed
    bool m_HangStill = false;
    Timer m_Timer;
};

}  // namespace CUI::View
