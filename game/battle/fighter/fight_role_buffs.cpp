// The part of FightRole that shows its buffs: icons on the head bar, marks around the figure, and poses.
#include <algorithm>
#include <set>

#include "config/config_service.h"
#include "core/log.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/fighter/spine_buff_layer_manager.h"
#include "game/battle/fighter/spine_loader.h"
#include "game/battle/hud/head_bar.h"
#include "game/battle/scene/fight_init.h"
#include "game/battle/scene/fight_manager.h"
#include "proto/common_types.pb.h"

// An id may have no row, so a caller has to expect null: the loops skip such a buff, and
// SetBuffAction returns on it.
static const FightRole::BuffCfg* BuffRow(int id) {
    return Velmark::Core::XProto::ConfigService::Instance().BuffCfgList.GetOne(id);
}

// Rebuilds buffList from the status in the record. AddRoleBuff and RemoveRoleBuff don't change the
// list; the latter reads it to learn which marks are still worn.
void FightRole::UpdateBuffIcon(const Velmark::WarFighterStatus& buffStatus) {
    const auto& buffs = buffStatus.buff_list();
    buffList.clear();
    if (buffs.empty()) return headBar->RemoveBuffIcon();
    for (const Velmark::WarBuffStatus& buff : buffs) {
        buffList.push_back(buff.buff_id());
        SetBuffAction(BuffRow(buff.buff_id()), true);
    }
    headBar->UpdateBuffIcon({buffs.begin(), buffs.end()});
}

void FightRole::AddRoleBuff(const std::vector<int>& buffIds) {
    for (const int id : buffIds) {
        const BuffCfg* row = BuffRow(id);
        if (!row) continue;
        AddBuffEffect(row->Effect);
        headBar->ShowBuffBg(true);
        SetBuffAction(row, true);
    }
    // Gets the full list, with the ids that had no row above.
    headBar->ShowBuffName(buffIds);
}

// A mark stays while another buff wears the same one.
void FightRole::RemoveRoleBuff(const std::vector<int>& removeIds) {
    std::set<std::string> worn;
    for (const int id : buffList) {
        const BuffCfg* row = BuffRow(id);
        // The list may still hold the ids that are going, so these don't count as wearers. If
        // buffs 1 and 2 share a mark, removing 1 keeps it, and removing both takes it off.
        if (row && std::ranges::find(removeIds, id) == removeIds.end()) worn.insert(row->Effect);
    }
    for (const int id : removeIds) {
        const BuffCfg* row = BuffRow(id);
        if (!row) continue;
        if (!worn.contains(row->Effect)) FightInit::Instance->spineBuffLayerManager->RemoveBuff(RoleId, row->Effect);
        SetBuffAction(row, false);
    }
}

void FightRole::UpdateCurRoleBuff(const Velmark::WarTriggerBuff& triggerBuff) {
    const BuffCfg* row = BuffRow(triggerBuff.buff_id());
    if (!row) return Log::Error("no this buff :{0}", triggerBuff.buff_id());
    AddBuffEffect(row->Effect);
}

// An action other than sleep or faint leaves the figure alone both ways, so the end of such a buff
// doesn't cut an animation short.
void FightRole::SetBuffAction(const BuffCfg* buffCfg, bool isShow) {
    if (!buffCfg) return;
    const bool sleeps = buffCfg->Action == SpineLoader::ActionSleep;
    if (!sleeps && buffCfg->Action != SpineLoader::ActionFaint) return;
    if (!isShow) return spineLoader->Idle();
    sleeps ? spineLoader->Sleep() : spineLoader->Faint();
}

void FightRole::AddBuffEffect(const std::string& effect) {
    if (effect.empty()) return;
    // The mark hangs on this node under RoleId, the same key by which RemoveRoleBuff takes it off.
    // A fighter that isn't registered under that id gets none.
    if (!FightManager::Instance->roleParentTransformDic.contains(RoleId))
        return Log::Error("AddBuffEffect 不存在角色{0}", node->name);
    FightInit::Instance->spineBuffLayerManager->LoadSpineBuff(effect, node, RoleId);
}
