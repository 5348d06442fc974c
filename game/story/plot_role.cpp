/*
 * Carries out one step of a story for a figure: it enters, leaves, changes place or just acts.
 * Play stores the step, reports back at once, then picks the branch from the movement row. Show,
 * Hide and Refresh all read m_moveCfgData, so they may run only after Play has found the row.
 * Entering sets the place directly, while the other two go through Move, whose callback finishes
 * the step.
 */
#include "game/story/plot_role.h"

#include "config/config_service.h"
#include "core/log.h"
#include "engine/scene/node.h"

using eng::Vec3;
using Velmark::Core::XProto::ConfigService;

namespace {

constexpr Vec3 kFront{0, 0, -10};
constexpr float kMoveSeconds = 0.5f;
constexpr float kUnit = 100;  // of the table

}  // namespace

void PlotElement::Preprocess() {
    node->SetLocalPosition(kFront);
}

void PlotElement::Skip() {
    m_curTween.Complete();
}

void PlotElement::Release(bool) {
    m_curTween.Kill();
    m_isInit = false;
}

void PlotElement::MoveTo(float x, float y, float z, eng::Callback<> cb, float time) {
    m_curTween = eng::MoveTo(node, {x, y, z}, time).OnDone(std::move(cb));
}

void PlotRole::SetResId(const std::string& resId) {
    m_Data.ResId = resId;
    node->name = resId;
}

void PlotRole::Preprocess() {
    StopBlink();
    StopTalk();
    PlotElement::Preprocess();
}

void PlotRole::Init() {
    // Positions in the table are hundredths, so a MoveTargetPosX of 250 puts the node at 2.5.
    m_isInit = true;
    node->SetLocalPosition({static_cast<float>(m_moveCfgData->MoveTargetPosX) / kUnit,
                            static_cast<float>(m_moveCfgData->MoveTargetPosY) / kUnit});
    node->SetRotation({});
    node->SetLocalScale({1, 1, 1});
    StopTalk();
    StopExpression();
    node->SetActive(true);
}

void PlotRole::Play(PlotRoleData data, OnPlayRoleEnd cb) {
    m_endCall = std::move(cb);
    m_Data = std::move(data);
    // Runs before the row is looked up, so the caller hears back even if MoveId is 0 or names no
    // row.
    m_endCall(this);
    if (m_Data.MoveId == 0) return Act();
    m_moveCfgData = ConfigService::Instance().RoleMovementCfgList.GetOne(m_Data.MoveId);
    if (!m_moveCfgData) return Log::Error("RoleMovementCfg has no row {0}", m_Data.MoveId);
    enum { kShow, kHide };
    switch (m_moveCfgData->Operation) {
        case kShow:
            return Show();
        case kHide:
            return Hide();
        // Operation 0 enters and 1 leaves; any other value changes a role in place.
        default:
            return Refresh();
    }
}

void PlotRole::Act() {
    PlayExpression(m_Data.Exp);
    PlayAnim(m_Data.Anim);
}

void PlotRole::Show() {
    Init();
    FaceTo(false, m_Data.LookAt);
    BodyTo(false, m_moveCfgData->RoleRotate);
    StartBlink();
    Act();
}

void PlotRole::Hide() {
    StopBlink();
    StopTalk();
    Move(kMoveSeconds, {this, [this] {
                            // Release goes first, so whoever the callback tells finds the role
                            // already released.
                            Release(false);
                            m_endCall(this);
                        }});
}

void PlotRole::Refresh() {
    FaceTo(true, m_Data.LookAt);
    BodyTo(true, m_moveCfgData->RoleRotate);
    const int time = m_moveCfgData->MoveTime;
    // MoveTime is in milliseconds: 1500 gives 1.5 seconds, and 0 falls back to kMoveSeconds.
    Move(time ? static_cast<float>(time) / 1000 : kMoveSeconds, {this, [this] { Act(); }});
}

// A coordinate of 0 stays as it is.
void PlotRole::Move(float time, eng::Callback<> then) {
    const int x = m_moveCfgData->MoveTargetPosX, y = m_moveCfgData->MoveTargetPosY;
    // With no target there is no tween and the follow-up runs at once, so a Hide without
    // coordinates leaves on the spot.
    if (!x && !y) return then();
    const Vec3 place = node->LocalPosition();
    MoveTo(x ? static_cast<float>(x) / kUnit : place.x, y ? static_cast<float>(y) / kUnit : place.y, 0, std::move(then),
           time);
}
