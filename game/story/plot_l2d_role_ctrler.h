#pragma once

#include "engine/figures/puppet_hits.h"
#include "engine/figures/puppet_look.h"
#include "game/story/plot_l2d_npc_ctrler.h"

// A puppet with a gaze. Fingers hit it when its template says IsRaycaster=on.
class PlotL2dRoleCtrler final : public PlotL2dNpcCtrler, public eng::LookTarget {
public:
    bool IsLookAt = true;
    bool IsRaycaster = false;

    eng::PuppetHits* Raycaster();  // none when fingers go through it

    // It looks where the target is as seen from the centre; without a target, ahead.
    void BindLookAt(eng::Node* center, eng::LookTarget* target);
    void FaceTo(bool isRefresh, int flag) override;  // to a numbered place on the stage of the story

    eng::Vec3 GetPosition() override { return node->Position(); }
    bool IsActive() override { return ActiveAndEnabled(); }

    void OnCreate() override;

private:
    eng::Ref<eng::LookController> m_lookCtrler;
};
