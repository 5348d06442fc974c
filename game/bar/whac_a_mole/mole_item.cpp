/*
 * Runs one hole's monster: it appears, idles, leaves, and is hit when a finger is lifted over it.
 * InitData ties it to the model, ReadConf picks the kind and Move starts the visit, in that order.
 * A hit changes the sprite, sends the score to the model and, if it was the last one, replaces the
 * rest of the visit with a quick exit. MoleTowerItem keeps these rules but slides up and down
 * where the plain mole grows and shrinks.
 */
#include "game/bar/whac_a_mole/mole_item.h"

#include "core/log.h"
#include "core/tool_kit.h"
#include "game/bar/whac_a_mole/whac_a_mole_model.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(MoleItem, eng::Component)
ENG_CLASS(MoleTowerItem, MoleItem, FIELD(rotateAngle))

namespace CUI::View {

// Rows of MoleMonsterCfg.
constexpr int kFirstMole = 10011, kMoleBomb = 10014, kFirstEgg = 20011, kEggBomb = 20014;

void MoleItem::InitData(int index, WhacAMoleModel* whacAMoleModel) {
    m_Index = index;
    m_WhacAMoleModel = whacAMoleModel;
    m_EndFlag = m_PauseFlag = false;
}

void MoleItem::ReadConf(int monsterID) {
    m_MoleMonsterCfg = ConfigService::Instance().MoleMonsterCfgList.GetOne(monsterID);
    // Reset with each new monster, or hits on the former one would count against it. With an
    // unknown id the row is null, and Move and OnPointerUp then do nothing.
    m_HitTime = 0;
    if (!m_MoleMonsterCfg) return Log::Error("MoleMonsterCfg has no row {0}", monsterID);
    ModiView(0);
}

void MoleItem::ModiView(int hitTime) {
    const auto& kind = *m_MoleMonsterCfg;
    const std::string& afterHits = hitTime == 1 ? kind.FirstHitSpriteName : kind.SecondHitSpriteName;
    SpriteTool::SetSprite(kAtlas, hitTime == 0 ? kind.NormalSpriteName : afterHits, node->Get<Image>());
}

void MoleItem::Move() {
    if (!m_MoleMonsterCfg) return;
    const auto& kind = *m_MoleMonsterCfg;
    // The table gives appearing and leaving in tenths of a second but idling in whole ones: 5, 2,
    // 5 become 0.5 s, 2 s and 0.5 s.
    Move(static_cast<float>(kind.AppearDuration) / 10, static_cast<float>(kind.IdleDuration),
         static_cast<float>(kind.DisappearDuration) / 10);
}

void MoleItem::Move(float appearDuration, float idleDuration, float disappearDuration) {
    // The shake is carried to its end and not just dropped, which would leave the node tilted for
    // its next visit.
    m_ShakeTween.Complete();
    m_MoveSeq.Kill();
    m_MoveSeq = Sequence()
                    .Append(ScaleTo(node, 1, appearDuration).SetEase(Ease::BounceOut))
                    .Append(ShakeScale(node, {0, 0.1f, 0}, idleDuration, {.vibrato = 0, .randomness = 0.02f}))
                    .Append(ScaleTo(node, 0, disappearDuration).SetEase(Ease::BounceOut));
}

void MoleItem::MoveToOriginPos() {
    m_ShakeTween.Complete();
    m_MoveSeq.Kill();
    m_MoveSeq = Sequence().Wait(kDazedSeconds).Append(ScaleTo(node, 0, kLeaveSeconds).SetEase(Ease::BounceOut));
}

void MoleItem::OnPointerEnter(PointerEvent& event) {
    // Claiming the press as the finger slides in lets a lift here count even when the touch began
    // elsewhere. OnPointerExit gives it up again.
    if (TakesTouches()) event.pressed = node;
}

void MoleItem::OnPointerExit(PointerEvent& event) {
    if (TakesTouches()) event.pressed = nullptr;
}

void MoleItem::OnPointerUp(PointerEvent&) {
    if (!TakesTouches() || !m_MoleMonsterCfg) return;
    const auto& kind = *m_MoleMonsterCfg;
    // A second score other than 0 is what makes a kind take two hits.
    const bool secondHittable = kind.SecondHitBasicScore != 0;
    const int hitsToFinish = secondHittable ? 2 : 1;
    // Taps while it is leaving are counted but ignored: the third on a two-hit kind gives 3 > 2,
    // the second on a one-hit kind 2 > 1.
    if (++m_HitTime > hitsToFinish) return;

    ModiView(m_HitTime);
    if (secondHittable) {
        Log::Info(m_HitTime == 1 ? "Whac a mole! first time" : "Whac a mole! second time");
    } else {
        Log::Info(kind.Id == kMoleBomb ? "Bomb" : "Whac a mole!");
    }
    if (m_HitTime == hitsToFinish) {
        MoveToOriginPos();
    } else {
        // After the first of two hits the visit goes on in m_MoveSeq, and this shake runs beside
        // it.
        m_ShakeTween = ShakeRotation(node, {0, 0, 20}, static_cast<float>(kind.IdleDuration), {.vibrato = 50});
    }
    const int score = m_HitTime == 1 ? kind.FirstHitBasicScore : kind.SecondHitBasicScore;
    m_WhacAMoleModel->MoleWhac(m_Index, score, kind.ComboCoef, m_HitTime, secondHittable);
    PlayHitSound();
}

void MoleItem::PlayHitSound() const {
    constexpr int kFirstMoleSound = 27, kEggSound = 41;
    const int kind = m_MoleMonsterCfg->Id;
    // The four moles have sounds in the order of their ids: 10013 plays 27 + 2 = 29. The eggs
    // share one sound.
    if (kind >= kFirstMole && kind <= kMoleBomb) ToolKit::PlayUISound(kFirstMoleSound + kind - kFirstMole);
    if (kind >= kFirstEgg && kind <= kEggBomb) ToolKit::PlayUISound(kEggSound);
}

// The finger that resumes the game must not hit what lies below the button.
void MoleItem::Pause(bool pause) {
    constexpr float kGraceSeconds = 0.1f;
    // Without this, pausing again within 0.1 s of resuming would be undone by the call still
    // waiting.
    ToolKit::StopDelayCall(m_Resuming);
    if (pause) {
        m_MoveSeq.Pause();
        m_PauseFlag = true;
    } else {
        m_MoveSeq.Play();
        m_Resuming = ToolKit::DelayCall(kGraceSeconds, Callback<>(this, [this] { m_PauseFlag = false; }));
    }
}

void MoleItem::EndGame() {
    // It stays up until the next InitData.
    m_EndFlag = true;
    m_PauseFlag = false;
    MoveToOriginPos();
}

void MoleTowerItem::Init() {
    constexpr float kBeyondRim = 10;
    Log::Info("Init MoleTowerItem");
    // The current position is taken as the hidden one, so this must run before the first Move. At
    // y -80 with a height of 100, the top is -80 + 100 + 10 = 30.
    m_Origin = node->AnchoredPosition();
    m_EndY = m_Origin.y + node->Height() + kBeyondRim;
}

void MoleTowerItem::ModiView(int hitTime) {
    MoleItem::ModiView(hitTime);
    // A new monster must stand straight, since the first hit on the last one tilted this node. A
    // second hit leaves the tilt as it is.
    if (hitTime == 0) node->SetLocalAngles({});
    if (hitTime == 1) TurnTo(node, {0, 0, rotateAngle}, 0.1f);
}

void MoleTowerItem::Move(float appearDuration, float idleDuration, float disappearDuration) {
    m_MoveSeq.Kill();
    m_MoveSeq = Sequence()
                    .Append(MoveAnchored(node, {m_Origin.x, m_EndY}, appearDuration))
                    .Append(ShakeAnchored(node, {5, 5}, idleDuration, {.vibrato = 0}))
                    .Append(MoveAnchored(node, m_Origin, disappearDuration));
}

void MoleTowerItem::MoveToOriginPos() {
    m_MoveSeq.Kill();
    m_MoveSeq = Sequence().Wait(kDazedSeconds).Append(MoveAnchored(node, m_Origin, kLeaveSeconds));
}

}  // namespace CUI::View
