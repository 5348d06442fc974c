// A thing as every screen shows it: picture, quality, amount and name, each if the template has it. Templates begin
// with `Item` or `ItemWithName`, see items.ui.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "game/items/item_info_base.h"
#include "ui/controls/custom_toggle.h"

namespace CUI::View {

class ItemToggle : public CustomToggle {
public:
    // What a finger on it opens, if istips is set. Equipment and debris of cards have their own way.
    enum TipsType { kHoldForTips, kTapForDetails, kTapForCard };

    int ID = 0;
    ItemInfoPtr ItemInfo;

    void Bind(const ItemInfoPtr& info, bool istips = true, int tipstype = kHoldForTips);
    void Refresh();  // shows how many the player owns

    void SetCount(int count);
    void ShowNum(bool isShow);
    void SetIcon(int icon);
    void SetName(const std::string& name);
    void SetQuality(int quality);

    void OnCreate() override;
    void OnDisable() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

protected:
    Widget<TextBase> m_NumberText{this, "itemNum", kOptional};

private:
    bool IsScrolling() const { return m_ScrollR && m_ScrollR->Dragging(); }

    Widget<TextBase> m_NameText{this, "itemName", kOptional};
    Widget<Image> m_Icon{this, "itemIcon"};
    Widget<Image> m_QualityBg{this, "itemGradeBg"};

    Ref<ScrollView> m_ScrollR;
    bool m_IsTips = false;
    int m_TipsType = kHoldForTips;
    bool m_ShowsTips = false;
};

}  // namespace CUI::View
