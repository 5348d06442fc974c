/*
 * Lines up news by priority and sends them one at a time as events named after their id. The first
 * of them starts a short delay; Next then sends the foremost, and GoOn tries the following one
 * unless a partner's visit is shown. While IsPlaying is set, Next leaves the queue alone.
 */
#include "ui/framework/ui_pop_event_manager.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "ui/framework/ui_manager.h"

static constexpr float kPause = 0.01f;  // in which further news of the same message arrive

void UIPopEventManager::AddEvent(int cid, std::vector<eng::Value> args) {
    Log::Info("添加弹窗事件:{0}", cid);
    const auto* row = ConfigService::Instance().UIPopEventCfgList.GetOne(cid);
    if (!row) return Log::Error("弹窗事件未配置");
    // The place is before the first lower priority, so equals keep their order: with 5, 3, 3
    // waiting, a 4 goes second and another 3 last.
    const auto behind = std::find_if(m_Waiting.begin(), m_Waiting.end(),
                                     [&](const Waiting& other) { return other.priority < row->Priority; });
    m_Waiting.insert(behind, {cid, row->Priority, GEvent(std::to_string(cid), std::move(args))});
    // Only news that find the queue empty start the delay; later ones join the queue that is
    // already due.
    if (m_Waiting.size() == 1) ToolKit::DelayCall(kPause, eng::Bind<&UIPopEventManager::Next>(this));
}

void UIPopEventManager::Next() {
    if (m_Waiting.empty() || IsPlaying) return;
    const Waiting next = std::move(m_Waiting.front());
    // It is taken out before it is sent, as listeners may add news or call Next themselves.
    m_Waiting.erase(m_Waiting.begin());
    Log::Info("执行弹窗事件:{0}", next.cid);
    ToolKit::DelayCall(kPause, eng::Bind<&UIPopEventManager::GoOn>(this));
    EventManager::SendEvent(next.event);
}

// Some news open nothing, and would keep all others waiting. A partner's visit calls Next at its end.
void UIPopEventManager::GoOn() {
    if (!UIManager::Instance().IsUIShow("PartnerVisitPop")) Next();
}

void UIPopEventManager::Print() const {
    for (const Waiting& waiting : m_Waiting)
        Log::Info("{0}", waiting.cid);
}

void UIPopEventManager::AddListener(int cid, const EventManager::callback& opens) {
    // The name must be the same text that AddEvent builds: 4201 listens to "4201".
    EventManager::AddListener(std::to_string(cid), opens);
}

void UIPopEventManager::RemoveListener(int cid, const EventManager::callback& opens) {
    EventManager::RemoveListener(std::to_string(cid), opens);
}
