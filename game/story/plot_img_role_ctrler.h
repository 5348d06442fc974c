// A role of three pictures from the atlas NAME_Atlas: the body NAME, eyes NAME_yan1 to 3 and mouths NAME_zui1 to 3.
#pragma once

#include "core/timer_heap.h"
#include "engine/loop/routine.h"
#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/story/plot_role.h"

class PlotImgRoleCtrler : public PlotRole {
public:
    void Init() override;
    void StartBlink() override;
    void StopBlink() override;
    void StartTalk() override;
    void StopTalk() override { Stop(m_CurMouthCorout); }
    void BodyTo(bool isRefresh, int flag) override;
    void Release(bool isDestroy) override;

private:
    eng::Widget<eng::Image> m_Body{this, "Body", eng::kOptional};
    eng::Widget<eng::Image> m_Eyes{this, "Eyes", eng::kOptional};
    eng::Widget<eng::Image> m_Mouth{this, "Mouth", eng::kOptional};

    void SetSprite(eng::Image* image, const std::string& ending) const;
    eng::Routine Blink();
    eng::Routine Talk();

    Timer m_Timer;  // of the blinks
    eng::RoutineHandle m_CurMouthCorout;
};

class PlotRoleBanban final : public PlotImgRoleCtrler {};
