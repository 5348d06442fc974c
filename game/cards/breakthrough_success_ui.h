/*
 * Declares a pop-up that is opened through the static OpenUI, which hands role and level on to the
 * private RefreshUI.
 */
#pragma once

#include "game/cards/breakthrough_extra.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The breakthrough that a card has just made.
class BreakthroughSuccessUI final : public BasePop {
public:
    // The level is that after the step, since its row is the one looked up.
    static void OpenUI(const RoleBase& role, int level);

private:
    Widget<RawImage> m_RolePic{this, "RolePic"};
    Widget<TextBase> m_BklvBf{this, "BklvBf"};
    Widget<TextBase> m_BklvAf{this, "BklvAf"};
    Widget<ListPool> m_AttrList{this, "AttrList"};
    Widget<BreakthroughExtra> m_Extra{this, "Extra"};

    void RefreshUI(const RoleBase& role, int level);
};

}  // namespace CUI::View
