// The first screen: the player chooses a server and enters the game.
#pragma once

#include <memory>

#include "game/account/login_model.h"
#include "res/spine/ui_spine_loader.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/base_full_screen.h"
#include "ui/texts/link_image_text.h"

namespace CUI::View {

class GameBeginUI final : public BaseFullScreen {
public:
    static void SdkDoing();  // asks the host for an account, if it has any

private:
    Widget<Node> m_EffectPos{this, "effectPos"};
    Widget<UISpineLoader> m_SpineLoader1{this, "spineLoader1"};
    Widget<UISpineLoader> m_SpineLoader2{this, "spineLoader2"};
    Widget<LinkImageText> m_LinkText{this, "linkText"};
    Widget<TextBase> m_PlatText{this, "platText"};
    Widget<TextBase> m_AreaText{this, "areaText"};
    Widget<CustomButton> m_BtnKeFu{this, "BtnKeFu"};
    Widget<CustomButton> m_BtnGongGao{this, "BtnGongGao"};
    Widget<CustomButton> m_BtnUserCenter{this, "BtnUserCenter"};
    Widget<CustomButton> m_ClickPlatBtn{this, "ClickPlatBtn"};
    Widget<CustomButton> m_BtnSelectServer{this, "btnSelectServer"};
    Widget<CustomToggle> m_OnOff{this, "On_Off"};

    void OnStart() override;
    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;
    void SetHeaderUI() override {}

    void ShowTexts();
    void ShowFigures();
    void OnServerList();
    void OnServerChosen(const GEvent& event);
    void OnClickPlatBtn();

    std::shared_ptr<LoginServerInfo> itemInfo;  // chosen since the form was opened
    bool isOn = false;                          // the player agrees
};

}  // namespace CUI::View
