/*
 * Fades a bubble in, has its text typed and fades it out after a pause. PlayContent starts the
 * typing, whose end calls OnContentEnd, and that starts the timer for hiding.
 */
#include "ui/widgets/text_bubble_ui.h"

#include "res/sprites/sprite_tool.h"

ENG_CLASS(TextBubbleUI, eng::Component)

namespace CUI::View {

constexpr float kFadeSeconds = 0.2f;
constexpr int kReadingTime = 3000;  // ms

void TextBubbleUI::OnCreate() {
    m_CanvasGroup = node->GetOrAdd<Group>();
    m_CanvasGroup->alpha = 0;
    m_PrintEffect.BindTxt(m_TalkContent.Get());
}

void TextBubbleUI::SetStyle(int style) {
    SpriteTool::SetBubbleIcon(style, m_TalkFrame.Get());
    m_TalkFrame->TakeNaturalSize();
}

// The text before ends with Clear, which would hide the bubble soon.
void TextBubbleUI::PlayContent(const std::string& content) {
    if (content.empty()) return;
    m_PrintEffect.Clear();
    // Has to come after Clear, whose callback can start this timer through OnContentEnd.
    m_Timer.Stop();
    Fade(1);
    OnContentBeginAct();
    m_PrintEffect.Play(content, Bind<&TextBubbleUI::OnContentEnd>(this));
}

void TextBubbleUI::OnContentEnd() {
    OnContentEndAct();
    m_Timer.Start(kReadingTime, 0, {this, [this] { Fade(0); }});
}

void TextBubbleUI::Fade(float alpha) {
    // Two fades at once would both set the alpha.
    m_Fade.Kill();
    m_Fade = FadeTo(m_CanvasGroup, alpha, kFadeSeconds);
}

}  // namespace CUI::View
