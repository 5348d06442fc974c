// The page of the log.
#include "core/log.h"
#include "debug/gm_tools_ui.h"

namespace CUI::View {

// The logger's blue for what was received is meant for paper.
static std::string OnDarkGround(std::string line) {
    // Takes the line by value, so the logger's own entry keeps its colour. Only the first such tag
    // is replaced; lines without one pass through unchanged.
    constexpr std::string_view kDarkBlue = "<color=#123CBC>", kLightBlue = "<color=#A8D8FF>";
    if (const size_t at = line.find(kDarkBlue); at != std::string::npos) line.replace(at, kDarkBlue.size(), kLightBlue);
    return line;
}

void GMToolsUI::InitLogPanel() {
    m_LogTabBar->GroupLock = true;
    for (CustomToggle* filter : {m_ExceptionLogTab.Get(), m_ErrorLogTab.Get(), m_NetLogTab.Get(), m_InfoLogTab.Get()}) {
        // Each filter flips itself on a click, which lets several be on at the same time. All
        // start switched on.
        filter->OnClickAct = {filter, [filter] { filter->Set(!filter->IsOn()); }};
        filter->Set(true);
    }
    m_ClearLogButton->onClickCustom = [] { Log::ClearBugs(); };
    // The reverse of SetLogFontSize: with limits 16 and 24, a pattern of size 20 puts the slider
    // at 0.5. The listener is added afterwards, so this placement does not resize anything.
    m_LogFontSlider->SetValue((m_LogTextObject->size - static_cast<float>(minFontSize)) /
                              static_cast<float>(maxFontSize - minFontSize));
    m_LogFontSlider->onChange.Add(Bind<&GMToolsUI::SetLogFontSize>(this));
}

void GMToolsUI::SetLogFontSize(float sliderValue) {
    // Rounds down to whole sizes: 0.5 gives 20, 0.3 gives 18, and the largest is reached only at
    // 1.
    const int size = minFontSize + static_cast<int>(static_cast<float>(maxFontSize - minFontSize) * sliderValue);
    m_LogTextObject->size = static_cast<float>(size);
    // Hidden rows are included because RefreshLog shows them again without setting their size.
    for (Text* line : m_LogTextContainer->Below<Text>(/*withInactive=*/true)) {
        line->size = m_LogTextObject->size;
        line->MarkText();
    }
}

void GMToolsUI::RefreshLog() {
    // Ordered like the log levels from INFO on, since a line's level serves as the index. A new
    // level needs its entry here.
    const std::pair<const CustomToggle*, const char*> byLevel[] = {{m_InfoLogTab.Get(), "white"},
                                                                   {m_NetLogTab.Get(), "yellow"},
                                                                   {m_ErrorLogTab.Get(), "cyan"},
                                                                   {m_ExceptionLogTab.Get(), "red"}};
    int shown = 0;
    for (const Log::Line& line : Log::ListBugs()) {
        const auto [filter, color] = byLevel[static_cast<int>(line.level) - static_cast<int>(Log::LogEnum::INFO)];
        if (!filter->IsOn()) continue;
        // Clones the pattern only when the existing rows are used up, so the number of rows grows
        // to the longest list shown and then stays. A clone takes over the current font size.
        if (shown == m_LogTextContainer->ChildCount())
            Instantiate(m_LogTextObject->node, m_LogTextContainer.Get())->name = Format("log{0}", shown);
        Text* text = m_LogTextContainer->Child(shown++)->Get<Text>();
        text->SetText(Format("<color={0}>{1}</color>", color, OnDarkGround(line.text)));
    }
    // Switches off what is left from a longer list: with 5 rows and 3 lines, rows 3 and 4
    // disappear.
    for (int i = 0; i < m_LogTextContainer->ChildCount(); ++i)
        m_LogTextContainer->Child(i)->SetActive(i < shown);
}

}  // namespace CUI::View
