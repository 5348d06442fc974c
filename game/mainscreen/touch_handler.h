// How a live figure answers touches: with movements, a face, sounds and words, as InteractiveCfg says. In between it
// idles.
//
//     m_CatHandler = std::make_unique<TouchHandler>(nullptr, nullptr, m_TalkBubble.Get(), place);
//     m_CatHandler->BindCtrler(m_RTMgr->LoadL2dRole("lumao"));
//     m_CatHandler->Start();
#pragma once

#include "engine/base/owner.h"
#include "engine/gfx/camera.h"
#include "game/story/plot_l2d_role_ctrler.h"
#include "ui/widgets/text_bubble_ui.h"

namespace Velmark::Core::Model {
struct InteractiveCfg;
}

class TouchHandler {
public:
    static constexpr const char* IDLE_FLAG = "IDLE_FLAG";  // in place of an area
    static constexpr const char* END_FLAG = "END_FLAG";    // the same, when it says goodbye

    // It looks at the one thing as seen from the other. Without a centre, from where it stands.
    TouchHandler(eng::LookTarget* GoLookAt, eng::Node* Center, TextBubbleUI* BubbleUI, eng::Vec3 ModelPos);

    bool IsActive = false;                        // it answers at all
    eng::Callback<> OnClick;                      // a touch is answered
    eng::Callback<const std::string&> OnPlayEnd;  // gets the motion with which it idled or answered

    const std::string& RoleName() const;  // empty without a figure
    bool IsPlaying() const { return m_IsPlaying; }
    const std::string& CurPlay() const { return m_CurPlay; }  // the area touched last

    void BindCtrler(PlotL2dRoleCtrler* ctrler);  // in place of the one before, which leaves
    void Start();

    void StopAnim();    // ends the present answer without a word
    void ResetModel();  // the figure leaves the view
    void SetModelPos(eng::Vec3 position);

    // While it answers a touch, others have to be enforced.
    void PlayAnimExp(const std::string& rolename, const std::string& hitarea, bool enforce);

    // The row for a touch, by chance among several. None when there is no answer.
    static const Velmark::Core::Model::InteractiveCfg* TryGetInteractCfg(const std::string& rolename,
                                                                         const std::string& hitarea);

    // Puts a box of the interface over a place that the camera sees.
    static void SetDialogBoxPos(const eng::Camera& cam, eng::Vec3 targetPos, eng::Node& boxTran, eng::Vec2 offset);

private:
    void Answer(const Velmark::Core::Model::InteractiveCfg& row);
    void Say(int content);
    void OnAnimEnd();

    eng::Ref<PlotL2dRoleCtrler> m_Ctrler;
    eng::Ref<eng::LookTarget> m_GoLookAt;
    eng::Ref<eng::Node> m_Center;
    eng::Ref<TextBubbleUI> m_BubbleUI;
    eng::Vec3 m_ModelPos;

    std::string m_CurAnim;
    std::string m_CurPlay;
    bool m_IsPlaying = false;
    eng::Lifetime m_Reaction;  // owns what ends the present one
};
