/*
 * Forwards delayed calls to DelayManager and adds helpers for nodes, toasts, interface sounds and
 * freeing resources. The toast and the clean-up are themselves built on DelayCall, so their later
 * steps run after the calling method has returned. The node helpers that create children share
 * PlaceIn, which gives a child its parent's layer and a neutral transform.
 */
#include "core/tool_kit.h"

#include "config/config_service.h"
#include "core/log.h"
#include "engine/anim/tween.h"
#include "engine/assets/assets.h"
#include "engine/ui/event_trigger.h"
#include "engine/ui/group.h"
#include "res/load/res_ab_manager.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/draw_image_manager.h"

using eng::Node;

std::string ToolKit::DelayCall(float t, const DelegateEnums::NoneParam& fn, const std::string& ID, bool realTimeMode) {
    return DelayManager::Instance().AddDelay(t, fn, ID, realTimeMode);
}

std::string ToolKit::DelayCall(float t, const DelegateEnums::DataParam& fn, const eng::Value& data,
                               const std::string& ID, bool realTimeMode) {
    return DelayManager::Instance().AddDelay(t, fn, data, ID, realTimeMode);
}

void ToolKit::StopDelayCall(const std::string& id) {
    DelayManager::Instance().StopDelay(id);
}

void ToolKit::StopDelayCall(const DelegateEnums::NoneParam& fn) {
    DelayManager::Instance().StopDelay(fn);
}

void ToolKit::StopDelayCall(const DelegateEnums::DataParam& fn) {
    DelayManager::Instance().StopDelay(fn);
}

static void PlaceIn(Node* parent, Node* child) {
    child->SetParent(parent, false);
    child->SetLocalPosition({});
    child->SetLocalRotation({});
    child->SetLocalScale({1, 1, 1});
    // Set on the child itself; nodes below it aren't visited here.
    child->layer = parent->layer;
}

Node* ToolKit::AddChildIn(Node* parent) {
    Node* child = Node::Create();
    if (parent) PlaceIn(parent, child);
    return child;
}

// Without an asset the result is null. Without a parent the copy is returned as it was made,
// neither activated nor placed.
Node* ToolKit::AddChildIn(Node* parent, const Node* asset) {
    if (!asset) return nullptr;
    Node* copy = Instantiate(asset);
    if (!parent) return copy;
    copy->SetActive(true);
    PlaceIn(parent, copy);
    return copy;
}

void ToolKit::RemoveAllChild(Node* node) {
    if (!node) return;
    // Walks a copy of the list, since destroying a child may change the parent's own list during
    // the loop.
    for (Node* child : std::vector(node->Children().begin(), node->Children().end()))
        Destroy(child);
}

// The parent must not be null and isn't compared itself. Each level is searched fully before any
// branch is entered: with children A and X, where A also has a child X, the direct X is found.
Node* ToolKit::FindChildDeep(Node* parent, std::string_view name) {
    for (Node* child : parent->Children()) {
        if (child->name == name) return child;
    }
    for (Node* child : parent->Children()) {
        if (Node* found = FindChildDeep(child, name)) return found;
    }
    return nullptr;
}

// Each call appends another pair, so binding the same widget twice makes both pairs fire.
void ToolKit::BindUIEvent(Node* widget, eng::Callback<eng::PointerEvent&> uiEvent,
                          eng::Callback<eng::PointerEvent&> uiEventDe) {
    auto& entries = widget->GetOrAdd<eng::EventTrigger>()->entries;
    entries.push_back({eng::HandlerKind::Select, std::move(uiEvent)});
    entries.push_back({eng::HandlerKind::Deselect, std::move(uiEventDe)});
}

static eng::Tween Rise(const eng::Ref<Node>& tip, eng::Vec3 way) {
    return eng::MoveBy(tip, way, 0.25f).SetEase(eng::Ease::QuadInOut).InRealTime().InWholeUnits();
}

// The idle time counts from the start, not from the end of the first rise. With 2 seconds the tip
// rises until 0.25, starts to rise and fade at 2 and is hidden at about 2.25. By then it has moved
// by twice moveUpPos, which is why hide puts it back at originLocalPos.
void ToolKit::ShowToastOfEverything(Node* trans, eng::Vec3 originLocalPos, eng::Vec3 moveUpPos, float idleDuration) {
    const eng::Ref<Node> tip = trans;
    const auto hide = [tip, originLocalPos] {
        tip->SetLocalPosition(originLocalPos);
        tip->SetActive(false);
        // The fade leaves the alpha at 0, so without this the tip would be invisible when it is
        // next shown.
        if (auto* group = tip->Get<eng::Group>()) group->alpha = 1;
    };
    const auto leave = [tip, moveUpPos, hide] {
        Rise(tip, moveUpPos);
        eng::FadeTo(tip->Get<eng::Group>(), 0, 0.25f).SetEase(eng::Ease::Linear).OnDone({tip, hide});
    };
    Rise(tip, moveUpPos);
    // The tip is the owner of the callback, which ties the wait to the tip's life.
    DelayCall(idleDuration, {tip, leave});
}

void ToolKit::PlayUISound(int32_t soundId) {
    const auto& sounds = Velmark::Core::XProto::ConfigService::Instance().SoundCfgList;
    // An empty table is logged as an error, whereas an id that a filled table lacks is passed over
    // silently.
    if (!sounds.Count()) return Log::Error("找不到音效表配置 soundId：{0}", soundId);
    if (const auto* row = sounds.GetOne(soundId))
        SoundManager::Instance().PlaySESound(static_cast<uint32_t>(row->SoundId));
}

static void FreeUnused() {
    eng::Assets::UnloadUnused();
    Log::Info("清理内存结束");
}

// Bundles and atlases are let go first. The sweep for unused assets follows a second later, when
// what they alone held can be found unused.
void ToolKit::ClearAllRes() {
    NS_Datalite::ResABManager::UnloadAll();
    DrawImageManager::Instance().ClearAtlas();
    DelayCall(1, &FreeUnused);
}
