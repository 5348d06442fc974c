/*
 * Types a text into LinkText from a routine. Play resets the state and starts Type, which waits
 * and lets TypeNext take one code point after the other; Stop ends the routine and runs the
 * callback. The offset counts bytes but moves by whole code points, so wide letters are never
 * torn.
 */
#include "ui/texts/word_print_effect.h"

#include "core/log.h"
#include "engine/base/utf8.h"
#include "engine/text/markup.h"
#include "ui/framework/ui_ext.h"

namespace {

constexpr float kPause = 0.08f;  // seconds more behind a mark

bool IsMark(char32_t letter) {
    return std::u32string_view(U"!,?！，？.。").find(letter) != std::u32string_view::npos;
}

// Wide letters stand in for those that would change how the rest is typed.
std::string Harmless(std::string_view name) {
    std::string harmless;
    // Going byte by byte is enough: in UTF-8, the bytes of '%' and '#' don't occur inside longer
    // letters.
    for (const char letter : eng::RichEscape(name))
        harmless += letter == '%' ? "％" : letter == '#' ? "＃" : std::string(1, letter);
    return harmless;
}

}  // namespace

void WordPrintEffect::Play(const std::string& content, eng::Callback<> callBack) {
    m_Offset = 0;
    m_Delay = 0;
    m_Shown.clear();
    m_Keyword.clear();
    m_IsSkip = m_IsRecording = m_IsForceSkip = false;
    m_Content = content;
    UiExt::DecodeText(m_Content, &Harmless);
    m_OverCallBack = std::move(callBack);
    // TypeNext divides by it.
    charsPerSecond = std::max(charsPerSecond, 1);
    if (!LinkText || !LinkText->node->ActiveInTree()) return Log::Info("Text组件未激活");
    LinkText->SetText("");
    LinkText->StopAll();
    if (m_Content.empty()) return Stop();
    m_CurRoutine = LinkText->Start(Type());
}

eng::Routine WordPrintEffect::Type() {
    while (m_Offset < m_Content.size()) {
        // The first letter comes without delay, as Play sets it to 0. While skipping, the loop
        // doesn't wait at all, so the whole part appears in one go.
        if (!m_IsForceSkip && !m_IsSkip) co_await eng::Seconds(m_Delay);
        TypeNext();
    }
    Stop();
}

void WordPrintEffect::TypeNext() {
    const size_t from = m_Offset;
    const char32_t letter = eng::NextCodePoint(m_Content, m_Offset);
    // At 20 letters per second this is 0.05 s, and 0.13 s behind a mark.
    m_Delay = 1.f / static_cast<float>(charsPerSecond) + (IsMark(letter) ? kPause : 0);
    if (letter == '%' || letter == '#') {
        // Both signs switch the waiting off and on again, and neither reaches the shown text or
        // the keyword.
        m_IsSkip = !m_IsSkip;
    } else {
        (m_IsRecording ? m_Keyword : m_Shown).append(m_Content, from, m_Offset - from);
    }
    if (letter == '#') {
        m_IsRecording = !m_IsRecording;
        // In "#smile#", the first '#' starts the recording and the second hands over "smile". The
        // exchange leaves the keyword empty for the next one.
        if (!m_IsRecording) OnKeywordCall(std::exchange(m_Keyword, {}));
    }
    LinkText->SetText(m_Shown);
    OnPerWordEnd(m_Offset >= m_Content.size(), letter > 0xFF);
}

void WordPrintEffect::Stop() {
    m_IsForceSkip = false;
    EndRoutine();
    // Taken out before it is called, so that a second Stop doesn't run it again, and a Play from
    // inside it keeps its own callback.
    std::exchange(m_OverCallBack, {})();
}

void WordPrintEffect::Clear() {
    if (LinkText) LinkText->SetText("");
    m_Content.clear();
    Stop();
}

void WordPrintEffect::EndRoutine() {
    if (LinkText) LinkText->Stop(m_CurRoutine);
    m_CurRoutine = {};
}
