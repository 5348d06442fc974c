// What a camera of the battle listens to, and whom it lets be seen.
#pragma once

#include "game/battle/fight_records.h"
#include "ui/framework/base_event_listener.h"

enum class CameraType { NORMAL_SIGHT, MOVE_SIGHT, FEATURE_SIGHT, GAME_BEGIN_SIGHT };

class CameraBase : public BaseEventListener {
public:
    CameraType currentCameraType = CameraType::NORMAL_SIGHT;

protected:
    void AddListeners() override;

    virtual void OnNormalViewEvent();
    virtual void OnFeatureViewEvent(const GEvent& event);
    virtual void OnFollowViewEvent(const GEvent& event);
    virtual void OnKeyFrameEndEvent() {}
    virtual void OnGameBeginEvent();

    // Shows or hides all who take no part; the featured one gets the opposite. The dead stay as they are.
    void HandelSkillCamera(bool isShow, int featureId = 0, bool isHitMyTeam = false, const EntityList& hurters = {});
    void ShowHitSide(bool isLeft, const EntityList& hurters);

    static void SetChanging(bool isChanging);
    static void ShowHeadBars(bool isShow);

    eng::Ref<eng::Node> currentRoleTrans;  // whom it was asked to follow

private:
    void BeginView(CameraType type);
};
