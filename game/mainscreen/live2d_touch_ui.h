#pragma once

#include <array>
#include <memory>

#include "core/frame_call.h"
#include "engine/input/pointer.h"
#include "engine/ui/image.h"
#include "game/mainscreen/touch_handler.h"
#include "res/live2d/live2d_rt_mgr.h"
#include "ui/controls/custom_button_group.h"

// The player's own figure and the cat of the house on the main screen. They answer touches, and the figure looks at a
// finger beside it.
class Live2dTouchUI final : public eng::Component,
                            public eng::PointerDownHandler,
                            public eng::PointerUpHandler,
                            public eng::LookTarget {
public:
    static inline eng::Ref<Live2dTouchUI> Instance;

    void Show(bool isShow);
    void UpdatePos();  // the figures go to their places on the screen
    void Clear();      // they are gone until it is shown again

    // The finger, from -1 to 1 across the stage; its middle while there is none.
    eng::Vec3 GetPosition() override;
    bool IsActive() override { return m_RTMgr && node->ActiveInTree(); }

    void OnCreate() override;
    void OnRect() override;
    void OnDestroy() override;
    void OnPointerDown(eng::PointerEvent& event) override;
    void OnPointerUp(eng::PointerEvent& event) override;

private:
    void Init();
    void InitStage();
    void InitModels();
    void FitScreen();
    eng::Vec3 LeadPos() const;
    eng::Vec3 CatPos() const;
    void LoadAvatar(const std::string& name);
    void OnLoadAvatarsEnd();
    void ChangeModel(const std::string& avatar);

    void OnTouchEnd(const std::string& rolename, const std::string& hitid);
    void OnClickChangeAvatar(CustomButton* btn);
    void ShowAvatarBtn();

    eng::Widget<eng::RawImage> m_RT{this, "RoleRT"};
    eng::Widget<eng::Node> m_Center1{this, "Center1"};  // where the figure stands
    eng::Widget<eng::Node> m_Center2{this, "Center2"};  // and the cat
    eng::Widget<TextBubbleUI> m_TalkBubble{this, "TalkNode"};
    eng::Widget<TextBubbleUI> m_TalkBubble2{this, "TalkNode2"};
    eng::Widget<CustomButtonGroup> m_Avatars{this, "Avatars"};
    eng::Widget<CustomButton> m_AvatarBtn{this, "AvatarBtn"};

    eng::Ref<Live2dRTMgr> m_RTMgr;
    std::unique_ptr<TouchHandler> m_PlayerHandler;  // none for a player without a sex
    std::unique_ptr<TouchHandler> m_CatHandler;
    std::array<std::string, 3> m_AavatarsNames;  // by outfit
    FrameCall<std::string> m_Loading;
    bool m_IsTriggerOn = false;  // a finger came down here and hasn't touched anybody yet
};
