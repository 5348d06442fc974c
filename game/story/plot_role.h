// Somebody on a stage. Stories move them about by rows of RoleMovementCfg; what they look like is up to the subclasses.
#pragma once

#include <string>

#include "engine/anim/tween.h"
#include "engine/scene/component.h"

namespace Velmark::Core::Model {
struct RoleMovementCfg;
}

// What somebody does in one step of a story.
struct PlotRoleData {
    std::string ResId;  // who
    std::string Anim;
    std::string Exp;
    int LookAt = 0;  // a place to look at
    int MoveId = 0;  // a row of RoleMovementCfg, or 0
};

// All that stands on the stage of a story.
class PlotElement : public eng::Component {
public:
    virtual void Preprocess();             // fresh from loading
    virtual void Skip();                   // to the end of its move
    virtual void Release(bool isDestroy);  // or it only leaves the stage

    void MoveTo(float x, float y, float z, eng::Callback<> cb, float time);

protected:
    eng::Tween m_curTween;
    bool m_isInit = false;  // it has a place on the stage
};

class PlotRole : public PlotElement {
public:
    using OnPlayRoleEnd = eng::Callback<PlotRole*>;

    const std::string& ResId() const { return m_Data.ResId; }
    void SetResId(const std::string& resId);  // also names the node

    // The callback runs at once, since stories don't wait for moves, and again when a motion has ended or the role has
    // left.
    void Play(PlotRoleData data, OnPlayRoleEnd cb);

    void Preprocess() override;
    virtual void Init();
    virtual void StartTalk() {}
    virtual void StopTalk() {}
    virtual void StartBlink() {}
    virtual void StopBlink() {}
    virtual void PlayExpression(const std::string&) {}
    virtual void StopExpression() {}
    virtual void PlayAnim(const std::string&) {}

    // A flag of 0 keeps the present direction when the role is on the stage already.
    virtual void FaceTo([[maybe_unused]] bool isRefresh, [[maybe_unused]] int flag) {}
    virtual void BodyTo([[maybe_unused]] bool isRefresh, [[maybe_unused]] int flag) {}

protected:
    OnPlayRoleEnd m_endCall;

private:
    void Show();
    void Hide();
    void Refresh();
    void Move(float time, eng::Callback<> then);
    void Act();

    PlotRoleData m_Data;
    const Velmark::Core::Model::RoleMovementCfg* m_moveCfgData = nullptr;
};
