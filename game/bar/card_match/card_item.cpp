/*
 * Turns a card of the match game over and reports its index once it lies face up. ShowCardFG
 * starts this on a press, and ShowCardBG turns it back without a report. Both use Turn, which
 * replaces a turn still under way.
 */
#include "game/bar/card_match/card_item.h"

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(CardItem, eng::Component)

namespace CUI::View {

void CardItem::Init(int index) {
    m_Clickable = true;
    m_Index = index;
}

void CardItem::ModiCardFG(int i, int randomIndex) {
    m_PairIndex = i;
    // Pictures are numbered from 1 in their names, so index 0 gives banban1.
    SpriteTool::SetFaceContentIcon2(Format("banban{0}", randomIndex + 1), m_InnerImg.Get());
}

void CardItem::ShowCardFG() {
    // Taking the flag here makes further presses do nothing until ModiClickable or Init sets it
    // again.
    if (!std::exchange(m_Clickable, false)) return;
    Log::Info("click");
    Turn(true);
    m_CardSeq.OnDone({this, [this] { EventManager::Send(EventConstants::CardMatchCardClick, m_Index); }});
}

void CardItem::ShowCardBG() {
    Turn(false);
}

// Front and back change places while the card is seen from its edge.
void CardItem::Turn(bool faceUp) {
    constexpr float kEdge = 90, kHalfTurnSeconds = 0.1f;
    m_IsFaceUp = faceUp;
    const Callback<float> show(this, [this](float angle) {
        // Kept so that a new turn starts from the angle reached: turned back at 120, the card goes
        // to 90 and then to 0.
        m_Angle = angle;
        node->SetLocalAngles({0, angle, 0});
    });
    m_CardSeq.Kill();
    m_CardSeq = Sequence()
                    .Append(TweenFloat(m_Angle, kEdge, kHalfTurnSeconds, show))
                    .Call({this, [this, faceUp] { faceUp ? m_CardFGImgTrans->ToLast() : m_CardFGImgTrans->ToFirst(); }})
                    .Append(TweenFloat(kEdge, faceUp ? 2 * kEdge : 0, kHalfTurnSeconds, show))
                    .SetOwner(this);
}

void CardItem::ShowEffect() {
    UIEffectManager::Instance().PlayEffect("ui_fanpai_01", node, {}, 1, UINodesManager::kAbovePops);
}

}  // namespace CUI::View
