#pragma once

#include "engine/loop/routine.h"
#include "engine/ui/image.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Says that the player's power has changed: counts from the old one to the new one, and goes by itself.
class PowGrowUI final : public BasePop {
public:
    // Nothing happens without a change, and while the last one is still shown. The callback runs when it is gone.
    static void OpenUI(int32_t oldval, int32_t grow, const Callback<>& callback = {});

    static bool IsPlaying() { return static_cast<bool>(s_Playing); }

    void OnPlayEnd(int32_t step);  // called by its clip: 1 begins to count, 2 ends it at once

    void ReleaseSelf() override;

private:
    Widget<Image> m_Sign{this, "Sign"};
    Widget<Node> m_PowBg{this, "PowBg"};
    Widget<TextBase> m_PowVal{this, "PowVal"};
    Widget<TextBase> m_GrowPowVal{this, "GrowPowVal"};

    void SetUI();
    Routine Count();
    void Shrink();

    static inline Ref<PowGrowUI> s_Playing;

    int64_t m_OldVal = 0;
    int64_t m_Grow = 1;  // never 0; the sum may not fit the server's 32 bits
    Callback<> m_Callback;
    RoutineHandle m_Counting;
};

}  // namespace CUI::View
