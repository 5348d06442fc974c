#pragma once

#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_event_listener.h"

namespace CUI::View {

// What the company has earned while nobody played. It stands on the main screen once idle play has opened and a main
// stage was won.
class MainHookIdle final : public BaseEventListener {
public:
    void PointAtEarnings();

private:
    Widget<CustomButton> m_HookRewardBtn{this, "HookRewardBtn"};
    Widget<CustomButton> m_HookSpeedBtn{this, "HookSpeedBtn"};
    Widget<CustomButton> m_HookRewardView{this, "HookRewardView"};
    Widget<Node> m_ExpEffextContainer{this, "ExpEffextContainer"};
    Widget<Node> m_ExpNoEffect{this, "ExpNoEffect"};
    Widget<Text> m_TxtTime{this, "txtTime"};
    Widget<Text> m_TxtCoin{this, "txtCoin"};

    void AddListeners() override;
    void OnStart() override;

    void OnHookRewardUI();
    void OnHookSpeeUI();
    void ShowHookRewardView();

    void IdleInfoHandler(const GEvent& event);
    void IdleInfoGetHandler(const GEvent& event);
    void AskForInfo();
    void ShowEarnings(const std::shared_ptr<Velmark::SC_IDLE_PLAY_GET>& reply);
    void IdleInfoUI();
    void SecondsTickHandler();
    void ShowProgress();
    void ShowLevel(int level);
    void FlyTo(const Node* target, const char* effect);

    std::shared_ptr<const Velmark::IdlePlayInfo> m_CurInfo;  // none until the server has sent it
    Timer m_SecondsTimer;
    int m_NowSeconds = 0;
    uint64_t m_LastTick = 0;  // of the server's clock
    bool m_IsToPoint = false;
    int m_EffectType = -1;  // how much has come together, from 0 to 3
};

}  // namespace CUI::View
