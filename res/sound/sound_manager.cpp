/*
 * Plays music, effects and story voices through three listeners, each with its own volume. Init
 * has to run first: it makes the listeners, applies the stored settings and reads the description
 * that tells LoadSound which bank an event needs. A sound is played by loading its bank and
 * posting its event to a listener. m_LastBGMSoundID is the current music, 0 after a stop, and two
 * more fields remember what to go back to.
 */
#include "res/sound/sound_manager.h"

#include "core/game_init.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "engine/loop/clock.h"
#include "engine/media/sound.h"
#include "net/web_request_util.h"
#include "res/path_manager.h"

using eng::Node;
using eng::Sound;

namespace {

// How the player's choice is kept on the device.
struct Setting {
    // Pointers to members let InitSound and SaveLocalData handle all three kinds of sound in one
    // loop.
    bool SoundManager::*isOn;
    float SoundManager::*volume;
    const char* openKey;
    const char* volumeKey;
};
constexpr Setting kSettings[] = {
    {&SoundManager::IsPlayBGM, &SoundManager::SoundVolumeBGM, "Int_BGM_Open", "Float_BGM_Volume"},
    {&SoundManager::IsPlaySE, &SoundManager::SoundVolumeSE, "Int_SE_Open", "Float_SE_Volume"},
    {&SoundManager::IsPlayPlot, &SoundManager::SoundVolumePlot, "Int_Plot_Open", "Float_Plot_Volume"},
};

Node* MakeListener(Node* parent, const char* name, int32_t id) {
    Node* node = Node::Create(name, parent);
    auto* listener = node->Add<eng::SoundListener>();
    listener->id = id;
    listener->isDefault = false;
    return node;
}

}  // namespace

// The order matters: volumes are set on listeners that must exist by then, and act, which may
// already play sounds, comes last.
void SoundManager::Init(const eng::Callback<>& act) {
    InitCompoent();
    InitSound();
    InitXML(act);
}

void SoundManager::InitCompoent() {
    Node* sounds = Node::Create("Sounds", GameInit::gameRoot.Get());
    sounds->Add<eng::SoundInit>();
    m_FrameOfEffect.clear();
    m_ListenerBGM = MakeListener(sounds, "listenerBGM", 1);
    m_ListenerSE = MakeListener(sounds, "listenerSE", 2);
    m_ListenerPlot = MakeListener(sounds, "listenerPlot", 3);
}

void SoundManager::InitSound() {
    const auto& stored = LocalDataSave::Instance();
    for (const Setting& setting : kSettings) {
        // Nothing stored counts as on, at volume 1. A stored value counts as on only if it is 1.
        this->*setting.isOn = !stored.HasKey(setting.openKey, false) || stored.GetIntData(setting.openKey, false) == 1;
        this->*setting.volume =
            stored.HasKey(setting.volumeKey, false) ? stored.GetFloatData(setting.volumeKey, false) : 1;
    }
    // Switching off sets the listener to 0 but leaves the field alone, so the chosen volume isn't
    // lost when the settings are saved.
    SetSoundVolumeBGM(IsPlayBGM ? SoundVolumeBGM : 0);
    SetSoundVolumeSE(IsPlaySE ? SoundVolumeSE : 0);
    SetSoundVolumePlot(IsPlayPlot ? SoundVolumePlot : 0);
}

// The game starts whether there are sounds or not.
void SoundManager::InitXML(const eng::Callback<>& act) {
    const auto read = [this, act](const eng::WebRequest& request) {
        // Emptied first, so that a second Init doesn't mix old entries with new ones.
        m_Description = {};
        m_Description.Read(request.bytes);
        act.CallSafely();
    };
    // On failure act is called directly and the description stays as it was.
    WebRequestUtil::Get(PathManager::AudioFilePath + "SoundbanksInfo.xml", read, act);
}

// Changes only the listener. For a volume to be saved, SoundVolumeBGM has to be set as well; the
// same holds for the other two.
void SoundManager::SetSoundVolumeBGM(float value) {
    Sound::SetVolume(m_ListenerBGM.Get(), value);
}
void SoundManager::SetSoundVolumeSE(float value) {
    Sound::SetVolume(m_ListenerSE.Get(), value);
}
void SoundManager::SetSoundVolumePlot(float value) {
    Sound::SetVolume(m_ListenerPlot.Get(), value);
}

void SoundManager::SaveLocalData() {
    for (const Setting& setting : kSettings) {
        LocalDataSave::Instance().SaveData(setting.openKey, this->*setting.isOn ? 1 : 0, false);
        LocalDataSave::Instance().SaveData(setting.volumeKey, this->*setting.volume, false);
    }
}

uint32_t SoundManager::PlayBGMSound(uint32_t soundID) {
    // Asking for the music that is already on returns its playing number and doesn't start it
    // again.
    if (m_ListenerBGM && soundID == m_LastBGMSoundID) return m_BGMPlayingID;
    const uint32_t playing = StartMusic(soundID);
    if (soundID) m_BGMPlayingID = playing;
    return playing;
}

// Leaves m_BGMPlayingID alone, and starts the music anew even if it is the current one.
uint32_t SoundManager::PlayPlotBGMSound(uint32_t soundID) {
    return StartMusic(soundID);
}

uint32_t SoundManager::StartMusic(uint32_t soundID) {
    if (!m_ListenerBGM) {
        Log::Error("BGM还未初始化");
        return 0;
    }
    // Tested before the stop, so 0 leaves the current music playing.
    if (!soundID) return 0;
    StopBGMSound(false);
    LoadSound(soundID);
    // Set after StopBGMSound, which resets it to 0.
    m_LastBGMSoundID = soundID;
    return Sound::Post(soundID, m_ListenerBGM.Get());
}

void SoundManager::StopBGMSound(bool isEnterPlot) {
    // Must come before the next line clears the number. With music 500 on, a stop for a story
    // leaves 500 in both remembered fields and 0 as the current one.
    if (isEnterPlot) m_BeforeEnterPlotBGMSoundID = m_LastBGMSoundID;
    m_StopBGMSoundID = std::exchange(m_LastBGMSoundID, 0);
    Sound::StopAll(m_ListenerBGM.Get());
}

// StopAll passes false for isEnterPlot, so the remembered music survives it. If 500 was on before
// the story and 600 during it, 600 stops here and 500 starts again from its beginning. With
// nothing remembered, no music starts.
void SoundManager::StopPlotBGMSound() {
    StopAll();
    Log::Info("beforeEnterPlotBGMSoundID:{0}", m_BeforeEnterPlotBGMSoundID);
    PlayBGMSound(m_BeforeEnterPlotBGMSoundID);
}

void SoundManager::ResumeBGM() {
    if (m_BGMPlayingID) PlayBGMSound(m_StopBGMSoundID);
}

void SoundManager::StopPlayingID(uint32_t id, int32_t dura) {
    Sound::Stop(id, static_cast<float>(dura));
    // Otherwise PlayBGMSound would take the stopped music for the current one and refuse to start
    // it.
    if (id == m_BGMPlayingID) m_LastBGMSoundID = 0;
}

// One voice at a time: the running one is stopped just before the new one is posted. An unknown
// name returns 0 earlier and so leaves the running voice alone.
uint32_t SoundManager::PlayPlotSound(const std::string& soundInfo, const eng::Callback<eng::Value>& callback,
                                     const eng::Value& cookie) {
    if (!m_ListenerPlot) {
        Log::Error("PLOT还未初始化");
        return 0;
    }
    const PlotVoiceInfo* voice = m_Description.FindVoice(soundInfo);
    if (!voice) {
        soundInfo.empty() ? Log::RedInfo("PlayPLOTSound soundInfo = 空")
                          : Log::RedInfo("{0} 映射搜不到这个ID", soundInfo);
        return 0;
    }
    LoadSound(voice->curId);
    StopPlotSound();
    return Sound::Post(voice->curId, m_ListenerPlot.Get(), callback, cookie);
}

void SoundManager::StopPlotSound() {
    Sound::StopAll(m_ListenerPlot.Get());
}

uint32_t SoundManager::PlotStringToUint(const std::string& name) const {
    const PlotVoiceInfo* voice = m_Description.FindVoice(name);
    return voice ? voice->curId : 0;
}

float SoundManager::GetPlotDurtion(const std::string& name) const {
    const PlotVoiceInfo* voice = m_Description.FindVoice(name);
    return voice ? voice->curDurtion : 0;
}

void SoundManager::PlaySESound(uint32_t soundID) {
    if (!m_ListenerSE) return Log::Error("SE还未初始化");
    const int64_t frame = eng::Clock::Frame();
    // The same effect sounds once per frame. Three requests for 35 in frame 900 give one sound,
    // and a request in frame 901 gives another.
    if (std::exchange(m_FrameOfEffect[soundID], frame) == frame) return;
    LoadSound(soundID);
    Sound::Post(soundID, m_ListenerSE.Get());
}

void SoundManager::StopSESound() {
    Sound::StopAll(m_ListenerSE.Get());
}

void SoundManager::StopAll() {
    StopBGMSound(false);
    StopPlotSound();
    StopSESound();
}

bool SoundManager::LoadSound(uint32_t soundID) {
    if (!soundID) {
        Log::Error("soundID不能为0");
        return false;
    }
    const std::string* bank = m_Description.FindBank(soundID);
    if (!bank) {
        Log::Error("加载event({0})失败,没有找到所属的SoundEvent", soundID);
        return false;
    }
    // The insert succeeds only for a bank not yet in the list, so each is loaded once until
    // ClearBanks.
    if (m_LoadBankList.insert(*bank).second) Sound::LoadBank(*bank);
    return true;
}

void SoundManager::ClearBanks() {
    Sound::ClearBanks();
    // Has to be emptied together with the engine's banks, or LoadSound would skip banks that are
    // no longer there.
    m_LoadBankList.clear();
    // Lets the same music be started again afterwards.
    m_LastBGMSoundID = 0;
}
