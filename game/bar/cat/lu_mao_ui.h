// The player pets the cat against the clock. A form serves one game, and leads to the main screen when it goes.
#pragma once

#include <memory>

#include "core/timer_heap.h"
#include "engine/figures/puppet_look.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_full_screen.h"
#include "ui/widgets/text_bubble_ui.h"

class Live2dRTMgr;
class TouchHandler;

namespace CUI::View {

class LuMaoUI final : public BaseFullScreen, public LookTarget {
public:
    LuMaoUI();
    ~LuMaoUI() override;

    static void OpenUI();

    Vec3 CAT_OFFSET_CENTER;

    void Play();
    void ReleaseSelf() override;

    // The cat looks at the finger.
    Vec3 GetPosition() override;
    bool IsActive() override { return node->ActiveSelf(); }

private:
    Widget<RawImage> m_RTTexture{this, "RTTexture"};
    Widget<Node> Center{this, "Center"};
    Widget<TextBubbleUI> TalkBubble{this, "TalkNode"};
    Widget<Node> m_EffectNode{this, "EffectNode"};
    Widget<Node> m_Intro{this, "Intro"};
    Widget<TextBase> m_IntroTxt{this, "IntroTxt"};
    Widget<CustomButton> m_StartBtn{this, "StartBtn"};
    Widget<Group> m_CDGroup{this, "CountDown"};
    Widget<TextBase> m_CdText{this, "CdText"};
    Widget<TextBase> m_CdTimer{this, "CdTimer"};
    Widget<CustomButton> m_CloseBtn{this, "CloseBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void SetHeaderUI() override {}  // the player leaves by the CloseBtn
    void OnRect() override;
    void OnHide() override;
    void OnDestroy() override;

    void BindModelNode(Live2dRTMgr* mgr);
    void LoadCat();
    void UpdatePos();
    void ReleaseStage();

    void GameStart();
    void PlayCountDown();
    void SetCountDown(int time);
    void OnTouchEnd(const std::string& rolename, const std::string& hitid);
    void OnClickSucceed();
    void GameOver();
    void GameExit();
    void LetPet(bool isAllowed);
    void HandIn();
    void OnRewardRes(const GEvent& event);
    void SayGoodbye();
    void Leave();  // for the main screen

    Ref<Live2dRTMgr> m_RTMgr;
    std::unique_ptr<TouchHandler> CatHandler;
    Vec3 OFF_SET{1, -0.25f, 0};  // where the cat looks without a finger
    bool m_IsExit = true;        // no game runs
    int m_CountDown = 0;         // seconds
    int m_Count = 0;             // touches that the cat answered
    Timer m_Timer;               // of the game
    Timer m_Leaving;             // closes the form
};

}  // namespace CUI::View
