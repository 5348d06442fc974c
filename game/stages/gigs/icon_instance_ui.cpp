/*
 * Runs the town map: it asks the server for the places, and the IconInstancePlaceInfo event then
 * hands each place to its item. Two buttons open the schedule and the gallery.
 */
#include "game/stages/gigs/icon_instance_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/stages/gigs/icon_instance_schedule_pop.h"
#include "game/stages/gigs/icon_instance_tu_jian_pop.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_utils.h"

ENG_CLASS(IconInstanceUI, BaseFullScreen)

namespace CUI::View {

void IconInstanceUI::AddListeners() {
    Listen(EventConstants::IconInstancePlaceInfo, Bind<&IconInstanceUI::GetPlaceInfoHandler>(this));
}

void IconInstanceUI::InitUI() {
    constexpr int kOverhang = 60;
    m_ScheduleBtn->onClickCustom = [] { UIManager::Instance().OpenUI<IconInstanceSchedulePop>(); };
    m_RecordBtn->onClickCustom = [] { UIManager::Instance().OpenUI<IconInstanceTuJianPop>(); };
    const auto screen = UIUtils::GetRealScreenSize();
    // The map is made 60 wider than the screen, so a width of 1920 gives 1980.
    m_Map->SetSize({static_cast<float>(screen.width + kOverhang), static_cast<float>(screen.height)});
}

void IconInstanceUI::AskServer() {
    DataAccess::iconInstanceModel->CsPlaceInfo();
}

void IconInstanceUI::GetPlaceInfoHandler() {
    const auto& places = DataAccess::iconInstanceModel->placeInfoList;
    // Places and items are paired by position alone, so with unequal numbers none is bound and the
    // map stays as it was.
    if (places.size() != m_Places.Size()) return Log::Error("通告UI数量和数据长度不对等!");
    for (size_t i = 0; i < places.size(); ++i)
        m_Places[i]->BindData(places[i]);
}

}  // namespace CUI::View
