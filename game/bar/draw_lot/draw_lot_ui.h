/*
 * Declares a pop-up that doubles as a mini game. The mini-game interface hands in the level and
 * the end results, while the pull, the capsule and the fortune are private steps of the form.
 * Effects and the server's answer come in their own time, so animators, flags, a routine handle
 * and the stored answer carry the state from one step to the next.
 */
#pragma once

#include "engine/anim/animator.h"
#include "engine/loop/calls.h"
#include "engine/loop/routine.h"
#include "engine/ui/image.h"
#include "game/bar/mini_games/mini_game_logic.h"
#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"

namespace Velmark {
// A name is enough here, because a shared_ptr can hold a type that is still incomplete. Code that
// reads the fields needs the generated proto header.
class SC_TOWER_LOT;
}

namespace CUI::View {

// The capsule machine of the tower. The server draws the fortune.
class DrawLotUI final : public BasePop, public IMiniGameLogic {
public:
    static constexpr int kWithoutServer = -1;  // a level that shows the first fortune and gives nothing

    float lotAppearDelayTime = 1;  // seconds from the pull to the drop

    void InitGame(int levelID) override;
    // Does nothing, like ExitMiniGame, so neither can be relied on to begin a draw or to clean up
    // after one.
    void StartMiniGame() override {}
    void EndMiniGame(const std::vector<int>& endResults) override;
    void ExitMiniGame() override {}

private:
    Widget<Node> m_MachineBodyRectTrans{this, "machineBodyRectTrans"};
    Widget<CustomButton> m_DrawLotButton{this, "drawLotButton"};
    Widget<Node> m_LotButtonPanel{this, "lotButtonPanel"};
    Widget<CustomButton> m_LotButton{this, "lotButton"};
    Widget<Node> m_LotPanel{this, "lotPanel"};
    Widget<CustomButton> m_CloseInnerPanelButton{this, "closeInnerPanelButton"};
    Widget<Text> m_UserNameText{this, "userNameText"};
    Widget<Image> m_LotImg{this, "lotImg"};
    Widget<Text> m_LotExplanationText{this, "lotExplanationText"};
    Widget<Text> m_AdaptDoText{this, "adaptDoText"};
    Widget<Text> m_UnadaptDoText{this, "unadaptDoText"};
    Widget<Node> m_Gifts{this, "Gifts"};
    Widget<ItemList> m_ItemList{this, "itemList"};

    void AddListeners() override;
    void OnDisplay() override;
    void OnClickCloseBtn(CustomButton* btn) override;

    void LoadEffect();
    void OnEffectsLoaded();
    void Pull();
    void ShowCapsule();
    void Open();
    Routine AwaitAnswer();
    void OnPlayClimbDrawLot(const GEvent& event);
    void FillFortune(int lotId);
    void ShowFortune();
    void Close();

    Ref<Animator> m_DrawLotAnimator, m_LotAnimator;  // none while their effects are missing
    int m_LevelID = 0;
    bool m_IsReady = false;
    bool m_LoadFlag = false;  // the fortune is known
    // Shared ownership keeps the answer alive for as long as the form holds it.
    std::shared_ptr<Velmark::SC_TOWER_LOT> m_ScTowerLotInfo;
    RoutineHandle m_Waiting;
    CallId m_AllowClosing = 0;
};

}  // namespace CUI::View
