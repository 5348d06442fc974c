// Types a text letter by letter, as if somebody spoke it:
//
//     WordPrintEffect m_Print;                       // a member of the form
//     m_Print.BindTxt(m_Talk.Get());
//     m_Print.Play("你好，世界", Bind<&TalkUI::ShowAnswers>(this));
//
// In the text, % begins and ends a part that appears at once, and # a keyword that is handed over instead of shown:
// "#smile#早上好". It also knows %player, %nickname and %fansname.
#pragma once

#include <string>

#include "engine/loop/routine.h"
#include "engine/text/text.h"

class WordPrintEffect {
public:
    explicit WordPrintEffect(eng::TextBase* text = nullptr) : LinkText(text) {}
    WordPrintEffect(const WordPrintEffect&) = delete;
    WordPrintEffect& operator=(const WordPrintEffect&) = delete;
    ~WordPrintEffect() { EndRoutine(); }

    eng::Ref<eng::TextBase> LinkText;  // where it types
    void BindTxt(eng::TextBase* text) { LinkText = text; }

    int32_t charsPerSecond = 20;
    eng::Callback<bool, bool> OnPerWordEnd;  // after each letter: whether it was the last, whether it is a wide one
    eng::Callback<const std::string&> OnKeywordCall;

    // The callback runs once, at the end of the text, or when it is stopped before.
    void Play(const std::string& content, eng::Callback<> callBack = {});
    void Skip() { m_IsForceSkip = true; }  // shows all that is left with the next letter
    void Stop();
    void Clear();  // empties the text, and stops

private:
    eng::Routine Type();
    void TypeNext();
    void EndRoutine();

    std::string m_Content;
    size_t m_Offset = 0;  // bytes
    std::string m_Shown;
    std::string m_Keyword;
    eng::Callback<> m_OverCallBack;
    eng::RoutineHandle m_CurRoutine;
    float m_Delay = 0;  // seconds before the next letter
    bool m_IsSkip = false;
    bool m_IsRecording = false;
    bool m_IsForceSkip = false;
};
