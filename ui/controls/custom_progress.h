// A bar that shows how far something is: RoseBar and its like in styles.ui.
//
//     Widget<CustomProgress> m_Exp{this, "Exp"};
//     m_Exp->SetValue(role.exp, need, 0);                                  // 30/100
//     Start(m_Exp->PlayProgress(role.exp, need, hasNewLevel, {}));         // runs there, through a full bar if needed
#pragma once

#include "engine/anim/tween.h"
#include "engine/loop/routine.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::UI {

class CustomProgress : public View::UIBaseBehaviour {
public:
    // Type 0 writes 5/10 on the bar, 1 writes 50%, any other leaves what stands there. The same values again change
    // nothing. A maximum of 0 is ignored.
    void SetValue(int cur, int max, int labelType);
    void SetLabel(const std::string& text);

    // Each step halves the way that is left. Ends with the component that started it.
    Routine PlayProgress(int curVal, int maxVal, bool isfill, Callback<> callback);

    // Moves there evenly and leaves the label alone. Another value ends it, and then nobody is called.
    void PlayProgressTween(int finVal, int maxVal, float duration, Callback<> callback);

private:
    Widget<TextBase> m_ProgressLabel{this, "ProgressLabel"};
    Widget<Image> m_Progress{this, "Progress"};

    void SetLabel(int labelType);

    int m_CurValue = 0;
    int m_MaxValue = 0;  // 0 until it has shown something
    Tween m_ProgressTween;
};

}  // namespace CUI::UI
