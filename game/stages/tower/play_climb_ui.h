// The board of the tower's floor. It is built from every state that the server tells, and plays a throw back: the die,
// the walk, and what each landing brings (play_climb_ui_throw.cpp).
#pragma once

#include "engine/anim/tween.h"
#include "engine/text/text.h"
#include "game/stages/tower/play_climb_item.h"
#include "game/stages/tower/play_climb_walk.h"
#include "ui/framework/base_full_screen.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

class PlayClimbUI final : public BaseFullScreen {
public:
    static void OpenUI();  // with a story at the first visit

private:
    enum class Way { Forward, Back };

    Widget<ListPool> m_ItemGridsPool{this, "ItemGridsPool"};
    Widget<CustomButton> m_PlayBtn{this, "PlayBtn"};
    Widget<CustomButton> m_BuffBtn{this, "BuffBtn"};
    Widget<CustomButton> m_ShopBtn{this, "ShopBtn"};
    Widget<CustomButton> m_ResetBtn{this, "ResetBtn"};
    Widget<CustomButton> m_SweepBtn{this, "SweepBtn"};
    Widget<CustomButton> m_HelpBtn{this, "HelpBtn"};
    Widget<Text> m_FloorTxt{this, "FloorTxt"};
    Widget<Text> m_ResetTxt{this, "ResetTxt"};
    Widget<Text> m_PowerTxt{this, "PowerTxt"};
    Widget<PlayClimbWalk> m_Boy{this, "PlayClimbWalkBoy"};
    Widget<PlayClimbWalk> m_Girl{this, "PlayClimbWalkGirl"};
    Widget<Node> m_MoveTrans{this, "MoveTrans"};
    Widget<Node> m_MaskGo{this, "MaskGo"};
    Widget<Node> m_EffectPage{this, "EffectPage"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnHide() override;
    void OnDestroy() override;

    // The board
    void OnRingLoaded(Node* ring);
    void UpdateMapInfo();
    void CreateMark();
    void PlaceFigure(int gridId);
    void ShowMask(bool isShow);
    PlayClimbItem* CellOf(int gridId) const;
    Vec3 FigurePlaceOn(const PlayClimbItem& cell);
    static void AllowBack(bool isAllowed);
    void OnResetBtn();
    void OnSweepBtn();

    // A throw
    void OnPlayBtn();
    void OnPlayClimbThrowUpdate(const GEvent& event);
    void BeginWalk();
    void MoveShow(int oldGrid, int newGrid, Way way);
    void MoveStep();
    void MoveComplete();
    void JumpShow(int oldGrid, int newGrid);
    void HappenEvent();
    void AnnounceMove(const std::string& text, Way way);
    void BuffHandle(const Velmark::TowerEventInfo& step);
    bool NextResult();
    const Velmark::TowerEventInfo& Step() const;
    Callback<> InPlayback(std::function<void()> step);
    void StopPlayback();

    Ref<PlayClimbWalk> m_ClimbWalk;
    Ref<Node> m_PlayBtnEffectObject;
    int m_Playback = 0;       // counts those that were stopped
    size_t m_Throw = 0;       // the number of its request
    bool m_HasThrow = false;  // the last one was answered
    size_t m_RoundIndex = 0;  // the step of the throw that is shown
    std::vector<Ref<PlayClimbItem>> m_MoveItemList;
    size_t m_MoveIndex = 0;
    Tween m_MoveTween;
};

}  // namespace CUI::View
