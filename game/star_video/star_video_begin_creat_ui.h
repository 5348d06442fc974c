// One of the player's works, and the way to all that can be done with it.
#pragma once

#include "game/star_video/work_widgets.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"
#include "ui/reddot/ui_red_tip.h"
#include "ui/widgets/money_consume.h"

namespace CUI::View {

// Until the first SetData the form has no work, and only OpenUI makes sure that one follows. From
// then on the parts are drawn from m_Work and m_Row.
class StarVideoBeginCreatUI final : public BaseFullScreen {
public:
    static void OpenUI(AVWorkPtr info);
    void SetData(AVWorkPtr info);

private:
    // Also redrawn each time the screen is displayed, apart from the rest, since the count can
    // change elsewhere.
    WorkDebrisWidgets m_Debris{this};
    WorkFaceWidgets m_Face{this, "attrPool"};
    WorkScriptWidgets m_Script{this};
    Widget<CustomButton> m_EditTitle{this, "editTitleButton"};
    Widget<CustomButton> m_Certificate{this, "certificateButton"};
    Widget<CustomButton> m_EditBrief{this, "editBriefButton"};
    Widget<CustomButton> m_EditChapters{this, "editChapButton"};
    Widget<CustomButton> m_Advertising{this, "advertisingButton"};
    Widget<CustomButton> m_Upgrade{this, "upgradeButton"};
    Widget<CustomButton> m_Activate{this, "activateButton"};
    Widget<MoneyConsume> m_ActivateCost{this, "activateMoneyConsume"};
    Widget<UI_RedTip> m_UpgradeTip{this, "upgradeRedTip"};
    Widget<UI_RedTip> m_AdvertisingTip{this, "advertisingRedTip"};
    Widget<UI_RedTip> m_ActivateTip{this, "activateRedTip"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void RefreshUI();
    void RefreshButtons();

    // Defined in the .cpp, so it can be used only there. Form needs a SetData that takes the work.
    template <class Form>
    Form* OpenWithWork();
    void OnEditChapButtonClick();
    void OnUpgradeButtonClick();
    void OnActivateButtonClick();

    // Takes no event, unlike the four handlers below, which ignore a reply that names another
    // work.
    void RefreshTexts();
    void OnAvworksActivate(const GEvent& event);
    void OnAdvertisingKeep(const GEvent& event);
    void ScAvworksModifyChapInfo(const GEvent& event);
    void OnAvworksUpgradeStarOrInviteSucc(const GEvent& event);

    // Both or neither.
    AVWorkPtr m_Work;
    // Points into the config and is not owned. SetData replaces it together with m_Work.
    const StarVideoRules::BaseRow* m_Row = nullptr;
};

}  // namespace CUI::View
