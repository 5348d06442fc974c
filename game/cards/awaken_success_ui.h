/*
 * Declares the popup shown after an awakening; OpenUI is the way in, and the filling stays
 * private.
 */
#pragma once

#include "engine/ui/image.h"
#include "ui/framework/base_pop.h"

class RoleBase;

namespace CUI::View {

// The star that a card has just got.
class AwakenSuccessUI final : public BasePop {
public:
    // The level is the one reached by the step, so the stars before it are one fewer.
    static void OpenUI(const RoleBase& role, int level);

private:
    Widget<RawImage> m_RolePic{this, "RolePic"};
    Widget<Node> m_Stars1{this, "Stars1"};
    Widget<Node> m_Stars2{this, "Stars2"};
    Widget<TextBase> m_Desc1{this, "Desc1"};
    Widget<TextBase> m_Desc2{this, "Desc2"};

    void RefreshUI(const RoleBase& role, int level);
};

}  // namespace CUI::View
