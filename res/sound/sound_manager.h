// Music, sound effects and the voices of stories, each on a channel with a switch and a volume of its own. Sounds are
// known by their ids (SoundEventIds); their bank is loaded when the first of them is played.
#pragma once

#include <map>
#include <set>

#include "core/singleton_class.h"
#include "engine/scene/node.h"
#include "res/sound/sound_description.h"

class SoundManager final : public SingletonClass<SoundManager> {
public:
    void Init(const eng::Callback<>& act);  // calls back when sounds can play, or when it is clear that none will

    // What the player has chosen. Who changes it sets the volume of the channel, too: 0 for one that is off.
    bool IsPlayBGM = true, IsPlaySE = true, IsPlayPlot = true;
    float SoundVolumeBGM = 1, SoundVolumeSE = 1, SoundVolumePlot = 1;
    void SetSoundVolumeBGM(float value);
    void SetSoundVolumeSE(float value);
    void SetSoundVolumePlot(float value);
    void SaveLocalData();

    // Music, one at a time. They answer the number of the playing, 0 when there is nothing to hear.
    uint32_t PlayBGMSound(uint32_t soundID);        // goes on when it is the same
    uint32_t PlayPlotBGMSound(uint32_t soundID);    // of a story: begins anew
    void StopBGMSound(bool isEnterPlot);            // a story that begins remembers the music for its end
    void StopPlotBGMSound();                        // a story has ended: the music from before it comes back
    void ResumeBGM();                               // the music that was stopped last
    void StopPlayingID(uint32_t id, int32_t dura);  // fades out within so many milliseconds

    // Voices of stories, one at a time, by the names of their sounds. The callback gets the cookie when it has ended.
    uint32_t PlayPlotSound(const std::string& soundInfo, const eng::Callback<eng::Value>& callback = {},
                           const eng::Value& cookie = {});
    void StopPlotSound();
    uint32_t PlotStringToUint(const std::string& name) const;
    float GetPlotDurtion(const std::string& name) const;  // seconds

    void PlaySESound(uint32_t soundID);  // once a frame: a blow that hits five sounds like one, not five times as loud
    void StopSESound();

    void StopAll();
    bool LoadSound(uint32_t soundID);  // its bank; false when there is none
    void ClearBanks();

private:
    void InitCompoent();
    void InitSound();
    void InitXML(const eng::Callback<>& act);
    uint32_t StartMusic(uint32_t soundID);

    eng::Ref<eng::Node> m_ListenerBGM, m_ListenerSE, m_ListenerPlot;
    SoundDescription m_Description;
    std::set<std::string> m_LoadBankList;
    std::map<uint32_t, int64_t> m_FrameOfEffect;  // in which each was heard last

    // Events, 0 for none.
    uint32_t m_LastBGMSoundID = 0;
    uint32_t m_StopBGMSoundID = 0;
    uint32_t m_BeforeEnterPlotBGMSoundID = 0;
    uint32_t m_BGMPlayingID = 0;  // a number of a playing
};
