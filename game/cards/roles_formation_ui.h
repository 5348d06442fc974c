/*
 * Declares the window for choosing a card and the row it repeats. A row adds the button,
 * description and maximum mark to the common card widget, and the window keeps the sorted cards
 * and the opener's callback until a choice is made.
 */
#pragma once

#include "game/cards/role_ui_base.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

class RolesFormationItem final : public RoleUIBase {
public:
    void Init(const RoleBase* card, const Callback<uint64_t>& onSelect);

private:
    Widget<TextBase> m_Intro{this, "Intro"};
    Widget<Node> m_LvMax{this, "LvMax"};
    Widget<CustomButton> m_OnBtn{this, "OnBtn"};

    void SetIcon() override;
    void SetRarity() override;
    void SetProfession() override;

    Callback<uint64_t> m_OnSelect;
};

// Chooses the card for a position.
class RolesFormationUI final : public BasePop {
public:
    static void OpenUI(const Callback<uint64_t>& onConfirm);
    void Init(const Callback<uint64_t>& onConfirm);

private:
    Widget<ListPool> m_ItemsGrids{this, "ItemsGrids"};
    Widget<CustomToggle> m_HidePlaced{this, "On_Off"};
    Widget<Node> m_EmptyHint{this, "EmptyHint"};

    void InitUI() override;
    // A tap on the mask is ignored here.
    void OnClickMask(CustomButton*) override {}

    void Filter(bool hidesPlaced);
    void Select(uint64_t uuid);

    // Borrowed from the model, which owns the cards; the pointers hold only as long as it keeps
    // them.
    std::vector<const RoleBase*> m_TempRoleInfos;
    Callback<uint64_t> m_OnConfirmAct;
};

}  // namespace CUI::View
