/*
 * Declares the pop for gained buffs and its cell. The cells take plain buff ids, so all they show
 * is looked up in the config.
 */
#pragma once

#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The buffs that a grid has just given.
class PlayClimbCompleteBuffPop final : public BasePop {
public:
    // Each call replaces the name and the list, and an empty list starts no glow.
    void SetBuffGrid(const std::vector<int>& buffIds);

private:
    Widget<Text> m_ItemNameText{this, "itemNameText"};
    Widget<ListPool> m_ListPool{this, "listPool"};

    void OnDisplay() override;
    void OnClickCloseBtn(CustomButton* btn) override;
};

class PlayClimbCompleteBuffItem final : public Component, public IPoolItem<int> {
    Widget<Image> m_IconGradeBg{this, "iconGradeBg"};
    Widget<Image> m_IconImg{this, "IconImg"};

    void BindData(const int& buffId) override;
};

}  // namespace CUI::View
