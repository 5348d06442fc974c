/*
 * Shows items with a sound, an effect and a pop for each item. OpenUI fills a new form or, while
 * one is shown, puts the items and the callback into a queue; OpenQueued unpacks them and goes
 * through OpenUI again. InitUI hooks PopIn into the list, which SetUI then fills.
 */
#include "ui/widgets/rewards_ui.h"

#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/ui/canvas.h"
#include "proto/game_message.pb.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/overlays/toast_top.h"

ENG_CLASS(RewardsUI, BaseEventPop)

namespace CUI::View {

constexpr int kRewardSound = 9;
constexpr int kEffectOrder = 12001;
constexpr float kLockSeconds = 0.2f;  // in which the tap that brought the rewards can't close them

constexpr float kPopSeconds = 0.24f;
// Shorter than a pop, so neighbouring items grow at the same time.
constexpr float kPopPause = 0.05f;
constexpr float kPopScale = 0.6f;

void RewardsUI::OpenUI(const Items& items, const Callback<>& onclose) {
    if (items.empty()) return Log::RedInfo("掉落物品数据为空");
    if (UIManager::Instance().IsUIShow("RewardsUI")) {
        // OpenQueued reads these by position and exact type: the items at 0, the callback at 1,
        // both as shared pointers. Change them only together.
        return UIPopEventManager::Instance().Add(PopEventType::NEW_PROP, std::make_shared<Items>(items),
                                                 std::make_shared<Callback<>>(onclose));
    }
    auto* form = UIManager::Instance().OpenUI<RewardsUI>();
    if (!form) return;
    form->SetUI(items);
    form->OnCloseCallback = onclose;
    ToastTop::Place();
}

void RewardsUI::OpenQueued(const GEvent& event) {
    const auto items = event.GetData<std::shared_ptr<Items>>(0);
    const auto onclose = event.GetData<std::shared_ptr<Callback<>>>(1);
    // Without a queued callback, an empty one takes its place.
    if (items) OpenUI(*items, onclose ? *onclose : Callback<>());
}

// One after another.
static void PopIn(const ItemToggle* item) {
    Node* shown = item->node;
    // Scaled to nothing, the item stays invisible until its turn. The one with index 3 waits 0.15
    // s, jumps to 0.6 of its size and grows to 1, overshooting a little on the way.
    shown->SetLocalScale({});
    Sequence()
        .Wait(kPopPause * static_cast<float>(shown->Index()))
        .Call({shown,
               [shown] {
                   shown->SetLocalScale({kPopScale, kPopScale, 1});
               }})
        .Append(ScaleTo(shown, 1, kPopSeconds).SetEase(Ease::BackOut));
}

void RewardsUI::InitUI() {
    BaseEventPop::InitUI();
    m_ItemList->OnLoadItem = &PopIn;
}

void RewardsUI::OnDisplay() {
    BaseEventPop::OnDisplay();
    ToolKit::PlayUISound(kRewardSound);
}

void RewardsUI::SetUI(const Items& items) {
    UILock = true;
    ToolKit::DelayCall(kLockSeconds, Callback<>(this, [this] { UILock = false; }));
    m_ItemList->Init(items);
    // One above the order of the effect, 12002 over 12001, so that the items are drawn in front of
    // it.
    m_ItemList->node->GetOrAdd<Canvas>()->order = kEffectOrder + 1;
    UIEffectManager::Instance().PlayEffect("ui_tongyong_gongxihuodei_3", m_EffectNode.Get(), {}, 1, kEffectOrder);
}

}  // namespace CUI::View
