// The curtain call: won or lost, what the mode has to say about it, and the ways out of the battle.
#pragma once

#include "engine/anim/tween.h"
#include "engine/ui/image.h"
#include "game/battle/fight_model.h"
#include "game/battle/forms/button_countdown.h"
#include "game/items/item_list.h"

namespace CUI::View {

// One component serves every mode, with the fields of all of them side by side. ShowSection
// switches on the section of the current mode, so a text set for another mode stays unseen.
// m_IsWin links the general part to the sections, and m_IsLessonDone carries a finding of
// ShowLesson over to CleanScene.
class FightResultUI final : public Component {
public:
    void OnCreate() override;
    void OnEnable() override;

private:
    Widget<RawImage> m_RawImage{this, "rawImage"};
    Widget<RawImage> m_SadFace{this, "SadFace"};  // covers the smile of the picture
    Widget<Node> m_WinResultImg{this, "winResultImg"};
    Widget<Node> m_LoseResultImg{this, "loseResultImg"};
    Widget<Node> m_EffectLayerTrans{this, "effectLayerTrans"};
    Widget<Node> m_Sections{this, "Stub"};  // each has a child for a win and one for a loss
    Widget<Node> m_DanmuGo{this, "danmuGo"};
    Widget<Node> m_DanmuBeginTran{this, "danmuBeginTran"};
    Widget<Node> m_DanmuEndTran{this, "danmuEndTran"};
    WidgetList<Text> m_DanmuTexts{this, "Comment"};

    Widget<Text> m_ExpTxt{this, "expTxt"};
    Widget<Text> m_CoinTxt{this, "coinTxt"};
    Widget<Text> m_GradeArenaNameTxt{this, "GradeArenaNameTxt"};
    Widget<Text> m_RankBefore{this, "GradeArenaRankTxt1"};
    Widget<Text> m_RankAfter{this, "GradeArenaRankTxt2"};
    Widget<Text> m_GradeArenaCoinTxt{this, "GradeArenaCoinTxt"};
    Widget<Text> m_GuildDamageTxt{this, "GuildDamageTxt"};
    Widget<Text> m_ExpInstanceProcessTxt{this, "ExpInstanceProcessTxt"};
    // Switched on from the first up to the level of the lesson.
    WidgetList<Node> m_HardDegreeImgs{this, "Image_"};
    Widget<Text> m_AuditionDamageTxt{this, "AuditionDamageTxt"};
    Widget<Text> m_AuditionScoreTxt{this, "AuditionScoreTxt"};

    // ShowButtons walks the children of m_CloseBtn's parent. A new button must be placed under
    // that same parent, or it won't be shown and hidden with the others.
    Widget<CustomButton> m_CloseBtn{this, "CloseBtn"};
    Widget<CustomButton> m_CloseMainBtn{this, "CloseMainBtn"};
    Widget<CustomButton> m_CloseExpInstanceBtn{this, "CloseExpInstanceBtn"};
    Widget<CustomButton> m_CloseIconInstanceBtn{this, "CloseIconInstanceBtn"};
    Widget<CustomButton> m_NextStageBtn{this, "nextStageBtn"};
    Widget<CustomButton> m_NextExpInstanceBtn{this, "nextExpInstanceBtn"};
    Widget<CustomButton> m_NextIconBtn{this, "nextIconBtn"};
    Widget<CustomButton> m_GradePromoteRewardBtn{this, "GradePromoteRewardBtn"};

    void PlayEffects();
    void StartDanmu();

    // The sections (fight_result_ui_sections.cpp).
    void ShowSection();
    // Runs after ShowSection has set the single close button, so these methods call ShowButtons
    // only where they need another set.
    void ShowMainStage();
    void ShowGradeArena();
    void ShowLesson();
    void ShowButtons(std::initializer_list<CustomButton*> shown);

    Callback<> Unlocked(void (FightResultUI::*action)());
    void CloseHandle();
    void OnCloseIconInstanceBtn();
    // This and the next handler only clean up. Unlike CloseHandle they leave IsShowNextStage and
    // IsNextExpStage untouched, and that is the whole difference between going on and closing.
    void OnNextStageBtn() { CleanScene(); }
    void OnNextExpInstanceBtn() { CleanScene(); }
    void OnNextIconInstanceBtn();
    void OnClickRewardBtn();
    void CleanScene();

    bool m_IsWin = false;
    // Starts locked, so no button works until the timer of OnEnable has run out.
    bool m_IsLock = true;
    // Set on a won lesson. CleanScene reads it to decide on the toast.
    bool m_IsLessonDone = false;
    // Started only for a won lesson that runs automatically and has stages left.
    ButtonCountdown m_Countdown;
};

}  // namespace CUI::View
