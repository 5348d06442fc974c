// Who meets whom, before a battle. A feature opens it and says which battle it is, and how to ask for it:
//
//     if (auto* pop = UIManager::Instance().OpenUI<FightBeforePop>())
//         pop->SetPanelInfo(FightMode::Guild, row->StageID, row->PassDrop,
//                           [id] { DataAccess::fightModel->CsGuildChallengeStage(id); });
//
// Except for the tower's events and a grade's promotion the busy overlay stays up until the battle loads.
#pragma once

#include <optional>

#include "config/rows/battle.h"
#include "engine/ui/image.h"
#include "game/battle/fight_model.h"
#include "game/battle/forms/button_countdown.h"
#include "game/items/item_list.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Holds one pending battle at a time: a mode, the action that asks for it, and the rows of its
// stage. Callers reach it through the two public setters only. A panel that has been opened but
// not set still stands on the mode Main.
class FightBeforePop final : public BasePop {
public:
    // The mode Main needs nothing more: it is the next main stage.
    void SetPanelInfo(FightMode mode, int stageId = 0, int dropId = 0, const Callback<>& fightHandler = {},
                      const std::optional<std::vector<int>>& dropIdList = {});
    // The drop list is required here. In SetPanelInfo it is optional, so there a missing list and
    // an empty one can be told apart. The last three arguments are plain ints in a row: swapping
    // two of them still compiles.
    void SetExpInstance(int stageId, const std::vector<int>& dropIdList, const Callback<>& fightHandler, int hardLevel,
                        int current, int all);

private:
    // The strings are node names in the layout, so a rename has to be made in both places. The
    // compiler can't notice a mismatch.
    Widget<CustomButton> m_ChallengeBtn{this, "CustomBtn1"};
    Widget<CustomButton> m_FiveFightBtn{this, "CustomBtn5"};
    Widget<CustomButton> m_PromoteBtn{this, "PromoteBtn"};
    Widget<Text> m_StageNumTxt{this, "StageNum"};
    Widget<Text> m_StageNameTxt{this, "StageName"};
    Widget<Node> m_Audition{this, "Audition"};
    Widget<Node> m_AuditionTittleTxt{this, "AuditionTittleTxt"};
    Widget<Text> m_PlayerTitle{this, "tittleTipsTxt1"};
    Widget<RawImage> m_PlayerImage{this, "RawImage1"};
    Widget<Text> m_PlayerName{this, "TextName1"};
    Widget<Text> m_PlayerPower{this, "TextScount1"};
    Widget<Node> m_Rival{this, "Rival"};
    Widget<Text> m_BossTitle{this, "tittleTipsTxt2"};
    Widget<RawImage> m_BossImage{this, "RawImage2"};
    // The end of the boss picture's way is a node of the layout, while its beginning is kept as a
    // value in m_BossImageBegin.
    Widget<Node> m_BossImageEnd{this, "RawImage2End"};
    Widget<Text> m_BossName{this, "TextName2"};
    Widget<Text> m_RecommendedPower{this, "TextScount2"};
    Widget<Node> m_DropCaption{this, "DownText"};
    Widget<Node> m_NeedsTask{this, "NeedsTask"};
    Widget<ItemList> m_StageItemList{this, "ItemList"};
    Widget<Node> m_NoDrops{this, "NoDrops"};
    Widget<Node> m_Lesson{this, "ExpInstanceGo"};
    WidgetList<Node> m_HardDegreeImgs{this, "Image_"};
    Widget<CustomButton> m_AutoBtn{this, "autoBtn"};
    Widget<CustomButton> m_HandleBtn{this, "handleBtn"};
    Widget<Node> m_EffectLayer{this, "EffectLayer"};
    Widget<Node> m_Effect{this, "Effect"};

    // Private here, so these overrides are reached from outside through the base class.
    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void TakeMainStage();
    void UpdateRoleInfo();
    void ShowNeededTask();
    void SetBossInfo(const Velmark::Core::Model::StagesCfg& stage);
    void MoveInRoleImage();
    void OnPromoteBtn();
    // Both buttons go through SetAuto, so the two choices can't drift apart in what they change.
    void OnAutoBtn() { SetAuto(true); }
    void OnHandleBtn() { SetAuto(false); }
    void SetAuto(bool isAuto);
    void OnOneFightOver();
    void OnFiveFightOver();
    void BeginEffect();
    // Two floats side by side: mind their order, since a swapped call compiles too.
    void AwaitSeries(float seconds, float patience);
    void ShowSeriesResult();
    void OnStagePassed();
    void FightBeforeInfoUpdate();

    FightMode m_Mode = FightMode::Main;
    Callback<> m_FightAction;
    // Neither row is owned by the pop. Both are null until a stage has been taken.
    const Velmark::Core::Model::MainStageCfg* m_MainStageCfg = nullptr;
    const Velmark::Core::Model::StagesCfg* m_StagesCfg = nullptr;
    Vec2 m_BossImageBegin;
    // Members rather than locals, so the slide and the countdown can still be reached once the
    // method that started them has returned.
    Tween m_Slide;
    ButtonCountdown m_Countdown;
};

}  // namespace CUI::View
