// The settings of the application: those of this build, and those that the content server gives in Config.xml.
#pragma once

#include <cstdint>
#include <string>

#include "engine/base/callback.h"

class GameSet {
public:
    enum class e_Platform : int32_t { None, Orvo };  // without and with the publisher's accounts

    // Of the build, or from the command line. The address ends in "/".
    static inline std::string GameCosBrowserPath = "file:content/";
    static inline std::string GameVersion = "1.2.2";

    static inline std::string HotConfigPath;  // this version's folder on the content server

    // From Config.xml.
    static inline e_Platform mPlat = e_Platform::None;
    static inline bool JumpPlot = false;       // stories can always be skipped
    static inline bool GMClickEnabled = true;  // the debug panel's commands work
    static inline std::string ServerPortList;  // the address of the list of game servers
    static inline bool ShowNewGuide = false;   // there is a tutorial

    static inline int32_t ServerPlat = 0;  // from the host: 1, 2 or 3 choose a list of game servers of their own
    static inline bool StopBeatHeart = false;

    // Calls back when Config.xml has arrived and was applied.
    static void Init(const eng::Callback<>& act);

private:
    static void Read(const std::string& text);
    static void ChooseServerList();
};
