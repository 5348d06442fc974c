/*
 * Plays one line of a story at a time and calls back when it is done. PlayDialog looks up the row,
 * picks the box by its style and starts typing and voice together; the end of typing leads to
 * OnTyped, whose timer finally runs the callback. Events for RolesView mark the start and end of
 * speaking. The callbacks hold pointers to the config row, so the row has to outlive the line.
 */
#include "game/story/dialog_view.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/event_manager.h"
#include "game/story/plot_manager.h"
#include "game/story/plot_tool.h"
#include "game/story/roles_view.h"
#include "res/sound/sound_manager.h"

ENG_CLASS(DialogView, eng::Component)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

constexpr const char* kStopVoice = "stop";

static void Announce(const char* event, const Velmark::Core::Model::PlotDialogCfg& line) {
    // Receivers get their own copy of the row and do not depend on the table.
    EventManager::Send(event, std::make_shared<Velmark::Core::Model::PlotDialogCfg>(line));
}

void DialogView::OnCreate() {
    // SetType asks the bound text whether it is visible, so one has to be bound before the first
    // line.
    m_curDialog.BindTxt(m_dialogTxt.Get());
    m_curDialog.OnKeywordCall = Bind<&DialogView::OnKeywordCall>(this);
}

void DialogView::PlayDialog(int dialogId, const Callback<>& callback) {
    if (dialogId == kHide) Show(false);
    const Line* line = dialogId == kKeep ? nullptr : ConfigService::Instance().PlotDialogCfgList.GetOne(dialogId);
    // With nothing to type the story goes on at once; kKeep comes here without touching the box.
    if (!line || line->Content.empty()) return callback();

    Show(true);
    std::string name = line->RolesName;
    PlotTool::TextReplace(name);
    m_rolenameTxt->SetText(name);
    m_Next->SetActive(false);
    const auto type = static_cast<DialogType>(line->Style);
    SetType(type);
    // Otherwise the reading time of the line before could run out during this one and call back
    // too early.
    m_Timer.Stop();
    // A voice from before may go on into a normal line, but not into an aside or a black one. This
    // has to precede Speak, which starts the line's own voice.
    if (line->AudioId == kStopVoice || type != DialogType::Normal) SoundManager::Instance().StopPlotSound();
    // Sent before Speak, which may announce the end at once if the voice can't be played.
    Announce(RolesView::Event_StartDialog, *line);
    m_curDialog.Play(line->Content, {this, [=, this] { OnTyped(*line, callback); }});
    Speak(*line);
}

// Before the first line neither box is shown, so an unknown style has to bring one.
void DialogView::SetType(DialogType type) {
    const Color ASIDE_COLOR = Color::FromBytes(203, 202, 133);
    const bool isKnown = type >= DialogType::Normal && type <= DialogType::Black;
    // With a box in view an unknown style changes nothing. Otherwise it goes on as a line that is
    // not black: the ordinary box, no name, white text.
    if (!isKnown && m_curDialog.LinkText->node->ActiveInTree()) return;
    const bool isBlack = type == DialogType::Black;
    m_dialogNode->SetActive(!isBlack);
    m_blackdialogNode->SetActive(isBlack);
    m_rolenameNode->SetActive(type == DialogType::Normal);
    m_dialogTxt->SetColor(type == DialogType::Aside ? ASIDE_COLOR : Color{1, 1, 1, 1});
    m_curDialog.BindTxt(isBlack ? m_blackdialogTxt.Get() : m_dialogTxt.Get());
}

// The speaker's mouth moves for as long as the voice is heard.
void DialogView::Speak(const Line& line) {
    if (line.AudioId.empty() || line.AudioId == kStopVoice) return;
    const Callback<Value> ended(this, [row = &line](const Value&) { Announce(RolesView::Event_EndDialog, *row); });
    // A voice that fails to start would never report its end, so the end is announced by hand.
    if (!SoundManager::Instance().PlayPlotSound(line.AudioId, ended)) ended({});
}

// Auto-play may have been switched on while the line was typed.
void DialogView::OnTyped(const Line& line, const Callback<>& callback) {
    constexpr float kReadingSeconds = 2;
    const float voice = line.AudioId.empty() ? 0 : SoundManager::Instance().GetPlotDurtion(line.AudioId);
    // Counted from the end of typing. With auto-play a voice of 3.5 seconds waits 3500 ms and one
    // of 1.2 waits 2000; without it the delay is 0.
    const float reading = PlotManager::Instance().AutoPlay ? std::max(voice, kReadingSeconds) : 0;
    m_Timer.Start(static_cast<uint32_t>(reading * 1000), 0, {this, [callback] { callback(); }});
    m_Next->SetActive(true);
    // With no voice to wait for, speaking ends with the typing.
    if (line.AudioId.empty()) Announce(RolesView::Event_EndDialog, line);
}

void DialogView::OnKeywordCall(const std::string& keyword) {
    EventManager::Send(RolesView::Event_DialogKeyword, keyword);
}

void DialogView::Clear() {
    m_rolenameTxt->SetText("");
    m_curDialog.Clear();
}

}  // namespace CUI::View
