/*
 * Each stage is a camera that draws its figures into a render texture. Figures come in by a direct
 * load, an asynchronous one or a bundle. All three ways first mark the name in m_LoadingSet and
 * end in Place, which lifts the mark, puts the figure under L2dRoot and records it with its touch
 * areas. OnFrame turns a new touch into a ray against those areas. The static s_Stages lists the
 * living stages, so that MgrClear can end them together.
 */
#include "res/live2d/live2d_rt_mgr.h"

#include "core/log.h"
#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/base/error.h"
#include "engine/input/input.h"
#include "game/story/plot_l2d_role_ctrler.h"
#include "game/story/plot_manager.h"
#include "res/load/data_lite.h"
#include "res/path_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"
#include "ui/framework/ui_utils.h"

ENG_CLASS(Live2dRTMgr, eng::Component)

using eng::Node;
using eng::Ref;
using eng::Template;
using eng::Vec2;
using eng::Vec3;
using NS_Datalite::DataLite;
using NS_Datalite::ResLoadInfo;

namespace {

constexpr float kApart = 1000;  // between stages
constexpr float kHalfHeight = 5.2f;

std::string PathOf(const std::string& roleName) {
    return eng::Format("Live2D/{0}/{0}", roleName);
}

}  // namespace

// The main interface's stage stands at x 0. The others count up from s_Index 1, so they stand at
// 1000, 2000 and so on, which keeps their figures apart. A place isn't given out again until
// MgrClear resets the count.
Live2dRTMgr* Live2dRTMgr::LoadL2dNode(const std::string& prefname, bool isMainUI) {
    Node* made = UiTool::InstantiateObject("Live2D");
    made->name = prefname;
    made->SetPosition({isMainUI ? 0 : kApart * static_cast<float>(s_Index++), 0, 0});
    return made->Get<Live2dRTMgr>();
}

void Live2dRTMgr::MgrClear() {
    s_Index = 1;
    // The list is emptied before the loop because Release erases from s_Stages, which would upset
    // a loop running over it.
    for (const Ref<Live2dRTMgr>& stage : std::exchange(s_Stages, {})) {
        if (stage) stage->Release();
    }
}

void Live2dRTMgr::OnCreate() {
    s_Stages.push_back(this);
    InitRT();
}

// Narrow screens show more above and below, as the interface does, so that figures fit their surroundings.
void Live2dRTMgr::InitRT() {
    // The old texture goes first, so that calling this again for a new screen size doesn't leave
    // it behind.
    UIUtils::SafeDestroyRenderTexture(L2dCamera->target);
    UIUtils::CreateRenderTexture(L2dCamera->target, "Live2dRT");
    // At a vertical scale of 1.25 the half height becomes 5.2 * 1.25 = 6.5.
    L2dCamera->halfHeight = kHalfHeight * UIUtils::GetRealScreenScale().y;
}

void Live2dRTMgr::OnDestroy() {
    // Does nothing after Release, which has already taken the stage off the list. It matters when
    // the node is destroyed in another way.
    std::erase(s_Stages, Ref<Live2dRTMgr>(this));
    UIUtils::SafeDestroyRenderTexture(L2dCamera->target);
}

Vec3 Live2dRTMgr::UIToWorldPos(const Node* center, Vec3 offset) const {
    Vec3 place = UIUtils::UIPointToWorldPoint(*UINodesManager::UICamera(), *L2dCamera, center->Position(), offset);
    place.z = offset.z;  // forms lie at several depths, hidden ones behind the camera
    return place;
}

// The mark covers only a load under way. Once Place has lifted it, asking again makes a second
// figure of the same name; GetRoleFromPool is the way to get the one that is there.
PlotL2dRoleCtrler* Live2dRTMgr::LoadL2dRole(const std::string& roleName) {
    if (!m_LoadingSet.insert(roleName).second) return nullptr;
    const auto model = eng::Assets::Load<Template>(PathOf(roleName));
    if (!model) throw eng::Error("角色资源不存在:" + roleName);
    return Place(roleName, *model);
}

// Calls back before it returns. The callback gets null when an asynchronous load of the same name
// is still under way, because LoadL2dRole then refuses.
void Live2dRTMgr::GetRoleFromPool(const std::string& resId, const RoleCallback& loadsuccess) {
    for (const Ref<PlotL2dRoleCtrler>& role : m_L2dRoleCache) {
        if (role && role->ResId() == resId) return loadsuccess(role.Get());
    }
    loadsuccess(LoadL2dRole(resId));
}

void Live2dRTMgr::AsynLoadL2dRoleByRes(const std::string& roleName, RoleCallback callback) {
    if (!m_LoadingSet.insert(roleName).second) return;
    eng::Assets::LoadAsync<Template>(PathOf(roleName), {this, [=, this](const std::shared_ptr<Template>& model) {
                                                            if (model) callback(Place(roleName, *model));
                                                        }});
}

void Live2dRTMgr::AsynLoadL2dRoleByAB(const std::string& roleName, RoleCallback callback) {
    if (!m_LoadingSet.insert(roleName).second) return;
    const auto onLoaded = [=, this](ResLoadInfo& info) {
        const auto models = info.content->GetPreloadObject<Template>();
        // This only asks for the unload: the bundle is given back after this callback has
        // returned. The templates are held by models meanwhile.
        info.Unload();
        // Also the way a failed load shows itself, since its node has no preloaded objects.
        if (models.empty()) return Log::Error("AB加载失败");
        callback(Place(roleName, *models.front()));
    };
    // Without the preload the list read above would be empty even for a good bundle.
    DataLite::LoadOne(PathManager::BundlePath(PathManager::AB_PlotRole, roleName), {this, onLoaded},
                      NS_Datalite::PreLoadABRes::Yes);
}

PlotL2dRoleCtrler* Live2dRTMgr::Place(const std::string& roleName, const Template& model) {
    // Lifted before anything can throw, so that a figure without its script doesn't block its
    // name.
    m_LoadingSet.erase(roleName);
    Node* made = model.Make(L2dRoot.Get());
    UiTool::SetLayerForAll(made, L2dRoot->layer);
    auto* role = made->Get<PlotL2dRoleCtrler>();
    if (!role) {
        // Removed before the throw, or the useless figure would stay on the stage.
        Destroy(made);
        throw eng::Error("L2d角色未绑定控制脚本:" + roleName);
    }
    // GetRoleFromPool finds the figure by this name.
    role->SetResId(roleName);
    role->Preprocess();
    m_L2dRoleCache.push_back(role);
    if (eng::PuppetHits* hits = role->Raycaster()) m_Raycasters.push_back(hits);
    return role;
}

// Each call makes another node. The stage keeps no record of it, so Clear leaves it, and it goes
// at the latest with the stage.
Node* Live2dRTMgr::LoadLookAtTarget() {
    return Node::Create("LookAtTarget", L2dRoot.Get())->Add<eng::LookPoint>()->node;
}

// Without isDestroy the cache is kept, so that GetRoleFromPool can hand out the same figures
// again.
void Live2dRTMgr::Clear(bool isDestroy) {
    for (const Ref<PlotL2dRoleCtrler>& role : m_L2dRoleCache) {
        if (role) role->Release(isDestroy);
    }
    if (isDestroy) m_L2dRoleCache.clear();
    m_Raycasters.clear();
    m_LoadingSet.clear();
}

void Live2dRTMgr::Release() {
    Clear(true);
    std::erase(s_Stages, Ref<Live2dRTMgr>(this));
    Destroy(node);
}

// Each time that a finger comes down, until all have left.
void Live2dRTMgr::OnFrame() {
    if (!L2dCamera->Enabled() || !IsInterAct || PlotManager::Isplaying) return;
    const auto touches = eng::Input::Touches();
    // Fingers that have just left may still be in the list, so they are passed over by their
    // phase.
    const auto down = std::find_if(touches.begin(), touches.end(), [](const eng::Touch& touch) {
        return touch.phase != eng::TouchPhase::Ended && touch.phase != eng::TouchPhase::Cancelled;
    });
    const bool isTouched = down != touches.end();
    // Only the change from no finger to some counts. Over five frames with none, down, down, none,
    // down, Touch runs in the second and the fifth. A further finger beside one that stays down
    // does nothing.
    if (std::exchange(m_IsTouched, isTouched) != isTouched && isTouched) Touch(down->position);
}

void Live2dRTMgr::Touch(Vec2 screen) {
    Vec3 place(screen, 0);
    UIUtils::UIScreenToWorld(place);
    const eng::Ray ray = L2dCamera->ScreenRay(place.Xy());
    // Figures are tried in the order in which they were placed, not by depth, and the first one
    // hit ends the search.
    for (const Ref<eng::PuppetHits>& figure : m_Raycasters) {
        const auto area = figure ? figure->Raycast(ray) : std::nullopt;
        // Called as the finger comes down, despite its name.
        if (area) return OnTouchEnd(figure->node->name, *area);
    }
}
