/*
 * Compares two successive lists of fighter states. Take replaces the old snapshot with the new one
 * and subtracts each from the other, which gives the buffs gained and the buffs lost.
 */
#include "game/battle/scene/buff_snapshot.h"

#include <algorithm>

#include "proto/common_types.pb.h"

namespace {

using Buffs = BuffSnapshot::Buffs;

void AddBuff(Buffs& buffs, int who, int id) {
    auto entry = std::ranges::find(buffs, who, &Buffs::value_type::first);
    if (entry == buffs.end()) entry = buffs.insert(entry, {who, {}});
    entry->second.push_back(id);
}

bool HoldsBuff(const Buffs& buffs, int who, int id) {
    const auto entry = std::ranges::find(buffs, who, &Buffs::value_type::first);
    // An id of 0 or less never counts as held, so it is reported as a change whenever it occurs.
    return id > 0 && entry != buffs.end() && std::ranges::count(entry->second, id);
}

Buffs BuffsBeyond(const Buffs& all, const Buffs& known) {
    Buffs rest;
    for (const auto& [who, ids] : all) {
        for (const int id : ids) {
            if (!HoldsBuff(known, who, id)) AddBuff(rest, who, id);
        }
    }
    return rest;
}

}  // namespace

void BuffSnapshot::Take(std::span<const Velmark::WarFighterStatus* const> statuses) {
    const Buffs old = std::exchange(CurRoleBuffDic, {});
    for (const Velmark::WarFighterStatus* status : statuses) {
        for (const Velmark::WarBuffStatus& buff : status->buff_list())
            AddBuff(CurRoleBuffDic, status->who(), buff.buff_id());
    }
    // If fighter 1 had buffs 5 and 7 and now has 7 and 9, addDic holds 9 and reduceDic holds 5. A
    // second copy of a buff already held is no change.
    addDic = BuffsBeyond(CurRoleBuffDic, old);
    reduceDic = BuffsBeyond(old, CurRoleBuffDic);
}
