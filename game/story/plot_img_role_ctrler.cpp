/*
 * Animates a role by swapping sprites of its atlas. Init sets body, eyes and mouth; a timer starts
 * Blink again and again, and Talk loops over the mouth frames until it is stopped. SetSprite
 * serves all three and hides an image whose sprite the atlas lacks, which also keeps StartBlink
 * and StartTalk from animating it.
 */
#include "game/story/plot_img_role_ctrler.h"

#include "engine/assets/assets.h"
#include "engine/gfx/sprite.h"

ENG_CLASS(PlotImgRoleCtrler, eng::Component)
ENG_CLASS(PlotRoleBanban, PlotImgRoleCtrler)

constexpr int mouthFrameIds[] = {3, 2, 1, 2, 3, 1, 2, 1, 2, 1, 2, 3, 2, 3, 1, 2, 1, 3, 3, 3};
// Five frames of playInterval make a blink of 0.5 seconds, which ends on the frame it began with.
constexpr int eyesFrameIds[] = {1, 2, 3, 2, 1};
constexpr float playInterval = 0.1f;  // seconds

void PlotImgRoleCtrler::Init() {
    PlotRole::Init();
    SetSprite(m_Body.Get(), "");
    SetSprite(m_Eyes.Get(), "_yan1");
    SetSprite(m_Mouth.Get(), "_zui1");
}

void PlotImgRoleCtrler::SetSprite(eng::Image* image, const std::string& ending) const {
    const auto atlas =
        image && !ResId().empty() ? eng::Assets::Load<eng::Atlas>("Atlas/" + ResId() + "_Atlas") : nullptr;
    // Without an atlas the image stays as it is; it is hidden only when the atlas is there but
    // lacks the sprite.
    if (!atlas) return;
    const auto sprite = atlas->Find(ResId() + ending);
    if (!sprite) return image->node->SetActive(false);
    image->SetSprite(sprite);
    image->TakeNaturalSize();
}

void PlotImgRoleCtrler::StartBlink() {
    constexpr int kEveryMs = 5000;
    StopBlink();
    if (!m_Eyes || !m_Eyes->node->ActiveSelf()) return;
    const auto blink = [this] {
        // The timer isn't stopped when the role is switched off, so each tick checks this before
        // it starts a coroutine.
        if (ActiveAndEnabled()) Start(Blink());
    };
    m_Timer.Start(0, kEveryMs, {this, blink});
}

void PlotImgRoleCtrler::StopBlink() {
    // Only the timer stops; a blink that has begun is left to run to its last frame.
    m_Timer.Stop();
}

eng::Routine PlotImgRoleCtrler::Blink() {
    for (const int frame : eyesFrameIds) {
        SetSprite(m_Eyes.Get(), "_yan" + std::to_string(frame));
        co_await eng::Seconds(playInterval);
    }
}

void PlotImgRoleCtrler::StartTalk() {
    StopTalk();
    if (m_Mouth && m_Mouth->node->ActiveInTree()) m_CurMouthCorout = Start(Talk());
}

eng::Routine PlotImgRoleCtrler::Talk() {
    for (size_t next = 0;; next = (next + 1) % std::size(mouthFrameIds)) {
        SetSprite(m_Mouth.Get(), "_zui" + std::to_string(mouthFrameIds[next]));
        co_await eng::Seconds(playInterval);
    }
}

void PlotImgRoleCtrler::BodyTo(bool isRefresh, int flag) {
    // A refresh with flag 0 keeps the present direction. Otherwise 1 turns the role round, and
    // other values face it forward.
    if (!isRefresh || flag != 0) node->SetAngles({0, flag == 1 ? 180.f : 0, 0});
}

void PlotImgRoleCtrler::Release(bool isDestroy) {
    PlotRole::Release(isDestroy);
    isDestroy ? Destroy(node) : node->SetActive(false);
}
