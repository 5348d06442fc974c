/*
 * Moves a text that is too wide for its frame in an endless loop: Play measures it, and Run makes
 * one pass and is itself the callback at the end of that pass, until Stop kills the tween.
 */
#include "ui/texts/auto_scroll_text.h"

#include "engine/text/text.h"

ENG_CLASS(AutoScrollText, eng::Component, FIELD(ParentRect), FIELD(Speed), FIELD(OffSet))

constexpr float kMargin = 10;

void AutoScrollText::Play() {
    Stop();
    const auto* text = node->Get<eng::TextBase>();
    m_Width = text->PreferredWidth() + OffSet;
    // With an OffSet of 10 and a frame of 300, a text of 289 stays still, and one of 290 runs.
    if (m_Width >= ParentRect->Width()) Run();
}

void AutoScrollText::Stop() {
    m_Tweener.Kill();
    node->SetAnchoredPosition({kMargin, node->AnchoredPosition().y});
}

void AutoScrollText::Run() {
    node->SetAnchoredPosition({ParentRect->Width() + kMargin, node->AnchoredPosition().y});
    m_Tweener = MoveAnchoredX(node, -m_Width, m_Width / Speed)
                    .SetEase(eng::Ease::Linear)
                    .InWholeUnits()
                    .OnDone(eng::Bind<&AutoScrollText::Run>(this));
}
