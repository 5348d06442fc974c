/*
 * Declares a pop-up that stores no values of its own: the numbers come from PlayerRoleInfo, the
 * config and the fans model on display.
 */
#pragma once

#include "engine/ui/image.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// The player's power, what it comes from, and the ways to more of it.
class PowerGrowUpPop final : public BasePop {
    Widget<TextBase> m_PowerTxt{this, "PowerTxt"};
    Widget<TextBase> m_GradeNameTxt{this, "GradeNameTxt"};
    Widget<TextBase> m_FansNumTxt{this, "FansNumTxt"};
    Widget<Image> m_GradeCupImg{this, "GradeCupImg"};
    Widget<Image> m_GradeCupBg{this, "GradeCupBg"};
    Widget<CustomButton> m_GoGradeBtn{this, "GoGradeBtn"};
    Widget<CustomButton> m_GoFansBtn{this, "GoFansBtn"};
    Widget<CustomButton> m_GoRoleBtn{this, "GoRoleBtn"};
    Widget<CustomButton> m_GoMovieBtn{this, "GoMovieBtn"};
    Widget<CustomButton> m_GoPartnerBtn{this, "GoPartnerBtn"};

    void InitUI() override;
    void OnDisplay() override;

    // This and ShowFans do nothing when their data is missing, so neither keeps the other from
    // showing.
    void ShowGrade();
    void ShowFans();
};

}  // namespace CUI::View
