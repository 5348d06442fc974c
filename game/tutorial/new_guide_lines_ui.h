// A step of the tutorial that has to be done: everything but one control is dark, and the cat says what it is for.
#pragma once

#include "engine/text/text.h"
#include "game/tutorial/guide_target.h"
#include "game/tutorial/ui_guide_mask.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class NewGuideLinesUI final : public BasePop {
public:
    void SetCfg(const GuideTarget::Row& row);
    void Unhook() { m_Target.Unhook(); }

    void OnFrame() override;

private:
    Widget<UI_GuideMask> m_Mask{this, "mask"};
    Widget<CustomButton> m_MaskTop{this, "maskTop"};  // what catches touches beside the hole
    Widget<CustomButton> m_MaskButtom{this, "maskButtom"};
    Widget<CustomButton> m_MaskLeft{this, "maskLeft"};
    Widget<CustomButton> m_MaskRight{this, "maskRight"};
    Widget<Node> m_Chat{this, "Chat"};
    Widget<Node> m_Cat{this, "Cat"};
    Widget<Text> m_TxtAuthor{this, "txtAuthor"};
    Widget<Text> m_TxtDesc{this, "txtDesc"};

    void InitUI() override;
    void OnDisplay() override {}  // it darkens the screen itself
    void OnHide() override {}

    void FindPanelAndMask();
    void SetMaskRect();
    void KeepChatOff(const Rect& hole);
    void UpdateRing(Vec3 place);
    void OutMaskClick();
    void DoNext();

    const GuideTarget::Row* XCfg = nullptr;
    GuideTarget m_Target;
    Ref<Node> m_Widget;
    Ref<Node> effectGO;  // rings around the hole
    bool m_IsRingAsked = false;
    float m_ChatHeight = 0;
    int MaskClickCount = 0;
};

}  // namespace CUI::View
