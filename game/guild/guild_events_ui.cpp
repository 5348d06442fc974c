/*
 * Lists the guild's events of one type at a time. The pop asks the server for them, and both the
 * answer and a change of tab end in RefreshContent, which filters, sorts and hands the events to
 * the scroll list. Each visible cell then words its own event in UpdateContent.
 */
#include "game/guild/guild_events_ui.h"

#include <algorithm>
#include <string>

#include "core/data_access.h"
#include "core/time_converter.h"
#include "core/tool_kit.h"
#include "game/guild/guild_model.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(GuildEventItem, eng::Component)
ENG_CLASS(GuildEventsScrollView, eng::CellList)
ENG_CLASS(GuildEventsUI, BasePop)

namespace CUI::View {

void GuildEventItem::UpdateContent(const Velmark::GuildEventInfo& info) {
    const DateTime time = ToolKit::GetTimestampTime(static_cast<double>(info.event_time()));
    m_TimeStamp->SetText(TimeConverter::GetTime(time, TimeFormat::MDHHMM));
    std::string text;
    // The text starts empty, so an event for which nothing is written shows its time alone.
    GuildModel::TryGetEventStr(info.event_id(), text, info.event_params());
    m_EventTxt->SetText(text);
}

void GuildEventsUI::OpenUI() {
    UIManager::Instance().OpenUI<GuildEventsUI>();
}

void GuildEventsUI::AddListeners() {
    Listen(GuildModel::E_OnUpdateGuildEvents, Bind<&GuildEventsUI::RefreshContent>(this));
}

void GuildEventsUI::InitUI() {
    BasePop::InitUI();
    m_Navs->E_OnNotifyToggleOn = Bind<&GuildEventsUI::OnSelectTab>(this);
}

void GuildEventsUI::AskServer() {
    DataAccess::guildModel->SendGuildEventsReq();
}

void GuildEventsUI::OnSelectTab(CustomToggle* tab) {
    // Remembered so that an answer from the server redraws the tab that is open.
    m_curType = tab->ToggleId();
    RefreshContent();
}

void GuildEventsUI::RefreshContent() {
    auto events = DataAccess::guildModel->GetGuildEventInfos(m_curType);
    // This has to be read before the events are moved into the list below.
    m_NoEvents->SetActive(events.empty());
    // Sorting works on a local copy and leaves the model's order alone. The sort is stable: events
    // of 100, 200 and 100 seconds come out as 200 and then the two of 100 in their former order.
    std::ranges::stable_sort(events, std::greater(), &Velmark::GuildEventInfo::event_time);
    m_ScrollContent->UpdateData(std::move(events));
}

}  // namespace CUI::View
