// Plays the animations of a skeleton. Every figure has it, on a canvas and on a stage.
//
//     figure->SetAnimation("nSkill", false);
//     figure->onEvent.Add([=](const std::string& name) { if (name == "hit") Hurt(target); });
#pragma once

#include "engine/anim/animated.h"
#include "engine/base/event.h"
#include "engine/figures/skeleton_pose.h"

namespace eng {

class Mesh;

class SkeletonPlayer : public Animated {
public:
    std::shared_ptr<SkeletonData> data;
    std::string firstSkin;       // none of its own when empty
    std::string firstAnimation;  // begins with the first activation and goes on for ever; none when empty

    Event<const std::string&> onEvent;      // "hit" and the like, in order of time
    Event<const std::string&> onCompleted;  // at the end of every pass, after its events; never for a replaced one

    // Replaces the running animation at once. An unknown one is logged once and completed in the next frame, so that
    // nobody waits for it.
    void SetAnimation(std::string_view name, bool loop);
    void Clear();                                                 // no animation: back to the rest pose
    const std::string& Animation() const { return m_Animation; }  // the running or ended one; empty when there is none
    void Advance(float seconds);
    void Reset();  // first skin and pose, and the running animation from its beginning

    float ScaleX() const { return m_ScaleX; }
    void SetScaleX(float scale);  // -1 looks the other way

    // What the skin doesn't have comes from the skin "default".
    const std::shared_ptr<Skin>& GetSkin() const { return m_Skin; }
    void SetSkin(std::shared_ptr<Skin> skin);

    // Looks in the present skin, then in the default one. False, and no change, when neither has it.
    bool SetAttachment(std::string_view slot, std::string_view attachment);

    void Animate(float seconds) override;

protected:
    virtual void PoseChanged() = 0;

    void Begin();  // in OnEnable
    void AddTo(Mesh& mesh, const Color& color, float unitsPerTexel);

private:
    template <class T>
    friend struct ClassMembers;

    void Prepare();
    FigurePictureRef Find(int slot, std::string_view attachment) const;
    void RunEvents(double until);

    std::shared_ptr<SkeletonData> m_Prepared;
    std::shared_ptr<Skin> m_Skin;
    std::vector<std::string> m_Attachments;  // by slot
    std::vector<FigurePictureRef> m_Shown;   // by slot
    std::vector<BoneState> m_Bones;
    float m_ScaleX = 1;

    std::string m_Animation;
    const SkeletonAnimation* m_Moves = nullptr;  // none when the animation is unknown
    bool m_Loop = false;
    bool m_Ended = true;
    double m_Time = 0;    // within the present pass
    double m_Called = 0;  // until when the events have run
    int64_t m_StartFrame = 0;
    uint32_t m_Starts = 0;
};

}  // namespace eng
