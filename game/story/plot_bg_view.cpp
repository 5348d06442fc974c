/*
 * Shows the picture behind a story on two layers. SetBg takes the texture that PlotManager has
 * preloaded and otherwise loads it late by its path. lastbgName holds the picture last asked for,
 * so that repeats are skipped and late results for another picture are dropped.
 */
#include "game/story/plot_bg_view.h"

#include "core/log.h"
#include "core/texts.h"
#include "engine/ui/draw_ahead.h"
#include "game/story/plot_manager.h"
#include "res/load/data_lite.h"

ENG_CLASS(PlotBgView, eng::Component)

namespace CUI::View {

void PlotBgView::SetBg(const std::string& resId) {
    constexpr int kDark = -1, kClear = -2;
    if (resId.empty()) return;
    const auto number = ParseNumber<int>(resId);
    if (!number) return Log::Error("The background of a story is no number: {0}", resId);
    if (number == kDark) return ShowPlain({0, 0, 0, 1});
    if (number == kClear) return ShowPlain({0, 0, 0, 0});
    if (resId == lastbgName) return Log::Info("加载相同剧情背景素材");

    lastbgName = resId;
    m_BackBg->SetColor({0, 0, 0, 1});
    // White shows the texture in its own colours; after ShowPlain the tint is still black or
    // transparent.
    m_baseBg->SetColor({1, 1, 1, 1});
    m_baseBg->SetTexture(PlotManager::Instance().LoadBgRes(resId));
    if (!m_baseBg->GetTexture()) LoadLate(resId);
}

void PlotBgView::ShowPlain(const Color& color) {
    m_BackBg->SetColor(color);
    m_baseBg->SetColor(color);
    // Forgetting the name lets the same picture be set again after a plain colour.
    lastbgName.clear();
}

void PlotBgView::LoadLate(const std::string& resId) {
    // The view may have gone or changed its background by the time the load ends. If "12" is still
    // loading when SetBg("-1") runs, lastbgName is empty and "12" is not shown.
    const auto onLoaded = [view = Ref<PlotBgView>(this), resId](NS_Datalite::ResLoadInfo& info) {
        if (view && view->lastbgName == resId && info.content->success)
            view->m_baseBg->SetTexture(info.content->AssetBundle()->Load<Texture>(resId));
        info.Unload();
    };
    NS_Datalite::DataLite::LoadOne(PlotManager::BgPath(resId), onLoaded);
}

void PlotBgView::Prepare(const std::string& resId) {
    const PlotManager& manager = PlotManager::Instance();
    if (const auto picture = manager.HasBgRes(resId) ? manager.LoadBgRes(resId) : nullptr)
        DrawAhead(std::shared_ptr<const Texture>(picture), m_baseBg->node);
}

void PlotBgView::Clear() {
    m_baseBg->SetTexture(nullptr);
    lastbgName.clear();
}

}  // namespace CUI::View
