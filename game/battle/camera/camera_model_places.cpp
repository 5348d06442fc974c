// The part of CameraModel that moves an attacker into the picture, and back.
#include "core/data_access.h"
#include "game/battle/camera/camera_model.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/fighter/skill_ids.h"
#include "game/battle/scene/entity.h"
#include "game/battle/scene/fight_manager.h"

namespace {

// The fixed places here are local to the fighter's slot: Relocate sets them with SetLocalPosition,
// so they depend on where the slot's parent stands.
constexpr eng::Vec3 cShowUpPoint{7.53f, 10.97f, 13.85f};  // high above the stage, where nobody else is seen
constexpr eng::Vec3 cCenterPoint{1.555f, 0, 0.1f};
constexpr eng::Vec3 cLeftPoint{2.498f, 0, -0.112f}, cRightPoint{0.65f, 0, -0.112f};

// Gives 0 when no skill is current. The id lists below do not contain 0.
int FilmedSkill() {
    return DataAccess::fightModel->currentSkill ? DataAccess::fightModel->currentSkill->SkillID : 0;
}

bool IsInShowUpPoint(int id) {
    return SkillIds::IsFemaleLead(id) || SkillIds::IsMaleLead(id) ||
           SkillIds::IsOneOf(id, {162011, 162012, 162021, 162022, 163011, 163012, 163031, 163032, 170021, 170022,
                                  171021, 171022, 173011, 173012, 362011, 362021, 363011, 363031, 370021, 373011});
}

bool IsInShowLRPoint(int id) {
    return SkillIds::IsOneOf(id, {163021, 163022});
}

bool IsInShowWalkPoint(int id) {
    return SkillIds::IsOneOf(id, {162031, 162032});
}

}  // namespace

// Looks the id up without adding an entry. An id with no slot gives null, and Remember and
// Relocate then leave everything as it was.
eng::Node* CameraModel::SlotOf(int roleId) {
    const auto& slots = FightManager::Instance->roleParentTransformDic;
    const auto found = slots.find(roleId);
    return found == slots.end() ? nullptr : found->second.Get();
}

// Must run before the slot is moved, since it stores the present local position as the way home.
// There is room for one fighter only: a second call before ReturnAttacker overwrites the first.
eng::Node* CameraModel::Remember(const EntityParent& entity) {
    eng::Node* slot = SlotOf(entity.Id);
    if (!slot) return nullptr;
    cardOrigionPiont = slot->LocalPosition();
    changeBackEntityId = entity.Id;
    return slot;
}

void CameraModel::Relocate(const FeatureData& view) {
    eng::Node* slot = Remember(*view.entity);
    if (!slot) return;
    const FightManager& director = *FightManager::Instance;
    const int skill = FilmedSkill();
    // The left side stands at the larger x, so its "back" is +1. A left attacker whose target is
    // at x = -3 walks to -3 + 2 = -1, two units short of it; a right attacker would stop at -5.
    const float back = view.isLeft ? 1 : -1;  // along x, away from the opponents
    const eng::Node* target = view.hurters.empty() ? nullptr : SlotOf(view.hurters.front()->Id);
    // The first match wins, so the skill's own place goes before the support's and the row's. A
    // walking skill without a target slot falls through to those two. If nothing matches, the slot
    // stays put but is still remembered.
    if (IsInShowUpPoint(skill)) {
        slot->SetLocalPosition(cShowUpPoint);
    } else if (IsInShowLRPoint(skill)) {
        slot->SetLocalPosition(view.isLeft ? cShowLeftPoint : cShowRightPoint);
        // The slide ends 5 units further forward than the mark of the opposite side: with that
        // mark at x = -6, a left attacker ends at -11. It is measured in world space.
        cShowRLEndPoint = (view.isLeft ? director.hitAllRightTrans : director.hitAllLeftTrans)->Position() +
                          eng::Vec3(-5 * back, 0, 2);
    } else if (IsInShowWalkPoint(skill) && target) {
        slot->SetLocalPosition(target->LocalPosition() + eng::Vec3(2 * back, 0, 0));
    } else if (view.isSupport) {
        slot->SetLocalPosition(cCenterPoint);
    } else if (fightCameraCfg && fightCameraCfg->IsAttackShow == 1) {
        slot->SetLocalPosition(view.isLeft ? cLeftPoint : cRightPoint);
    }
}

// Replaces the default starting points by ones measured from the two hit marks, and they stay
// replaced for later skills. The slide ends where a fighter of the other side would begin.
void CameraModel::SetSpecialLRPoint(const EntityParent& entity, bool isLeft) {
    cShowLeftPoint = FightManager::Instance->hitAllLeftTrans->Position() + eng::Vec3(5.28f, -0.2f, 0.5f);
    cShowRightPoint = FightManager::Instance->hitAllRightTrans->Position() + eng::Vec3(-5.88f, -0.2f, 0.5f);
    cShowRLEndPoint = isLeft ? cShowRightPoint : cShowLeftPoint;
    if (eng::Node* slot = Remember(entity)) slot->SetPosition(isLeft ? cShowLeftPoint : cShowRightPoint);
}

void CameraModel::ShowSpecialRole(bool isShow, int roleId) {
    constexpr eng::Vec3 kAside{4, 0, 0};
    constexpr float kAsideSeconds = 0.05f;
    CurSpecialRoleId = roleId;
    if (!isShow) eng::MoveBy(SlotOf(roleId), kAside, kAsideSeconds);
}

void CameraModel::ReturnAttacker() {
    // Forgotten also when the fighter has gone with its wave: the next one may give the id to another.
    FightRole* role = FightManager::Instance->GetFightRole(std::exchange(changeBackEntityId, 0));
    // Taking the place also clears it, so a second call in a row finds a zero vector and moves
    // nobody.
    const eng::Vec3 home = std::exchange(cardOrigionPiont, {});
    if (!role || home == eng::Vec3()) return;
    // The slide is stopped before the fighter is put home; one still running would go on to move
    // it away again.
    role->tweenLRMove.Kill();
    if (IsInShowLRPoint(FilmedSkill())) ResetView();
    role->ResetIdle();
    role->node->SetLocalPosition(home);
}
