/*
 * Sets up a battle when its scene is created: it publishes itself, adds the managers to their
 * layers, and changes the music. While the battle lasts it passes speed changes on to the engine's
 * clock.
 */
#include "game/battle/scene/fight_init.h"

#include "core/event_constants.h"
#include "engine/loop/clock.h"
#include "engine/ui/draw_ahead.h"
#include "game/battle/camera/camera_manager.h"
#include "game/battle/effects/effect_manager.h"
#include "game/battle/fighter/spine_buff_layer_manager.h"
#include "game/battle/hud/bill_blood_manager.h"
#include "game/battle/scene/fight_manager.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"

ENG_CLASS(FightInit, BaseEventListener)

void FightInit::OnCreate() {
    // Set before the managers are added, so that they can already reach the scene through it.
    Instance = this;
    BaseEventListener::OnCreate();
    RoleLayer->Add<FightManager>();
    effectManager = m_EffectLayer->Add<EffectManager>();
    billBloodManager = m_EffectLayer->Add<BillBloodManager>();
    spineBuffLayerManager = m_SpineBuffLayer->Add<SpineBuffLayerManager>();
    cameraManager = m_CameraLayer->Add<CameraManager>();
    // LoadingScenePop waits while IsDrawingAhead holds, and calls back after that.
    eng::DrawAhead(node);

    constexpr bool kComesBack = true;
    SoundManager::Instance().StopBGMSound(kComesBack);
    SoundManager::Instance().PlayBGMSound(SoundEventIds::BATTLE);
}

void FightInit::AddListeners() {
    Listen(EventConstants::FIGHT_SPEED_CHANGE, eng::Bind<&FightInit::OnChangeFightSpeed>(this));
}

void FightInit::OnChangeFightSpeed(const GEvent& event) {
    eng::Clock::SetScale(event.GetData<float>(0));
}

void FightInit::OnDestroy() {
    // The clock is shared by the whole program, so a battle at double speed would otherwise leave
    // everything after it at double speed.
    eng::Clock::SetScale(1);
    BaseEventListener::OnDestroy();
}
