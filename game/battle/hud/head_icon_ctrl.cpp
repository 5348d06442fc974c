/*
 * Shows the coming turns as a row of icons and details the first of them. An event brings the
 * whole list, and UpdateRoleData lays it over a fixed set of icons gathered in OnCreate. Turns
 * hold only ids, so names, sides and pictures are looked up in CardWorld. Current hit points come
 * from the fighter in FightManager when there is one.
 */
#include "game/battle/hud/head_icon_ctrl.h"

#include "core/event_constants.h"
#include "core/log.h"
#include "engine/base/error.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/scene/card_world.h"
#include "game/battle/scene/fight_manager.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(HeadIcon4Speed, eng::Component)
ENG_CLASS(HeadIconCtrl, BaseEventListener)

static EntityPtr EntityOf(const HeadSpeedInfo& turn) {
    // Empty when there is no world, so callers must check the result.
    return CardWorld::Instance ? CardWorld::Instance->GetEntityById(turn.Id) : nullptr;
}

void HeadIcon4Speed::SetImage(bool isMyRole) {
    SpriteTool::SetFightIcon1(isMyRole ? "TurnSelf" : "TurnEnemy", node->Get<eng::Image>());
}

void HeadIcon4Speed::SetLaceImage(bool isMyRole) {
    // The lace has its own pair of sprites, chosen by side just as the frame is.
    SpriteTool::SetFightIcon1(isMyRole ? "TurnSelfLace" : "TurnEnemyLace", m_LaceImage.Get());
}

void HeadIcon4Speed::SetIconImage(const std::string& name) {
    if (!name.empty()) SpriteTool::SetFightHeadIcon(name, m_Icon.Get());
}

void HeadIcon4Speed::SetIconPos(int curSpeedValue, int maxSpeedValue) {
    constexpr int kTrackLength = 469, kTrackBegin = -82, kTrackY = -66;
    // Multiplies before dividing so that integer division doesn't lose the fraction. At speed 50
    // of 100 the way is 234 and x is 152; at full speed x is -82, at zero it is 387. A maximum
    // below 1 leaves the icon at the start.
    const int way = maxSpeedValue < 1 ? 0 : (maxSpeedValue - curSpeedValue) * kTrackLength / maxSpeedValue;
    Log::Info("xpos:{0}", way + kTrackBegin);
    node->SetLocalPosition({static_cast<float>(way + kTrackBegin), kTrackY, 0});
}

void HeadIcon4Speed::SetIconScale(int index) {
    // Only places 0 and 1 set a scale; another index leaves the present one.
    if (index == 0) node->SetLocalScale({1.6f, 1.6f, 1});
    if (index == 1) node->SetLocalScale({1.1f, 1.1f, 1});
}

void HeadIconCtrl::OnCreate() {
    // Children are named from "1" upward, so the vector's order is the order of places: child "1"
    // is at index 0. A missing child or component throws here instead of failing at a later
    // update.
    for (int place = 1; place <= FightModel::ROLE_NUM_MAX; ++place) {
        const eng::Node* child = m_Turns->Find(std::to_string(place));
        if (!child) throw eng::Error("找不到指定的节点:%d");
        auto* icon = child->Get<HeadIcon4Speed>();
        if (!icon) throw eng::Error("没有加HeadIcon4Speed组件,id:%d");
        m_HeadIcons.emplace_back(icon);
    }
    // The base class's part comes last, when the icon list is already complete.
    BaseEventListener::OnCreate();
}

void HeadIconCtrl::AddListeners() {
    Listen(EventConstants::FIGHT_UPDATE_HEAD_ICON, eng::Bind<&HeadIconCtrl::UpdateHeadIcon>(this));
}

void HeadIconCtrl::UpdateHeadIcon(const GEvent& event) {
    if (const auto turns = event.GetData<std::shared_ptr<HeadList>>(0)) UpdateRoleData(*turns);
}

void HeadIconCtrl::UpdateRoleData(const HeadList& turns) {
    constexpr float kMargins = 50, kPitch = 60;
    m_Turns->SetActive(!turns.empty());
    // Three turns give 50 + 3 * 60 = 230; turns beyond the number of icons don't widen the row.
    m_Turns->SetWidth(kMargins + kPitch * static_cast<float>(std::min(turns.size(), m_HeadIcons.size())));
    for (size_t i = 0; i < m_HeadIcons.size(); ++i) {
        HeadIcon4Speed& icon = *m_HeadIcons[i];
        // Icons without a turn are hidden, as an earlier list may have been longer.
        if (i >= turns.size()) {
            icon.node->SetActive(false);
            continue;
        }
        const EntityPtr entity = EntityOf(turns[i]);
        if (!entity) break;
        icon.RoleID = entity->Id;
        icon.node->SetActive(true);
        icon.SetImage(entity->IsMyRole);
        // Monster data is preferred over card data; with neither, the picture is left alone.
        if (entity->MonsterFacadeInfo)
            icon.SetIconImage(entity->MonsterFacadeInfo->HeadIcon);
        else if (entity->CardInfo)
            icon.SetIconImage(entity->CardInfo->HeadIcon);
    }
    // Enlarges the first place, whose turn is the one detailed below.
    m_HeadIcons.front()->SetIconScale(0);
    if (!turns.empty()) ShowNextActor(turns.front());
}

void HeadIconCtrl::ShowNextActor(const HeadSpeedInfo& turn) {
    const EntityPtr entity = EntityOf(turn);
    if (!entity) return Log::Error("未找到此角色id：{0}", turn.Id);
    m_NextActor->SetActive(true);
    m_NameTxt1->SetText(entity->Name);
    m_NameTxt2->SetText(entity->Name);
    if (const auto* skill = FightModel::GetSkillById(turn.SkillId)) {
        m_SkillNameTxt->SetText(skill->Name);
        // A skill without an icon hides both picture and background, so no earlier skill's picture
        // remains.
        m_SkillBg->SetActive(!skill->Icon.empty());
        m_SkillIcon->node->SetActive(!skill->Icon.empty());
        SpriteTool::SetSkillIcon(skill->Icon, m_SkillIcon.Get());
    }
    const FightRole* fighter = FightManager::Instance ? FightManager::Instance->GetFightRole(turn.Id) : nullptr;
    // The fighter's own hp is preferred; the entity's value serves when no fighter is found. The
    // maximum is taken from the entity in both cases.
    m_BloodTxt->SetText(eng::Format("{0}/{1}", fighter ? fighter->hp : entity->Blood, entity->BloodMax));
}
