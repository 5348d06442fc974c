/*
 * Shows cards one after another from a queue. OpenUI adds an id and starts RevealNext, which fills
 * the widgets in the dark, plays a burst if the card was recruited and hands over to Reveal.
 * Reveal waits for the pictures, then starts the sound, the sweep and the slide; OnSettled ends
 * the slide. UILock is held from RevealNext to OnSettled, so taps and new ids can't disturb a card
 * that is coming in. A tap afterwards brings the next card or, with an empty queue, closes the
 * form.
 */
#include "game/cards/role_display_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/loop/calls.h"
#include "engine/ui/draw_ahead.h"
#include "game/shop/recruit_cards_model.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(RoleDisplayPop, BaseEventPop)

namespace CUI::View {

constexpr int kRarestQuality = 6;
constexpr float kBurstSeconds = 0.5f;
constexpr float kRarestBurstSeconds = 1.4f;
constexpr float kLookAgainSeconds = 0.01f;
constexpr int kBurstOrder = 12002;
constexpr int kSweepOrder = 12003;

constexpr float kLeftSlideSeconds = 0.5f;
constexpr float kRightSlideSeconds = 0.7f;
constexpr float kFigureSlideSeconds = 1;

static void PlayFanfare(int quality) {
    SoundManager& sounds = SoundManager::Instance();
    // The sound of the card before may still be playing. A quality outside 2 to 6 stops it and
    // stays silent.
    sounds.StopSESound();
    if (quality >= 2 && quality <= 4) sounds.PlaySESound(SoundEventIds::S_GACHA_1_5);
    if (quality == 5) sounds.PlaySESound(SoundEventIds::S_GACHA_1_4);
    if (quality == kRarestQuality) sounds.PlaySESound(SoundEventIds::S_GACHA_1_3);
}

void RoleDisplayPop::OpenUI(int roleid, int) {
    auto* form = UIManager::Instance().OpenUI<RoleDisplayPop>();
    if (!form) return;
    // While a card is coming in, RevealNext returns at once and the new id waits in the queue for
    // a tap. An unknown id is passed over if a card has been shown already.
    if (ConfigService::Instance().CardCfgList.GetOne(roleid)) {
        form->RoleQue.push_back(roleid);
        form->RevealNext();
    } else if (!form->cardCfg) {
        form->Finish();  // whoever waits for the end goes on
    }
}

void RoleDisplayPop::OpenQueued(const GEvent& event) {
    OpenUI(event.GetData<int>(0));
}

void RoleDisplayPop::InitUI() {
    BaseEventPop::InitUI();
    // SlideIn moves the three parts away from these places, so they are noted once, before the
    // first slide, and used again for the next card.
    NodeLBeginVec = m_NodeL->AnchoredPosition();
    NodeMBeginVec = m_CardPic->node->AnchoredPosition();
    NodeRBeginVec = m_NodeR->AnchoredPosition();
}

void RoleDisplayPop::RevealNext() {
    // Callers must make sure that the queue isn't empty: OpenUI has just added an id, and
    // OnClickCloseBtn looks first.
    if (UILock) return;
    UILock = true;
    m_TapHint->SetActive(false);
    // OpenUI queues only ids that it has found in this table, so the row is used without a check.
    cardCfg = ConfigService::Instance().CardCfgList.GetOne(RoleQue.front());
    RoleQue.pop_front();
    ClearEffects();
    FillCard();
    ShowCard(false);
    // Comes after FillCard, so that the new pictures are already set when the drawing ahead
    // begins.
    DrawAhead(node);
    // A card that wasn't recruited has no burst and no fixed wait, though Reveal may still wait
    // for its pictures.
    if (!DataAccess::recruitCardsModel->IsRecruitCard()) return Reveal();
    const int quality = cardCfg->Quality;
    UIEffectManager::Instance().PlayEffect(UIEffectManager::GetQualityEffectZa(quality), m_EffectNode.Get(), {}, 1,
                                           kBurstOrder);
    // The wait gives the burst its time: 1.4 seconds for quality 6, half a second for the others.
    After(quality == kRarestQuality ? kRarestBurstSeconds : kBurstSeconds, Bind<&RoleDisplayPop::Reveal>(this));
}

// Its pictures fill the screen: they take a few frames, which pass in the dark.
void RoleDisplayPop::Reveal() {
    if (IsDrawingAhead()) {
        After(kLookAgainSeconds, Bind<&RoleDisplayPop::Reveal>(this));
        return;
    }
    ShowCard(true);
    PlayFanfare(cardCfg->Quality);
    // The quality icon stays hidden during the slide; OnSettled shows it when the figure has
    // arrived.
    m_Quality->node->SetActive(false);
    UIEffectManager::Instance().PlayEffect(UIEffectManager::GetQualityEffectSaomiao(cardCfg->Quality),
                                           m_EffectNode.Get(), {}, 1, kSweepOrder);
    SlideIn();
}

void RoleDisplayPop::ShowCard(bool isShow) {
    m_Darkness->SetActive(!isShow);
    m_Card->SetActive(isShow);
    m_CardBg->node->SetActive(isShow);
}

void RoleDisplayPop::FillCard() {
    SpriteTool::SetChangeShowTexture(cardCfg->TransImg, m_CardPic.Get());
    SpriteTool::SetRoleQualityIcon(cardCfg->Quality, m_Quality.Get());
    SpriteTool::SetRecruitCard(cardCfg->CardNameBg, m_NameBg.Get());
    SpriteTool::SetRecruitTexture(UIEffectManager::GetQualityBg(cardCfg->Quality), m_CardBg.Get());
    m_Name->SetText(cardCfg->Name);
    m_Cv->SetText("CV:" + cardCfg->Cv);
    m_DescName->SetText(cardCfg->Name);
    m_Height->SetText(cardCfg->Height);
    m_Company->SetText(cardCfg->Company);
    m_Profession->SetText(cardCfg->ProfName);
}

void RoleDisplayPop::SlideIn() {
    // The start is an anchored position but the goal a world position, so an end marker needn't
    // share the parent of the part that moves to it.
    const auto slide = [](Node* part, Vec2 from, const Node& to, float seconds) {
        part->SetAnchoredPosition(from);
        return MoveInWorld(part, to.Position(), seconds);
    };
    slide(m_NodeL.Get(), NodeLBeginVec, *m_NodeLEnd, kLeftSlideSeconds).SetEase(Ease::Linear);
    slide(m_NodeR.Get(), NodeRBeginVec, *m_NodeREnd, kRightSlideSeconds).SetEase(Ease::Linear);
    // The figure takes the longest, 1 second against 0.5 and 0.7, so it alone reports the end: by
    // then both sides have arrived.
    slide(m_CardPic->node, NodeMBeginVec, *m_CardPicEnd, kFigureSlideSeconds)
        .SetEase(Ease::SineIn)
        .OnDone(Bind<&RoleDisplayPop::OnSettled>(this));
}

void RoleDisplayPop::OnSettled() {
    m_Quality->node->SetActive(true);
    // Takes away the sweep, and the burst if there was one, before a tap can start the next card.
    ClearEffects();
    UILock = false;
    m_TapHint->SetActive(true);
}

void RoleDisplayPop::ClearEffects() {
    // Copied first, so that the loop doesn't walk the node's own list of children while they are
    // being destroyed.
    const std::vector effects(m_EffectNode->Children().begin(), m_EffectNode->Children().end());
    for (Node* effect : effects)
        Destroy(effect);
}

void RoleDisplayPop::OnClickCloseBtn(CustomButton*) {
    if (UILock || Destroyed()) return;
    RoleQue.empty() ? Finish() : RevealNext();
}

void RoleDisplayPop::Finish() {
    // The qualified call passes by this class's own override, which would lead back to Finish when
    // the queue is empty. The form is closed before the two events tell others to go on.
    BaseEventPop::OnClickCloseBtn(nullptr);
    EventManager::Send(EventConstants::RecruitShowCardsEnd);
    EventManager::Send(EventConstants::RecruitBackUI);
}

}  // namespace CUI::View
