/*
 * Turns the key frames of an action's clips into visible results on the fighters. One entry point
 * takes the number of a blow and passes that blow, for the entities on the hurt list, to their
 * fighters. The other ignores its argument and reads the statuses of the current action instead.
 * Both find fighters through FightManager and do nothing when it is absent.
 */
#include "game/battle/hud/bill_blood_manager.h"

#include "core/data_access.h"
#include "core/log.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/scene/entity.h"
#include "game/battle/scene/fight_manager.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"

void BillBloodManager::BillBloodShow(int index) {
    if (!FightManager::Instance || FightManager::Instance->HurtEntityList.empty()) return Log::RedInfo("无角色受击");
    // Loops over a copy of the list, so a change to HurtEntityList while blows are handled can't
    // upset the iteration.
    for (const EntityPtr& entity : EntityList(FightManager::Instance->HurtEntityList)) {
        FightRole* fighter = FightManager::Instance->GetFightRole(entity->Id);
        const FightModel::ShowList shows = DataAccess::fightModel->GetWarActionShow(entity->Id);
        // Targets may have taken different numbers of blows, so an index past one fighter's list
        // skips only that fighter.
        if (!fighter || index < 0 || index >= std::ssize(shows)) continue;
        const Velmark::WarShow& show = *shows[index];
        if (ValSourceType::SourceSkillNormal != show.source() && ValSourceType::SourceSkillUltimate != show.source())
            continue;
        // With three shows, index 2 is the last blow, since 2 + 1 == 3.
        const bool isLastHurt = index + 1 == std::ssize(shows);
        if (isLastHurt) Log::Info("LastHurt");
        fighter->HandleResulShowtList(entity->Id, show, index, shows.size() > 1, isLastHurt);
    }
}

void BillBloodManager::EffectShow(int) {
    const Velmark::WarAction* action = DataAccess::fightModel->CurAction();
    if (!action || !FightManager::Instance) return;
    const FightRole* caster = FightManager::Instance->GetFightRole(action->actor());
    if (!caster) return Log::Error("辅助施法者为空");
    for (const Velmark::WarFighterStatus& status : action->status()) {
        // A status whose fighter is not found is logged and the rest still get their effect.
        FightRole* fighter = FightManager::Instance->GetFightRole(status.who());
        if (!fighter)
            Log::Error("无此角色加buff");
        else if (fighter->IsMyRole == caster->IsMyRole)
            fighter->AddEffect("normal_e_buff");
    }
}

std::vector<std::string> BillBloodManager::Calulate(int number) {
    std::vector<std::string> characters;
    // Splits the decimal text, so 305 gives "3", "0", "5"; zero gives a single "0".
    for (const char character : std::to_string(number))
        characters.emplace_back(1, character);
    return characters;
}
