#pragma once

#include "core/timer_heap.h"
#include "engine/text/text.h"
#include "engine/ui/scroll_view.h"
#include "game/items/item_list.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// What a sweep of the tower has brought, floor by floor. The last entries come one after the other.
class PlayClimbSweepPop final : public BasePop {
public:
    void UpdateSweepResult(bool isMultiSweep);  // shows the model's list

private:
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    Widget<ListPool> m_ResultListPool{this, "ResultListPool"};
    Widget<ScrollView> m_ResultScrollRect{this, "ResultScrollRect"};

    void InitUI() override;
    void OnHide() override;

    void UpdateResultScroll();
    void ShowItem();
    void ButtonShow(bool isShow) { m_ConfirmBtn->SetInteractable(isShow); }
    void ScrollToEnd() { m_ResultScrollRect->SetPosition({0, 0}); }
    void StopReveal();

    int m_Count = 0;
    int m_ItemIndex = 0;  // the next one to come
    Timer m_Timer;
    std::string m_DelayStr;
};

class PlayClimbSweepItem final : public Component {
public:
    void SetInfo(const Velmark::TowerSweepInfo& info);

private:
    Widget<Text> m_NameTxt{this, "NameTxt"};
    Widget<ItemList> m_RewardItemList{this, "RewardItemList"};
};

}  // namespace CUI::View
