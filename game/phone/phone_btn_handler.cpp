/*
 * Shakes the phone's button, with a sound, as long as ReadyTopics in the model isn't empty.
 */
#include "game/phone/phone_btn_handler.h"

#include "core/data_access.h"
#include "game/phone/my_phone_model.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"

ENG_CLASS(PhoneBtnHandler, eng::Component)

void PhoneBtnHandler::OnCreate() {
    Instance = this;
    m_Animator = node->Get<eng::Animator>();
}

void PhoneBtnHandler::UpdateState() {
    DataAccess::myPhoneModel->ReadyTopics.empty() ? StopShake() : StartShake();
}

void PhoneBtnHandler::StartShake() {
    if (DataAccess::myPhoneModel->ReadyTopics.empty()) return;
    // Starts from the rest pose, whatever an earlier shake left.
    StopShake();
    SoundManager::Instance().PlaySESound(SoundEventIds::S_PLOT_PHONESHOCK);
    if (m_Animator) m_Animator->SetBool("IsShake", true);
}

void PhoneBtnHandler::StopShake() {
    if (m_Animator) m_Animator->SetBool("IsShake", false);
    // The animation may be cut off mid-swing, so position and rotation are put back by hand.
    node->SetAnchoredPosition({});
    node->SetLocalRotation({});
}
