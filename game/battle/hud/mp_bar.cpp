/*
 * Lights as many stars as the fight has energy and writes the count beside the maximum, at first
 * from the model and later on events.
 */
#include "game/battle/hud/mp_bar.h"

#include "core/event_constants.h"
#include "game/battle/fight_model.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(MpView, eng::Component)
ENG_CLASS(MpBar, BaseEventListener)

void MpView::LightTo(bool isLight) {
    SpriteTool::SetFightIcon1(isLight ? "EnergyOn" : "EnergyOff", node->Get<eng::Image>());
}

void MpBar::AddListeners() {
    Listen(EventConstants::UPDATE_FIGHT_STAR, eng::Bind<&MpBar::OnUpdateStar>(this));
    // Shows a starting count without waiting for the first event.
    ShowStars(FightModel::initStar);
}

void MpBar::ShowStars(int count) {
    constexpr bool kHiddenToo = true;  // the bar is hidden during an ultimate
    // Places count from 0, so a count of 3 lights places 0, 1 and 2 and darkens the rest.
    int place = 0;
    for (MpView* star : node->Below<MpView>(kHiddenToo))
        star->LightTo(place++ < count);
    m_MpCountText->SetText(eng::Format("{0}/{1}", count, FightModel::STAR_NUM_MAX));
}
