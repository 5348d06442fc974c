// The part of MainUI that shows time, battery and network.
#include "core/data_access.h"
#include "core/digits.h"
#include "game/account/player_info_model.h"
#include "game/mainscreen/main_ui.h"
#include "res/sprites/sprite_tool.h"

namespace CUI::View {

void MainUI::StartStatus() {
    m_ShowsStatus = true;
    if (ActiveAndEnabled() && !m_Status[0].Running())
        m_Status = {Start(UpdataTime()), Start(UpdataBattery()), Start(UpdataNetwork())};
}

// A battle switches the whole interface off, which ends routines.
void MainUI::OnEnable() {
    BaseFullScreen::OnEnable();
    if (m_ShowsStatus) StartStatus();
}

// Looks at the clock each second: whole hours may have passed while the game lay in the background.
Routine MainUI::UpdataTime() {
    while (true) {
        const DateTime now = DataAccess::playerInfoModel->GetNowTime();
        m_TextTime->SetText(Digits(now.Hour(), 2) + ":" + Digits(now.Minute(), 2));
        LightRoom(m_CurBG.Get());
        co_await Seconds(1);
    }
}

// The company opens at night, so the room has to know one.
void MainUI::LightRoom(const Node* background) {
    constexpr int kSunrise = 6, kSunset = 18;
    const int hour = DataAccess::playerInfoModel->GetNowTime().Hour();
    const bool isDay = hour >= kSunrise && hour < kSunset;
    SpriteTool::SetTexture(isDay ? "room_day" : "room_night", background->Find("Room")->Get<RawImage>());
}

static const char* BatteryIcon(BatteryState state, float level) {
    if (state == BatteryState::Full) return "Cell_Full";
    if (state == BatteryState::Charging) return "Cell_Charge";
    if (level >= 1) return "Cell_Full";
    if (level >= 0.5f) return "Cell_Green";
    return level >= 0.2f ? "Cell_Yellow" : "Cell_Red";
}

Routine MainUI::UpdataBattery() {
    while (true) {
        const Device& device = Device::Instance();
        SpriteTool::SetCommonSprite(BatteryIcon(device.batteryState, device.batteryLevel), m_ImageBattery.Get());
        co_await Seconds(300);
    }
}

Routine MainUI::UpdataNetwork() {
    while (true) {
        const Network network = Device::Instance().network;
        if (std::exchange(m_LastNetwork, network) != network) {
            const char* icons[] = {"Web_No Signal", "Web_4G", "Web_Wifi"};
            SpriteTool::SetCommonSprite(icons[static_cast<size_t>(network)], m_ImageNetwork.Get());
        }
        co_await Seconds(10);
    }
}

}  // namespace CUI::View
