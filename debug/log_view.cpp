/*
 * Draws a debug overlay in immediate mode, with pages for commands, the log and device data.
 * OnFrame decides from touches and Escape whether it is shown; OnDebug then rebuilds the chosen
 * page on every call and acts at once on what its controls return. Commands and server answers
 * meet in m_Output, which the command page prints. Caught errors are passed to the log, so they
 * turn up on the log page too.
 */
#include "debug/log_view.h"

#include <cmath>

#include "core/event_manager.h"
#include "core/game_init.h"
#include "core/game_set.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "debug/local_gm_tool.h"
#include "engine/base/caught_errors.h"
#include "engine/gfx/camera.h"
#include "engine/host/files.h"
#include "engine/host/store.h"
#include "engine/input/input.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(LogView, eng::Component)

namespace {

// The difference of 10 is the gap between one row of buttons and the next.
constexpr float kOverlayRow = 70, kOverlayButton = 60;  // pixels

// Asked anew on each use, so the layout follows a change of the screen's size.
eng::Vec2 OverlaySize() {
    return {static_cast<float>(eng::Screen::Width()), static_cast<float>(eng::Screen::Height())};
}

// One of several places side by side.
eng::Rect OverlayCell(int row, size_t column = 0, size_t columns = 1) {
    const float width = OverlaySize().x / static_cast<float>(columns);
    return {width * static_cast<float>(column), kOverlayRow * static_cast<float>(row), width, kOverlayButton};
}

// Everything from the top of that row down to the lower edge.
eng::Rect OverlayFrom(int row) {
    const float top = kOverlayRow * static_cast<float>(row);
    return {0, top, OverlaySize().x, OverlaySize().y - top};
}

void DrawOverlayLines(eng::Gui& gui, int row, const std::vector<std::pair<eng::Color, std::string>>& lines) {
    // Scales the type with the screen: a height of 1080 gives 24, and each line gets twice that,
    // 48. The size stays set afterwards, and OnDebug chooses its own again at its next call.
    gui.size = std::floor(OverlaySize().y / 45);
    const float height = 2 * gui.size, width = OverlaySize().x;
    // The second argument is the height of all lines together, which can exceed the visible area
    // and is then scrolled. BeginScroll and EndScroll must stay paired.
    gui.BeginScroll(OverlayFrom(row), {width, height * static_cast<float>(lines.size())});
    float top = 0;
    for (const auto& [color, text] : lines) {
        gui.color = color;
        // The exchange hands over the current top and moves it one line down for the next label.
        gui.Label({0, std::exchange(top, top + height), width, height}, text);
    }
    gui.EndScroll();
}

const eng::Color kOverlayWhite{1, 1, 1, 1}, kOverlayYellow{1, 1, 0, 1}, kOverlayCyan{0, 1, 1, 1},
    kOverlayRed{1, 0, 0, 1};

}  // namespace

LogView* LogView::Init() {
    if (!logView) logView = eng::Node::Create("LogView");
    return logView->Add<LogView>();
}

// Needs the game root and the network manager to exist, as both are used without a test.
void LogView::AddListener() {
    node->SetParent(GameInit::gameRoot.Get());
    NetManager::Instance->AddHandler(Velmark::SC_GM::descriptor(), BindToc<&LogView::ScGMHandler>(this));
    eng::CaughtErrors().Add(eng::Bind<&LogView::LogMessageReceived>(this));
}

void LogView::LogMessageReceived(const std::string& condition, const std::string& stackTrace) {
    Log::Exception("{0}\n{1}", condition, stackTrace);
}

void LogView::ScGMHandler(const Velmark::SC_GM& message) {
    m_Output = {"", {message.result_msg()}};
}

// Goes back to the first page as well. Otherwise the Close entry would remain selected and shut
// the overlay again as soon as it was shown.
void LogView::Hide() {
    currentSelect = kGMSet;
    m_IsDown = false;
    isShow = false;
}

void LogView::OnFrame() {
    if (!Log::EnableLog) return;
    const auto touches = eng::Input::Touches();
    if (eng::Input::KeyDown(eng::Key::Escape)) {
        if (isShow) Hide();
    } else if (touches.size() == 2) {
        // Refreshed in each frame with two touches, while the starting heights are stored only in
        // the first, when m_IsDown was still false.
        m_TouchPosition = {touches[0].position.y, touches[1].position.y};
        if (!std::exchange(m_IsDown, true)) m_TouchDown = m_TouchPosition;
    } else if (touches.empty() && std::exchange(m_IsDown, false)) {
        // Start minus end, so falling y values count as distance. With a height of 1000, moves
        // from 900 to 300 and from 800 to 350 give 600 and 450; the smaller is not over 500, so
        // the overlay is hidden.
        const float shorterWay = std::min(m_TouchDown[0] - m_TouchPosition[0], m_TouchDown[1] - m_TouchPosition[1]);
        shorterWay > std::floor(OverlaySize().y / 2) ? Show() : Hide();
    }
}

void LogView::OnDebug(eng::Gui& gui) {
    static const std::string kPages[] = {"GM Set", "Current Log", "PhoneInfo", "Close"};
    constexpr int kVeils = 4;
    if (!Log::EnableLog || !isShow) return;
    for (int i = 0; i < kVeils; ++i)
        gui.Box(OverlayFrom(0));
    gui.size = std::floor(OverlaySize().y / 30);
    // The choice has to be stored, since the control itself is drawn afresh each time and knows
    // only what it is given.
    currentSelect = gui.Choices(OverlayCell(0), currentSelect, kPages);
    switch (currentSelect) {
        case kGMSet:
            DrawCommandLine(gui);
            DrawDebugButtons(gui);
            gui.TextArea(OverlayFrom(5), m_Output.Text());
            break;
        case kCurrentLog:
            DrawLog(gui);
            break;
        case kPhoneInfo:
            DrawPhoneInfo(gui);
            break;
        // Reached by the last entry, Close, which has no page of its own.
        default:
            Hide();
    }
    // The log and device pages leave the colour of whatever they drew last, so it is set back for
    // the next drawing.
    gui.color = kOverlayWhite;
}

void LogView::DrawCommandLine(eng::Gui& gui) {
    gui.Label(OverlayCell(1), "输入GM指令,点击发送按钮");
    // Returns the text after any typing in this pass; without storing it the input would be lost
    // at the next call.
    m_GMCMD = gui.TextField(OverlayCell(2), m_GMCMD);
    // The button stands on the left of each condition below, so it is drawn even when sending is
    // not possible. With the operands swapped it would vanish instead of doing nothing.
    const bool canSend = GameSet::GMClickEnabled && !m_GMCMD.empty();
    if (gui.Button(OverlayCell(3, 0, 3), "发送到Game server") && canSend) {
        m_Output.gmRspContent = "正在发送GM指令...\n";
        LocalGMTool::SendGM(m_GMCMD);
        // Sending to the server closes the overlay; the answer is kept in m_Output and can be read
        // when it is next shown.
        Hide();
    }
    if (gui.Button(OverlayCell(3, 1, 3), "发送到本地GM") && canSend) {
        m_Output.gmRspContent = "正在发送本地GM指令...\n";
        // Runs only for lines with an argument. For a single word the text set just above remains.
        LocalGMTool::LocalGM(m_GMCMD, {this, [this](bool success) {
                                           if (success) m_Output.gmRspContent = "输入成功";
                                       }});
    }
    if (gui.Button(OverlayCell(3, 2, 3), "土豪") && GameSet::GMClickEnabled) {
        m_Output.gmRspContent = "正在刷卡支付...\n";
        LocalGMTool::Tyrant();
    }
}

void LogView::DrawDebugButtons(eng::Gui& gui) {
    size_t column = 0;
    // Draws the button and moves on one column, so the order of the calls below is the order on
    // screen. The 6 is the number of calls and has to grow with them.
    const auto pressed = [&](const char* label) { return gui.Button(OverlayCell(4, column++, 6), label); };
    if (pressed("清除本地数据")) {
        eng::Store::DeleteAll();
        m_Output.gmRspContent = "清除成功";
    }
    if (pressed("本机persistentDataPath")) m_Output.gmRspContent = eng::Files::WritableFolder();
    if (pressed("打印服务器时间")) m_Output.gmRspContent = DebugTexts::ServerTime();
    if (pressed("打印显示UI名")) UIManager::Instance().PrintVisible();
    if (pressed("打印事件")) EventManager::Print();
    if (pressed("清理内存")) ToolKit::ClearAllRes();
}

void LogView::DrawLog(eng::Gui& gui) {
    const char* const filters[] = {"Info log", "Net log", "Error log", "Exception log"};
    const eng::Color colors[] = {kOverlayWhite, kOverlayYellow, kOverlayCyan, kOverlayRed};
    const size_t levels = m_ShowsLevel.size();
    // One column more than there are levels leaves the last cell for the button that clears the
    // log.
    for (size_t level = 0; level < levels; ++level) {
        gui.color = m_ShowsLevel[level] ? kOverlayYellow : kOverlayWhite;
        // Flips the filter before the lines are gathered, so the change already shows in this
        // pass.
        if (gui.Button(OverlayCell(1, level, levels + 1), filters[level])) m_ShowsLevel[level] = !m_ShowsLevel[level];
    }
    gui.color = kOverlayWhite;
    if (gui.Button(OverlayCell(1, levels, levels + 1), "清除日志")) Log::ClearBugs();

    std::vector<std::pair<eng::Color, std::string>> lines;
    for (const Log::Line& line : Log::ListBugs()) {
        // Counts levels from INFO, so INFO is 0. The filters, labels and colours are all read by
        // this index and must keep the same order.
        const size_t level = static_cast<size_t>(line.level) - static_cast<size_t>(Log::LogEnum::INFO);
        if (m_ShowsLevel[level]) lines.emplace_back(colors[level], line.text);
    }
    // Starts at row 2, below the page choice in row 0 and the filters in row 1.
    DrawOverlayLines(gui, 2, lines);
}

void LogView::DrawPhoneInfo(eng::Gui& gui) const {
    std::vector<std::pair<eng::Color, std::string>> lines;
    for (const std::string& line : DebugTexts::DeviceLines())
        lines.emplace_back(kOverlayWhite, line);
    lines.emplace_back(kOverlayWhite, "GameVersion:  ");
    lines.emplace_back(kOverlayWhite, "Game IP Port:  ");
    // There are no filters on this page, so the lines begin one row higher than those of the log.
    DrawOverlayLines(gui, 1, lines);
}
