/*
 * Ties the nodes of the main screen to members by their names in the layout, and holds the state
 * that outlasts a single call. The overrides are the steps of the base screen's life, while the
 * private methods answer taps and events. The way out is a chain over several frames:
 * OpenPVEInstanceUI starts the clips, ShowCity opens the map, and ComeBack restores the screen
 * behind it, with the last members carrying the state between them.
 */
#pragma once

#include "engine/host/device.h"
#include "engine/loop/routine.h"
#include "engine/ui/group.h"
#include "game/account/player_role_head.h"
#include "game/mainscreen/live2d_touch_ui.h"
#include "game/phone/phone_btn_handler.h"
#include "ui/controls/custom_button.h"
#include "ui/effects/animator_play.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

class MainPhoneChatUI;

// The main screen: the player's own room, and the ways to everything.
class MainUI final : public BaseFullScreen {
public:
    // Also destroys the moving copy of the room, which hangs under the common root and not under
    // this screen.
    void OnDestroy() override;

private:
    // Who plays
    Widget<PlayerRoleHead> m_PlayerRoleHead{this, "PlayerRoleHead"};
    Widget<TextBase> m_TxtPower{this, "txtPower"};
    Widget<Image> m_ImgFans{this, "imgFans"};
    Widget<Image> m_ImgKw{this, "imgKw"};
    Widget<TextBase> m_TxtGradeName{this, "txtGradeName"};
    Widget<Image> m_ImgExp{this, "imgExp"};
    Widget<TextBase> m_TxtExp{this, "txtExp"};

    // Time, network, battery
    Widget<TextBase> m_TextTime{this, "textTime"};
    Widget<Image> m_ImageNetwork{this, "imageNetwork"};
    Widget<Image> m_ImageBattery{this, "imageBattery"};

    // Entries with rules of their own; the others stand in a table
    Widget<CustomButton> m_BtnCity{this, "BtnCity"};
    Widget<Image> m_CityIcon{this, "CityIcon"};
    Widget<CustomButton> m_BtnPhone{this, "BtnPhone"};
    Widget<PhoneBtnHandler> m_BtnPhoneHandler{this, "phoneicon"};
    Widget<CustomButton> m_BtnActivity{this, "Btn_Activity"};
    Widget<CustomButton> m_BtnCat{this, "Btn_Cat"};
    Widget<CustomButton> m_BtnHideUI{this, "BtnHideUI"};
    Widget<CustomButton> m_BtnArrow2{this, "BtnArrow2"};
    Widget<Node> m_GoRightBtns{this, "goRightBtns"};

    // The room, and what lies before it
    Widget<Node> m_BgShell{this, "bgShell"};
    Widget<Live2dTouchUI> m_Live2dTouch{this, "Live2dTouch"};
    // Plays a clip on the way out, and is switched off as a whole while the player hides the
    // interface.
    Widget<AnimatorPlay> m_ClickHideLayer{this, "ClickHideLayer"};
    Widget<Node> m_MainHookIdle{this, "mainHookIdle"};
    Widget<Node> m_MainChat{this, "MainPhoneChat"};
    // On from the start of the way out until ComeBack.
    Widget<Node> m_Mask{this, "mask"};

    void AddListeners() override;
    void InitData() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnHide() override;
    void OnEnable() override;
    void SetHeaderUI() override;

    void RefreashUI();
    void SetGradeUI();
    void ShowGradeLabel();
    void SetFansUI();
    void PlayerLevelUpHandler();
    void CheckRedtips();
    void ShowVisitCache();

    void OnHideUI();
    void OnArrow2();
    void UnfoldButton(const GEvent& event);
    void OnOpenPhoneUI();
    void OnTopicUpdate();
    void OnLumaoUpdate();
    void WeakGuideTaskToPhone();

    // Status, while it is shown
    void StartStatus();
    Routine UpdataTime();
    Routine UpdataBattery();
    Routine UpdataNetwork();
    static void LightRoom(const Node* background);

    // The way out into the city
    void OpenPVEInstanceUI();
    Node* ShowTempDayBG();
    // Called for every moment past the clip's 6/11 and again at its end; only the first call
    // counts.
    void ShowCity();
    void ComeBack();

    // OnHide stops what is in here and leaves empty handles.
    std::array<RoutineHandle, 3> m_Status;
    bool m_ShowsStatus = false;
    Network m_LastNetwork = Network::None;
    // Made in InitUI; switched off while m_TempDayBG stands in for it.
    Ref<Node> m_CurBG;
    Ref<Node> m_TempDayBG;  // comes nearer on the way out
    Ref<MainPhoneChatUI> m_MainPhoneChatUI;
    bool m_IsHideUI = false;
    bool m_IsArrow2Open = true;
    bool m_IsCityShown = false;  // during the way out
    // ComeBack needs this, since the idle widget also hides itself and mustn't be shown merely
    // because the way out is over.
    bool m_WasIdleShown = false;
};

}  // namespace CUI::View
