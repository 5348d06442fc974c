/*
 * Animates two gains, one after the other, then fades them out and closes the pop. InitUI keeps
 * the resting places of both items, so that SetUI can start the same motion afresh at any time.
 */
#include "game/guild/fund/guild_contribute_float_ui.h"

#include "engine/base/format.h"
#include "engine/ui/group.h"

ENG_CLASS(GuildContributeFloatUI, BasePop)

namespace CUI::View {

void GuildContributeFloatUI::InitUI() {
    BasePop::InitUI();
    m_Start1 = m_Item1->AnchoredPosition();
    m_Start2 = m_Item2->AnchoredPosition();
}

// The next payment may come while the last one is still shown.
void GuildContributeFloatUI::SetUI(int fund, int contribution) {
    constexpr float kHeight1 = 100, kHeight2 = 40;
    constexpr float kRise = 0.5f, kLag = 0.2f, kStay = 1, kFade = 0.5f;  // seconds
    // A fade left over from the last payment would end in ReleaseSelf and close the pop under the
    // new numbers.
    for (Tween& motion : m_Motions)
        motion.Kill();
    auto* group = node->GetOrAdd<Group>();
    // An interrupted fade may have left the group partly transparent and the items partly risen.
    group->alpha = 1;
    m_Item1->SetAnchoredPosition(m_Start1);
    m_Item2->SetAnchoredPosition(m_Start2);
    m_GrowVal1->SetText(Format("+{0}", fund));
    m_GrowVal2->SetText(Format("+{0}", contribution));
    m_Motions = {MoveYTo(m_Item1, kHeight1, kRise), MoveYTo(m_Item2, kHeight2, kRise).SetDelay(kLag),
                 FadeTo(group, 0, kFade)
                     .SetDelay(kLag + kRise + kStay)
                     .OnDone(Bind<&GuildContributeFloatUI::ReleaseSelf>(this))};
}

}  // namespace CUI::View
