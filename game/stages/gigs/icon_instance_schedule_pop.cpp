/*
 * Builds the whole schedule anew as one list: places with a gig first, then free slots, then
 * locked ones. This happens when the pop is set up and on each IconInstancePlaceInfo event, so the
 * items are never patched one by one.
 */
#include "game/stages/gigs/icon_instance_schedule_pop.h"

#include <algorithm>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/stages/gigs/icon_instance_model.h"
#include "proto/common_types.pb.h"

ENG_CLASS(IconInstanceSchedulePop, BasePop)
ENG_CLASS(IconOpenPosConfirmTop, ConfirmTop)

namespace CUI::View {

void IconInstanceSchedulePop::AddListeners() {
    Listen(EventConstants::IconInstancePlaceInfo, Bind<&IconInstanceSchedulePop::ShowUI>(this));
}

void IconInstanceSchedulePop::InitUI() {
    BasePop::InitUI();
    ShowUI();
}

void IconInstanceSchedulePop::ShowUI() {
    const IconInstanceModel& gigs = *DataAccess::iconInstanceModel;
    std::vector<IconInstanceScheduleItemModel> slots;
    for (size_t i = 0; i < gigs.placeInfoList.size(); ++i) {
        const auto& place = gigs.placeInfoList[i];
        // A non-zero end_time marks a gig that runs or waits for its pay; both take up a slot.
        if (place->end_time() != 0) slots.push_back({.placeInfo = place, .index = static_cast<int32_t>(i)});
    }
    const auto running = static_cast<int32_t>(slots.size());
    m_Schedule->SetText(Format("当前通告队列：{0}/{1}", running, gigs.jobQueueNum));

    // With 2 gigs, 3 slots owned and a MaxQueueNum of 5, index 2 is free and 3 and 4 are locked.
    // The clamp keeps both loops within MaxQueueNum.
    const int32_t owned = std::clamp(gigs.jobQueueNum, 0, gigs.MaxQueueNum);
    for (int32_t index = running; index < owned; ++index)
        slots.push_back({.placeInfo = nullptr, .isFree = true, .index = index});
    for (int32_t index = owned; index < gigs.MaxQueueNum; ++index)
        slots.push_back({.placeInfo = nullptr, .isLock = true, .index = index});
    m_ItemGridsPool->Create(slots);
}

}  // namespace CUI::View
