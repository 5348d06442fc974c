/*
 * Turns a config row into a playing interaction: the row's type names the prefab, which is made
 * below this node and started. One interaction is current at a time. Whatever keeps a new one from
 * playing, its end callback still runs, so that the story does not hang.
 */
#include "game/story/interact_manager.h"

#include "config/config_service.h"
#include "core/log.h"
#include "game/story/plot_tool.h"

ENG_CLASS(InteractManager, eng::Component)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

// The next one may begin before this one has ended: in the first step of the story that an answer pushes.
void InteractManager::Play(int id, const Callback<>& endAct) {
    const auto* row = ConfigService::Instance().PlotInteractiveCfgList.GetOne(id);
    const bool isBusy = m_CurInter && m_CurInter->IsPlaying;
    // The former interaction goes in any case, without its callback. Its state is read above
    // because releasing it clears the flag.
    Release();
    if (isBusy) {
        Log::Error("正在交互中");
    } else if (!row) {
        Log::Error("未找到交互配置{0}", id);
    } else if (const Ref<Interaction> view = m_CurInter = GetFromPool(GetResNameById(row->Type))) {
        // Holds its own reference, since m_CurInter may point to the next interaction by then.
        return view->Play(*row, [view, endAct] {
            if (view) view->Release();
            endAct();
        });
    }
    endAct();
}

std::string InteractManager::GetResNameById(int type) {
    switch (type) {
        case Interaction::kAgainstTime:
        case Interaction::kChoice:
            return "QTE";
        case Interaction::kCall:
            return "MobilePhone";
        case Interaction::kChat:
            return "Wechat";
        default:
            return "";
    }
}

Interaction* InteractManager::GetFromPool(const std::string& name) {
    Node* made = PlotTool::Make(name, node);
    if (!made) return nullptr;
    if (auto* view = made->Get<Interaction>()) return view;
    Log::Error("获取交互实例失败");
    // Otherwise the useless node would stay below this one.
    Destroy(made);
    return nullptr;
}

void InteractManager::Release() {
    if (m_CurInter) m_CurInter->Release();
    m_CurInter = nullptr;
}

}  // namespace CUI::View
