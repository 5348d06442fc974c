#pragma once

#include "engine/ui/image.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

class RoleBase;

namespace CUI::View {

class RoleChooseItem final : public Component {
public:
    void SetUI(const RoleBase& card, const Callback<>& choose);

private:
    Widget<Image> m_IconBg{this, "IconBg"};
    Widget<Image> m_Icon{this, "Icon"};
    Widget<TextBase> m_Name{this, "roleName"};
    Widget<TextBase> m_Pow{this, "powNum"};
    Widget<TextBase> m_Level{this, "levelLabel"};
    Widget<TextBase> m_Breakth{this, "breakthLabel"};
    Widget<Node> m_Stars{this, "Stars2"};
    Widget<CustomButton> m_ChooseBtn{this, "ChooseBtn"};
};

// The player picks a card to remodel: one that has grown and stands on no position.
class RoleChooseUI final : public BasePop {
public:
    static void OpenUI(const Callback<uint64_t>& callback);  // only a toast when there is none

private:
    Widget<ListPool> m_ItemsGrids{this, "ItemsGrids"};

    void ShowCard(Node* item, uint64_t uuid);
    void Choose(uint64_t uuid);

    Callback<uint64_t> m_Callback;
};

}  // namespace CUI::View
