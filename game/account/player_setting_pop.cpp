/*
 * Shows the player's profile and lets them change names, head icon and volumes, enter a gift code
 * or leave for the begin screen. InitUI binds the controls, and OnDisplay fills them from
 * PlayerRoleInfo and SoundManager. Sound changes go straight into SoundManager through kSounds,
 * and closing the pop-up saves them. The two success events redraw the names or the head while it
 * is open.
 */
#include "game/account/player_setting_pop.h"

#include "core/core_plugins.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "engine/host/device.h"
#include "engine/text/markup.h"
#include "game/account/host_message_bridge.h"
#include "game/account/login_model.h"
#include "game/account/player_head_icon_modify_pop.h"
#include "game/account/player_info_model.h"
#include "game/account/player_name_modify_pop.h"
#include "game/account/player_role_info.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlayerSettingPop, BasePop)

namespace CUI::View {
namespace {

// One kind of sound, as pointers to its members in SoundManager, so that the same code serves
// music, effects and story voices. The flag and the volume are stored apart: at volume 0.6,
// switching off passes 0 to the setter and leaves the choice of volume to the slider. A volume set
// while the sound is off is stored, but the setter still gets 0.
struct Channel {
    bool SoundManager::*isOn;
    float SoundManager::*volume;
    void (SoundManager::*setVolume)(float);

    void Switch(bool on) const {
        SoundManager::Instance().*isOn = on;
        Apply();
    }
    void SetVolume(float value) const {
        SoundManager::Instance().*volume = value;
        Apply();
    }
    void Apply() const {
        SoundManager& sounds = SoundManager::Instance();
        (sounds.*setVolume)(sounds.*isOn ? sounds.*volume : 0);
    }
};

// In the order of m_Toggles and m_Sliders, which share the index i; kChannels must not exceed the
// number of rows.
constexpr Channel kSounds[] = {
    {&SoundManager::IsPlayBGM, &SoundManager::SoundVolumeBGM, &SoundManager::SetSoundVolumeBGM},
    {&SoundManager::IsPlaySE, &SoundManager::SoundVolumeSE, &SoundManager::SetSoundVolumeSE},
    {&SoundManager::IsPlayPlot, &SoundManager::SoundVolumePlot, &SoundManager::SetSoundVolumePlot},
};

void OpenNameModify(int32_t type) {
    if (auto* pop = UIManager::Instance().OpenUI<PlayerNameModifyPop>()) pop->SetData(type);
}

}  // namespace

void PlayerSettingPop::AddListeners() {
    Listen(EventConstants::Player_ReNameSuccess, Bind<&PlayerSettingPop::ShowNames>(this));
    Listen(EventConstants::Player_ReModifyHeadSuccess, Bind<&PlayerSettingPop::ShowHead>(this));
}

void PlayerSettingPop::InitUI() {
    BasePop::InitUI();
    m_ChangeName->onClickCustom = Callback<>([] { OpenNameModify(PlayerNameModifyPop::kName); });
    m_ChangeNickName->onClickCustom = Callback<>([] { OpenNameModify(PlayerNameModifyPop::kNickname); });
    m_ChangeHeadIconBtn->onClickCustom = Callback<>([] { UIManager::Instance().OpenUI<PlayerHeadIconModifyPop>(); });
    // The button is optional in the layout, unlike the others bound here.
    if (m_BtnCopyName) m_BtnCopyName->onClickCustom = Bind<&PlayerSettingPop::CopyName>(this);
    m_BtnUser->onClickCustom = Callback<>(&HostMessageBridge::SdkShowUserCenter);
    m_BtnHelp->onClickCustom = Callback<>(&HostMessageBridge::SdkShowHelpShift);
    m_BackGameBtn->onClickCustom = Bind<&PlayerSettingPop::BackGame>(this);
    m_GetGift->onClickCustom = Bind<&PlayerSettingPop::GetGift>(this);
    for (int i = 0; i < kChannels; ++i) {
        // The handlers outlive the loop, so they hold their own copy of i.
        m_Toggles[i]->onValueChanged.Add({this, [i](bool isOn) { kSounds[i].Switch(isOn); }});
        m_Sliders[i]->onChange.Add({this, [i](float value) { kSounds[i].SetVolume(value); }});
    }
    const auto& server = DataAccess::loginModel->DefaultServer;
    m_TxtServer->SetText(server ? server->AREA : "");
}

void PlayerSettingPop::OnDisplay() {
    BasePop::OnDisplay();
    ShowNames();
    ShowHead();
    m_TxtID->SetText(std::to_string(PlayerRoleInfo::PlayerId));
    m_PlayerRoleHead->SetLevel(PlayerRoleInfo::Level);
    SpriteTool::SetSystemSettingIcon(PlayerRoleInfo::Sex == 1 ? "SystemDecoBoy" : "SystemDecoGirl", m_RoleBG.Get());
    for (int i = 0; i < kChannels; ++i) {
        m_Toggles[i]->Set(SoundManager::Instance().*kSounds[i].isOn);
        m_Sliders[i]->SetValue(SoundManager::Instance().*kSounds[i].volume);
    }
}

void PlayerSettingPop::OnClickCloseBtn(CustomButton* btn) {
    BasePop::OnClickCloseBtn(btn);
    // The handlers change SoundManager's fields without saving them, so this is where the new
    // volumes are kept.
    SoundManager::Instance().SaveLocalData();
}

void PlayerSettingPop::ShowNames() {
    // Escaped so that markup characters in a name show as plain text; CopyName takes the name as
    // it is.
    m_TxtName->SetText(RichEscape(PlayerRoleInfo::Name));
    m_TxtNickName->SetText(RichEscape(PlayerRoleInfo::Nickname));
}

void PlayerSettingPop::ShowHead() {
    m_PlayerRoleHead->SetIconByID(PlayerRoleInfo::PlayerHeadIcon);
}

void PlayerSettingPop::CopyName() {
    Device::Instance().SetClipboard(Format("{} {}", PlayerRoleInfo::Name, PlayerRoleInfo::PlayerId));
    MsgCenter::ShowToast("已复制玩家名称和编号");
}

void PlayerSettingPop::GetGift() {
    const std::string& code = m_InputText->GetText();
    // An empty code never reaches the server; anything else goes there as typed.
    if (code.empty()) return MsgCenter::ShowToast("未输入礼品码");
    DataAccess::playerInfoModel->CsGiftCode(code);
}

void PlayerSettingPop::BackGame() {
    // Closes first, which also saves the volumes, so the pop-up is gone even if the player then
    // declines. The callback captures nothing and doesn't need this pop-up.
    OnClickCloseBtn(m_BackGameBtn.Get());
    MsgCenter::ShowConfirm("是否回到选服界面", {}, {}, [](const Value&) { CorePlugins::Instance().BackGameStart(); });
}

}  // namespace CUI::View
