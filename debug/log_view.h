// A plain overlay with commands, the log and the device's data, which needs no template. The game never starts it:
// testers use GMToolsUI. A build that wants it calls LogView::Init()->AddListener() and sets isShow.
#pragma once

#include <array>

#include "debug/debug_texts.h"
#include "engine/debug/gui.h"
#include "proto/messages_fwd.h"

class LogView final : public eng::Component, public eng::DebugDrawing {
public:
    static inline bool isShow = false;

    static LogView* Init();
    void AddListener();
    void Show() {}
    void Hide();

private:
    enum Page { kGMSet, kCurrentLog, kPhoneInfo, kClose };

    void OnFrame() override;
    void OnDebug(eng::Gui& gui) override;

    void DrawCommandLine(eng::Gui& gui);
    void DrawDebugButtons(eng::Gui& gui);
    void DrawLog(eng::Gui& gui);
    void DrawPhoneInfo(eng::Gui& gui) const;
    void LogMessageReceived(const std::string& condition, const std::string& stackTrace);
    void ScGMHandler(const Velmark::SC_GM& message);

    static inline eng::Ref<eng::Node> logView;
    static inline int currentSelect = kGMSet;

    bool m_IsDown = false;  // two fingers are being followed
    std::array<float, 2> m_TouchDown{}, m_TouchPosition{};
    std::string m_GMCMD;
    GMOutput m_Output;
    std::array<bool, 4> m_ShowsLevel{true, true, true, true};
};
