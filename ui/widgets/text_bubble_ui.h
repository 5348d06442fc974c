#pragma once

#include "core/timer_heap.h"
#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"
#include "ui/framework/names.h"
#include "ui/texts/word_print_effect.h"

namespace CUI::View {

// Somebody speaks. The bubble comes with the text, which is typed, and goes some seconds after its end. Templates use
// TalkBubble.
class TextBubbleUI final : public Component {
public:
    Callback<> OnContentBeginAct;
    Callback<> OnContentEndAct;  // the text is typed, or another one takes its place

    WordPrintEffect& PrintEffect() { return m_PrintEffect; }

    void Init(int style) { SetStyle(style); }
    void SetStyle(int style);  // the frame
    void PlayContent(const std::string& content);

    void OnCreate() override;

private:
    void OnContentEnd();
    void Fade(float alpha);

    Widget<TextBase> m_TalkContent{this, "TalkContent"};
    Widget<Image> m_TalkFrame{this, "TalkFrame"};

    WordPrintEffect m_PrintEffect;
    Ref<Group> m_CanvasGroup;
    Tween m_Fade;
    Timer m_Timer;  // of the next hiding
};

}  // namespace CUI::View
