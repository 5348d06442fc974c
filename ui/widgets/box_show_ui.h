#pragma once

#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// What a drop holds, before the player has it.
class BoxShowUI : public BasePop {
public:
    void SetInfo(int dropId, const std::string& title = "");

private:
    Widget<TextBase> m_TittleTxt{this, "Title"};
    Widget<ItemList> m_ItemList{this, "ItemList"};
};

// The same with a remark below.
class BoxShowSmallUI final : public BoxShowUI {
public:
    void SetInfo(int dropId, const std::string& title = "", const std::string& tip = "");

private:
    Widget<TextBase> m_TipText{this, "tipText"};
};

}  // namespace CUI::View
