// The tab with the cups, what the next grade asks for, and the way there: a battle or a contest.
#pragma once

#include "config/rows/grades.h"
#include "core/timer_heap.h"
#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

class GradePromoteUI final : public UIBaseBehaviour {
public:
    void OnGradeInfoUpdate();  // begins with the cups of the player's own tier
    void ResetTimer() { m_Timer.Stop(); }

    void OnCreate() override;

private:
    using Challenge = Velmark::Core::Model::GradeChallengeCfg;

    Widget<Text> m_GradeTxt{this, "GradeTxt"};
    Widget<Text> m_GradeNowTxt{this, "GradeNowTxt"};
    Widget<Text> m_GradeNextTxt{this, "GradeNextTxt"};
    Widget<Text> m_LevelNeedTxt{this, "LevelNeedTxt"};
    Widget<Text> m_FansTxt{this, "FansTxt"};
    Widget<Text> m_InfurienceTxt{this, "InfurienceTxt"};
    Widget<Text> m_ConsumeTxt{this, "ConsumeTxt"};
    Widget<Text> m_TimeTipsTxt{this, "TimeTipsTxt"};
    Widget<Text> m_InfoTipsTxt{this, "InfoTipsTxt"};
    Widget<Text> m_TestingTimeTxt{this, "TestingTimeTxt"};
    Widget<Text> m_PromoteComsumeTxt{this, "PromoteComsumeTxt"};
    Widget<Text> m_SignUpConsumeTxt{this, "SignUpConsumeTxt"};
    Widget<Image> m_GradeImg{this, "GradeImg"};
    Widget<Image> m_GradeQualityNowBg{this, "GradeQualityNowBg"};
    Widget<Image> m_GradeQualityNextBg{this, "GradeQualityNextBg"};
    Widget<Image> m_PromoteConsumeImg{this, "PromoteConsumeImg"};
    Widget<Image> m_SignUpConsumeImg{this, "SignUpConsumeImg"};
    Widget<Node> m_Sheet{this, "Sheet"};
    Widget<Node> m_TestingGo{this, "TestingGo"};
    Widget<Node> m_BottomGo{this, "BottomGo"};
    Widget<Node> m_BestGradeTxt{this, "BestGradeTxt"};
    Widget<Node> m_SignUpLockImg{this, "SignUpLockImg"};
    Widget<Node> m_CantSignUpImg{this, "CantSignUpImg"};
    Widget<CustomButton> m_PromoteBtn{this, "PromoteBtn"};
    Widget<CustomButton> m_SignUpBtn{this, "SignUpBtn"};
    Widget<CustomButton> m_LookBtn{this, "LookBtn"};
    Widget<CustomButton> m_NameListBtn{this, "NameListBtn"};
    Widget<CustomButton> m_Arrow0{this, "Arrow0"};
    Widget<CustomButton> m_Arrow1{this, "Arrow1"};
    Widget<ListPool> m_CupListPool{this, "CupListPool"};

    void AddListeners() override;
    void OnEnable() override;

    void Refresh();
    void UpdateCenterInfo();
    void SetCupsInfo(int gradeLevel);
    void UpdateButtonInfo();
    void ShowSignUp(const Challenge& next);
    static int32_t SecondsOfStatus();  // until the contest goes on
    void SecondsTickHandler();

    void OnArrowBtn0() { SetCupsInfo(m_CurShowLevel - 1); }
    void OnArrowBtn1() { SetCupsInfo(m_CurShowLevel + 1); }
    void OnNameListBtn();
    void OnLookBtn();
    void OnPromoteBtn();
    void OnSignUpBtn();
    static bool CheckNeeds(const Challenge& next, const std::string& levelToast);  // says what is lacking

    int m_CurShowLevel = 1;  // the tier of the cups
    int m_CupsOfGrade = 0;   // the player's grade when they were chosen for her
    int m_ArrivedLevel = 0;  // the one whose cups have made their entrance
    Tween m_Slide;
    Timer m_Timer;
};

}  // namespace CUI::View
