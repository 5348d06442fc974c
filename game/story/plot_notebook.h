// A page that writes itself and is signed by the player, at the steps that PlotNotebookCfg names.
#pragma once

#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "engine/ui/group.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/texts/word_print_effect.h"

namespace CUI::View {

class PlotNotebook final : public UIBaseBehaviour {
public:
    void Play(int plotid, int stepid, Callback<> callback);  // calls back at once when the step has no page
    void ResetData();                                        // hides it without calling back

private:
    Widget<CustomButton> m_MaskBtn{this, "Bg"};
    Widget<TextBase> m_Content{this, "Text"};
    Widget<TextBase> m_Sign{this, "Sign"};

    void OnCreate() override;

    void TweenAlpha(float target, Callback<> callback);
    void OnContentEnd();
    void OnClickMask();
    void EndCall();

    Ref<Group> m_AlphaCG;
    WordPrintEffect m_CurWordEffect;
    Tween m_curTween;
    Callback<> OnNoteBookEnd;
    bool m_IsPlaying = false;  // it comes, writes or goes: taps do nothing
};

}  // namespace CUI::View
