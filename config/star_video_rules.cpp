/*
 * Finds the table rows of a star video and adds up what it gives at some star and degree of
 * discussion. WholeAttributes starts from the base row, DiscussionRowsReached turns the degree
 * into a number of rows, and AddFirstRows adds that many; RowsUpTo counts the star rows for a
 * second such pass. Both passes go by table order, so the rows of a line must ascend.
 */
#include "config/star_video_rules.h"

#include <algorithm>
#include <cstdint>

#include "config/config_service.h"

using Velmark::Core::XProto::ConfigService;

namespace StarVideoRules {
namespace {

// The order must match AttributesOf for a base row, because sums are formed slot by slot.
template <class Row>
Attributes GainsOf(const Row& row) {
    return {row.AddHp,    row.AddSpeed, row.AddAttack,   row.AddDefend,   row.AddHit,
            row.AddEvade, row.AddCrit,  row.AddTenacity, row.AddStateHit, row.AddStateEvade};
}

// Rows of other lines do not use up the count, and a count of 0 adds nothing. With 2, the third
// row of the line ends the loop.
template <class Table>
void AddFirstRows(Attributes& sum, const Table& table, int line, int count) {
    for (const auto& row : table) {
        if (row.UpgradeID != line) continue;
        if (count-- <= 0) return;
        const Attributes gains = GainsOf(row);
        std::ranges::transform(sum, gains, sum.begin(), std::plus());
    }
}

// How many rows of the line there are up to the first that passes the test; 0 when none does.
template <class Table, class Test>
int RowsUpTo(const Table& table, int line, Test test) {
    int count = 0;
    for (const auto& row : table) {
        if (row.UpgradeID != line) continue;
        ++count;
        if (test(row)) return count;
    }
    return 0;
}

}  // namespace

const BaseRow* BaseRowOf(int cid) {
    return ConfigService::Instance().AVWorksBaseCfgList.GetOne(cid);
}

const StarRow* StarRowOf(const BaseRow& work, int star) {
    return ConfigService::Instance().AVWorksUpgradeStarLevelCfgList.Find(
        [&](const StarRow& row) { return row.UpgradeID == work.UpgradeID && row.StarLevelID == star; });
}

const CostRow* CostRowOf(const BaseRow& work, int targetStar) {
    return ConfigService::Instance().AVWorksDebrisCostCfgList.Find(
        [&](const CostRow& row) { return row.Rarity == work.Quality && row.TargetStarLevel == targetStar; });
}

std::array<int, kDebrisSlots> CostsOf(const CostRow& row) {
    return {row.Cost1, row.Cost2, row.Cost3, row.Cost4};
}

// Slot 0 takes the work's own debris and so has no donor. For slot 1 the item must have quality 1
// and the work it points to quality 2; for slot 3 both need 4.
const BaseRow* DonorOf(int itemId, int slot) {
    constexpr int kDebris = 3, kOfWorks = 1;
    constexpr int qualityMapForWork[kDebrisSlots] = {0, 2, 3, 4};
    constexpr int qualityMapForDebris[kDebrisSlots] = {0, 1, 2, 4};
    const auto* item = ConfigService::Instance().ItemsCfgList.GetOne(itemId);
    if (slot < 1 || slot >= kDebrisSlots || !item) return nullptr;
    if (item->Type != kDebris || item->SubType != kOfWorks || item->Quality != qualityMapForDebris[slot])
        return nullptr;
    const BaseRow* donor = BaseRowOf(item->SubTypeParams.Get(0));
    return donor && donor->Quality == qualityMapForWork[slot] ? donor : nullptr;
}

Attributes AttributesOf(const BaseRow& work) {
    return {work.Hp,    work.Speed, work.Attack,   work.Defind,   work.Hit,
            work.Evade, work.Crit,  work.Tenacity, work.StateHit, work.StateEvade};
}

Attributes AttributesOf(const StarRow& star) {
    return GainsOf(star);
}

int DiscussionRowsReached(const BaseRow& work, int star, int degree) {
    const auto upTo = [&](int ofStar, int level) {
        return RowsUpTo(ConfigService::Instance().AVWorksUpgradeDiscussionLevelCfgList, work.UpgradeID,
                        [=](const auto& row) { return row.StarLevelID == ofStar && row.DiscussionLevel == level; });
    };
    if (star < 0 || star > work.StarLevelLimit) return 0;
    // Rows stand under the star a work has while it gathers discussion, so the last rows of a full
    // work belong to the star before.
    if (star == work.StarLevelLimit) return upTo(star - 1, kDiscussionLevels);
    const StarRow* next = StarRowOf(work, star + 1);
    // If the next star needs 500, each level takes 100, and a degree of 250 reaches level 2.
    const int perLevel = next ? next->TotalDiscussion / kDiscussionLevels : 0;
    if (perLevel <= 0) return 0;
    // Below the first level of a later star, the rows before that star's level 1 still count,
    // hence the 1 taken off.
    return star > 0 && degree < perLevel ? std::max(upTo(star, 1) - 1, 0) : upTo(star, degree / perLevel);
}

Attributes WholeAttributes(const BaseRow& work, int star, int degree, int extraType, int extraValue) {
    const ConfigService& tables = ConfigService::Instance();
    Attributes sum = AttributesOf(work);
    AddFirstRows(sum, tables.AVWorksUpgradeDiscussionLevelCfgList, work.UpgradeID,
                 DiscussionRowsReached(work, star, degree));
    const auto& stars = tables.AVWorksUpgradeStarLevelCfgList;
    const auto isPresent = [=](const StarRow& row) { return star > 0 && row.StarLevelID == star; };
    AddFirstRows(sum, stars, work.UpgradeID, RowsUpTo(stars, work.UpgradeID, isPresent));
    // Type 1 raises the first slot, and types outside 1 to 10 change nothing. The sum is formed in
    // 64 bits and clamped, since it could overflow an int.
    if (extraType >= 1 && extraType <= std::ssize(sum)) {
        int& raised = sum[static_cast<size_t>(extraType - 1)];
        raised = static_cast<int>(std::clamp<int64_t>(int64_t{raised} + extraValue, INT32_MIN, INT32_MAX));
    }
    return sum;
}

}  // namespace StarVideoRules
