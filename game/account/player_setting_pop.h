#pragma once

#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/slider.h"
#include "game/account/player_role_head.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// The player's own profile, the volumes, gift codes, and the way to another server. What the player hears changes at
// once; it is kept when the pop-up closes.
class PlayerSettingPop final : public BasePop {
    Widget<PlayerRoleHead> m_PlayerRoleHead{this, "playerRoleHead"};
    Widget<Image> m_RoleBG{this, "roleBG"};
    Widget<TextBase> m_TxtName{this, "txtName"};
    Widget<TextBase> m_TxtNickName{this, "txtNickName"};
    Widget<TextBase> m_TxtID{this, "txtID"};
    Widget<TextBase> m_TxtServer{this, "txtServer"};
    Widget<CustomButton> m_ChangeName{this, "ChangeNameBtn"};
    Widget<CustomButton> m_ChangeNickName{this, "ChangeNickNameBtn"};
    Widget<CustomButton> m_ChangeHeadIconBtn{this, "ChangeHeadIconBtn"};
    Widget<CustomButton> m_BtnCopyName{this, "BtnCopyName", kOptional};
    Widget<CustomButton> m_BtnUser{this, "BtnUser"};
    Widget<CustomButton> m_BtnHelp{this, "BtnHelp"};
    Widget<CustomButton> m_BackGameBtn{this, "BackGameBtn"};
    Widget<InputField> m_InputText{this, "inputText"};
    Widget<CustomButton> m_GetGift{this, "BtnGetGift"};

    // Music, effects, voices of stories
    static constexpr int kChannels = 3;
    Widget<CustomToggle> m_Toggles[kChannels]{{this, "CheckboxBGM"}, {this, "CheckboxSE"}, {this, "CheckboxPlot"}};
    Widget<Slider> m_Sliders[kChannels]{{this, "sliderBGM"}, {this, "sliderSE"}, {this, "sliderPlot"}};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnClickCloseBtn(CustomButton* btn) override;

    void ShowNames();
    void ShowHead();

    void CopyName();
    void GetGift();
    void BackGame();
};

}  // namespace CUI::View
