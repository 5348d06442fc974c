/*
 * Puts one figure at a time on this node. It comes from a bundle through BeginLoad or from the
 * cache through TakeOrLoad, and both ways end in Place, which keeps it, starts "idle" and runs the
 * callback. m_Wanted decides whether a load that comes back late may still place its figure.
 */
#include "res/spine/ui_spine_loader.h"

#include "core/data_access.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "res/load/data_lite.h"
#include "res/path_manager.h"
#include "res/spine/skin_model.h"
#include "res/spine/ui_spine_cache.h"
#include "ui/framework/ui_tool.h"

using namespace NS_Datalite;

ENG_CLASS(UISpineLoader, eng::Component)

void UISpineLoader::BeginLoad(const std::string& spineName, const eng::Callback<>& done) {
    curSpineName = spineName;
    m_DoneFn = done;
    const std::string path = PathManager::BundlePath(PathManager::AB_UISpine, spineName);
    // Two calls in a row on a new loader take the wishes 1 and 2; the answer to the first then
    // finds 2 in m_Wanted and is just unloaded.
    const auto place = [this, wish = ++m_Wanted](ResLoadInfo& info) {
        const auto figures = info.content ? info.content->GetPreloadObject<eng::Template>()
                                          : std::vector<std::shared_ptr<eng::Template>>();
        if (!figures.empty() && wish == m_Wanted) {
            // The old figure goes only now, so the node isn't empty while the new one loads.
            RemoveFigure();
            Place(figures.front()->Make(node));
        }
        info.Unload();
    };
    DataLite::LoadOne(path, {this, place}, PreLoadABRes::Yes);
}

void UISpineLoader::TakeOrLoad(const std::string& spineName, const eng::Callback<>& done) {
    // Comes before the search, so that a cell which asks for the same figure again can get its own
    // one back.
    GiveBack();
    eng::Node* cached = UISpineCache::Ins()->GetCache(spineName);
    if (!cached) return BeginLoad(spineName, done);
    // The cache matches a part of the name, and Place names the node after curSpineName, so the
    // full name is taken over.
    curSpineName = cached->name;
    m_DoneFn = done;
    cached->SetParent(node, false);
    Place(cached);
}

void UISpineLoader::GiveBack() {
    // Has to come before Clear, which removes the children of this node: by then the figure hangs
    // in the cache.
    if (spineGraphic) UISpineCache::Ins()->SetCache(spineGo.Get());
    Clear();
}

void UISpineLoader::Place(eng::Node* figure) {
    spineGo = figure;
    spineGo->name = curSpineName;
    UiTool::SetLayerForAll(spineGo.Get(), node->layer);
    spineGraphic = spineGo->Get<eng::SkeletonGraphic>();
    // Without a graphic the callback doesn't run, and GiveBack won't park the node but just
    // removes it.
    if (!spineGraphic) return Log::Error("{0} has no figure for forms", curSpineName);
    SetAnimation("idle");
    m_DoneFn();
}

void UISpineLoader::Clear() {
    ++m_Wanted;
    RemoveFigure();
}

void UISpineLoader::RemoveFigure() {
    if (spineGo) ToolKit::RemoveAllChild(node);
    spineGo = nullptr;
    spineGraphic = nullptr;
}

// Does nothing until the figure is there, so after BeginLoad it belongs in the callback.
void UISpineLoader::SetScalePos(float scale, eng::Vec3 pos) {
    if (!spineGo) return;
    spineGo->SetLocalScale({scale, scale, scale});
    spineGo->SetLocalPosition(pos);
}

void UISpineLoader::SetAnimation(const std::string& name) {
    if (spineGraphic) spineGraphic->SetAnimation(name, true);
}

void UISpineLoader::SetRaycastTarget(bool on) {
    if (spineGraphic) spineGraphic->catchesTouches = on;
}

void UISpineLoader::ChangeAllSkin(const std::string& newSkinName) {
    if (spineGraphic) DataAccess::skinModel->ChangeAllSpineSkin(*spineGraphic, newSkinName);
}
