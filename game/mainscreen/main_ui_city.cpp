// The part of MainUI that leads out into the city: the corners of the screen leave, the room comes nearer, and the map
// of the city fades in over it.
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/anim/animator.h"
#include "game/mainscreen/main_ui.h"
#include "game/stages/pve_instance_ui.h"
#include "ui/chrome/header_ui.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

namespace CUI::View {

void MainUI::OpenPVEInstanceUI() {
    m_Mask->SetActive(true);
    Node* room = ShowTempDayBG();
    m_CurBG->SetActive(false);
    HeaderUI::Instance->Show(false);
    m_BtnHideUI->Show(false);
    m_WasIdleShown = m_MainHookIdle->ActiveSelf();
    m_MainHookIdle->SetActive(false);

    m_IsCityShown = false;
    m_Live2dTouch->node->Get<AnimatorPlay>()->Play("live2dtouch");
    m_ClickHideLayer->Play("clickhidelayer");
    constexpr float kCityComes = 6.f / 11;
    const auto showInTime = [this](float time) {
        if (time >= kCityComes) ShowCity();
    };
    // A long frame may leave out all of the way, but not its end.
    room->Get<AnimatorPlay>()->Play("bgshell", Bind<&MainUI::ShowCity>(this), Callback<float>(this, showInTime));
}

// It lies directly behind the main screen, and stays until the city has come.
Node* MainUI::ShowTempDayBG() {
    Node* room = UiTool::InstantiateObject("DayBg");
    UiTool::SetParent(UINodesManager::NormalUIRoot(), room, true, "TempDayBG");
    room->SetIndex(node->Index());
    room->Find("eff")->SetActive(true);
    LightRoom(room);
    m_TempDayBG = room;
    return room;
}

void MainUI::ShowCity() {
    if (std::exchange(m_IsCityShown, true)) return;
    Log::Info("actionCallback");
    constexpr float kOutOfSight = 0.5f;
    ToolKit::DelayCall(kOutOfSight, Bind<&MainUI::ComeBack>(this));
    PVEInstanceUI::OpenUIFromMain();
}

// Everything stands where it was before the player comes home. A clip that was cut off would go on holding its last
// picture.
void MainUI::ComeBack() {
    m_CurBG->SetActive(true);
    m_BtnHideUI->Show(true);
    m_MainHookIdle->SetActive(m_WasIdleShown);
    for (const Node* moved : {m_Live2dTouch->node, m_ClickHideLayer->node}) {
        auto* animator = moved->Get<Animator>();
        animator->PlayFrom(animator->State(), 0);
        animator->SetEnabled(false);
    }
    m_Mask->SetActive(false);
}

void MainUI::OnDestroy() {
    BaseFullScreen::OnDestroy();
    Destroy(m_TempDayBG);
}

}  // namespace CUI::View
