/*
 * Announces a newly opened system with a banner and an effect on the widget that leads to it.
 * OpenSystem locks the input and sets up three delayed calls: the effect after 0.1 seconds, the
 * banner after 1.1 and the release after 3. Both ReleaseSelf and OnDestroy give the input back,
 * and m_LocksInput keeps that from happening twice.
 */
#include "game/account/system_open_ui.h"

#include "config/config_service.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/anim/tween.h"
#include "engine/base/format.h"
#include "engine/input/input.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(SystemOpenUI, BaseEventPop)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {
namespace {

UIBaseBehaviour* VisibleForm(const std::string& name) {
    UIManager& forms = UIManager::Instance();
    // A form found under this name decides alone: if it is hidden, the sub-forms aren't searched.
    if (BaseForms* form = forms.GetUIIfExist(name)) return form->IsVisible() ? form : nullptr;
    SubBaseForms* part = forms.GetSubFormUI(name);
    return part && part->IsVisible() ? part : nullptr;
}

}  // namespace

void SystemOpenUI::OpenUI(int cid) {
    if (auto* pop = UIManager::Instance().OpenUI<SystemOpenUI>()) pop->OpenSystem(cid);
}

void SystemOpenUI::InitUI() {
    BaseEventPop::InitUI();
    m_BannerText->SetText("");
}

void SystemOpenUI::OpenSystem(int cid) {
    constexpr float kSeconds = 3, kBannerAfter = 1.1f, kEffectAfter = 0.1f;
    LockInput(true);
    // Set up before the config is read, so the pop-up still closes and frees the input when one of
    // the returns below is taken.
    ToolKit::DelayCall(kSeconds, Bind<&SystemOpenUI::ReleaseSelf>(this));

    const auto* system = ConfigService::Instance().SystemOpenCfgList.GetOne(cid);
    if (!system) return;
    // Comes before the widget is looked up, so a system without a visible entry still gets its
    // banner.
    ToolKit::DelayCall(kBannerAfter, Callback<>(this, [this, system] { PlayBanner(system->Name); }));

    const auto* widget = ConfigService::Instance().UIWidgetsTableCfgList.GetOne(system->WidgetId);
    if (!widget) return;
    UIBaseBehaviour* host = VisibleForm(widget->HostForms);
    if (!host) return Log::HarmlessError("界面不存在");  // the player may have gone elsewhere meanwhile
    const Ref<Node> entry = host->FindTransform(widget->WidgetPath);
    ToolKit::DelayCall(kEffectAfter, Callback<>(this, [this, system, entry] {
                           // Tested when the effect is due, as the path may lead to no node.
                           if (entry) PlayUnlockEffect(system->EffectType, *entry);
                       }));
}

void SystemOpenUI::PlayBanner(const std::string& name) {
    constexpr int kSound = 38;
    constexpr float kSeconds = 0.5f;
    ToolKit::PlayUISound(kSound);
    m_BannerText->SetText(Format("{0} 开启", name));
    const auto moveIn = [this](Node*) { MoveYTo(m_Banner.Get(), 0, kSeconds); };
    // Sorted one above the unlock effect, which may still be playing.
    UIEffectManager::Instance().PlayEffect("ui_rukoukaiqi_3", m_Banner.Get(), {}, 1,
                                           UINodesManager::TOP_SORTING_ORDER + 2, Callback<Node*>(this, moveIn));
}

void SystemOpenUI::PlayUnlockEffect(int type, const Node& entry) {
    constexpr int kLocked = 1;
    // Moved onto the entry first, since the effect plays under this node.
    m_EffectNode->SetPosition(entry.WorldCenter());
    UIEffectManager::Instance().PlayEffect(type == kLocked ? "ui_kaisuo_3" : "ui_quanquan_3", m_EffectNode.Get(), {}, 1,
                                           UINodesManager::TOP_SORTING_ORDER + 1);
}

void SystemOpenUI::ReleaseSelf() {
    LockInput(false);
    BaseEventPop::ReleaseSelf();
}

void SystemOpenUI::OnDestroy() {
    LockInput(false);
    BaseEventPop::OnDestroy();
}

// The next one may hold the lock already when this one is destroyed.
void SystemOpenUI::LockInput(bool locked) {
    // Passes on changes only: a pop-up that has already unlocked doesn't unlock again in OnDestroy
    // and so can't undo the lock of its successor.
    if (std::exchange(m_LocksInput, locked) != locked) Input::Lock(locked);
}

}  // namespace CUI::View
