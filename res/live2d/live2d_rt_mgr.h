// A small stage of its own, on which live figures act. Forms show its picture:
//
//     m_RTMgr = Live2dRTMgr::LoadL2dNode("Live2dRoot", false);
//     m_Picture->SetTexture(m_RTMgr->RT());
//     m_RTMgr->LoadL2dRole("lumao")->PlayAnim("i_01");
//
// Figures act at depth 0 and wait far behind, out of view. Stages end with Release.
#pragma once

#include <set>
#include <string>
#include <vector>

#include "engine/gfx/camera.h"
#include "engine/scene/widget.h"

class PlotL2dRoleCtrler;

namespace eng {
class PuppetHits;
class Template;
}  // namespace eng

class Live2dRTMgr final : public eng::Component {
public:
    using RoleCallback = eng::Callback<PlotL2dRoleCtrler*>;

    static Live2dRTMgr* LoadL2dNode(const std::string& prefname, bool isMainUI);
    static void MgrClear();  // ends all stages
    static const std::vector<eng::Ref<Live2dRTMgr>>& Live2DRTMgrs() { return s_Stages; }

    eng::Widget<eng::Camera> L2dCamera{this, "L2dCamera"};
    eng::Widget<eng::Node> L2dRoot{this, "RolePool"};

    bool IsInterAct = false;                                           // fingers touch the figures
    eng::Callback<const std::string&, const std::string&> OnTouchEnd;  // whom, and where

    void InitRT();  // again when the screen has another size
    const std::shared_ptr<eng::RenderTexture>& RT() const { return L2dCamera->target; }
    float X_OffSet() const { return node->Position().x; }
    void ShowRTCamera(bool isShow) { L2dCamera->SetEnabled(isShow); }

    // Where something of the interface lies on this stage.
    eng::Vec3 UIToWorldPos(const eng::Node* center, eng::Vec3 offset) const;

    // None while the same one is still on its way. One that doesn't exist raises an error.
    PlotL2dRoleCtrler* LoadL2dRole(const std::string& roleName);
    void GetRoleFromPool(const std::string& resId, const RoleCallback& loadsuccess);  // loads only who isn't there yet

    // These never call back on failure, nor while the same one is still on its way.
    void AsynLoadL2dRoleByRes(const std::string& roleName, RoleCallback callback);
    void AsynLoadL2dRoleByAB(const std::string& roleName, RoleCallback callback);

    const std::vector<eng::Ref<PlotL2dRoleCtrler>>& L2dRoleCache() const { return m_L2dRoleCache; }
    eng::Node* LoadLookAtTarget();

    void Clear(bool isDestroy);  // the figures go, or only leave the view
    void Release();

    void OnCreate() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    PlotL2dRoleCtrler* Place(const std::string& roleName, const eng::Template& model);
    void Touch(eng::Vec2 screen);

    static inline std::vector<eng::Ref<Live2dRTMgr>> s_Stages;
    static inline int s_Index = 1;

    std::vector<eng::Ref<PlotL2dRoleCtrler>> m_L2dRoleCache;
    std::vector<eng::Ref<eng::PuppetHits>> m_Raycasters;
    std::set<std::string> m_LoadingSet;
    bool m_IsTouched = false;
};
