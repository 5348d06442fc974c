/*
 * Passes calls from an effect's animation on to the blood display and the sound manager. Each call
 * is logged first and goes further only if the node had a clip player or an animator when it was
 * created.
 */
#include "game/battle/effects/effect_event.h"

#include "core/log.h"
#include "engine/anim/animator.h"
#include "engine/anim/clip_player.h"
#include "game/battle/hud/bill_blood_manager.h"
#include "game/battle/scene/fight_init.h"
#include "res/sound/sound_manager.h"

// The clip finds these methods by name, so renaming one means changing the clips too.
ENG_CLASS(EffectEvent, eng::Component, METHOD(PlayBlood), METHOD(PlayVoice), METHOD(PlayEffect))

void EffectEvent::OnCreate() {
    effectAnimator = node->Get<eng::ClipPlayer>();
    if (!effectAnimator) effectAnimator = node->Get<eng::Animator>();
    if (!effectAnimator) Log::Error("当前特效无effectAnimation");
}

void EffectEvent::OnDestroy() {
    Log::Info("OnDestroy effectAnimator");
}

void EffectEvent::PlayBlood(int index) {
    Log::Info("飘血{0}", index);
    // Clips count blows from 1 and the display from 0, so PlayBlood(1) shows blow 0. Without a
    // FightInit nothing is shown.
    if (effectAnimator && FightInit::Instance) FightInit::Instance->billBloodManager->BillBloodShow(index - 1);
}

void EffectEvent::PlayVoice(int voiceId) {
    Log::Info("PlayVoice:{0}", voiceId);
    if (effectAnimator) SoundManager::Instance().PlaySESound(static_cast<uint32_t>(voiceId));
}

void EffectEvent::PlayEffect(int effectId) {
    Log::Info("PlayEffect:{0}", effectId);
    if (effectAnimator && FightInit::Instance) FightInit::Instance->billBloodManager->EffectShow(effectId);
}
