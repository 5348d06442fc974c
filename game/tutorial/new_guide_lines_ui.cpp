/*
 * Shows one forced step: a mask with a hole over the wanted control, a chat that explains it and a
 * ring around it. SetCfg takes the row and must come first, since the rest reads XCfg.
 * FindPanelAndMask finds the control and hooks it, and OnFrame keeps the mask on it. A tap on the
 * control leads through DoNext to the model's EndStep, while repeated taps beside it give the
 * trunk up.
 */
#include "game/tutorial/new_guide_lines_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/ui/layout.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_pop_event_manager.h"

ENG_CLASS(NewGuideLinesUI, BasePop)

namespace CUI::View {

constexpr int kTapsToLeave = 5;
constexpr float kCloseIn = 0.2f, kCloseInAgain = 0.5f;  // seconds
constexpr float kNextStep = 0.45f;

void NewGuideLinesUI::InitUI() {
    BasePop::InitUI();
    // The chat's home height has to be read before KeepChatOff moves the chat for the first time.
    m_ChatHeight = m_Chat->LocalPosition().y;
    // These four pieces surround the hole, so a tap on one of them is a tap beside the control.
    for (CustomButton* piece : {m_MaskTop.Get(), m_MaskButtom.Get(), m_MaskLeft.Get(), m_MaskRight.Get()})
        piece->onClickCustom = Bind<&NewGuideLinesUI::OutMaskClick>(this);
}

// Who speaks stands at the left, or mirrored at the right, which must not mirror the texts.
void NewGuideLinesUI::SetCfg(const GuideTarget::Row& row) {
    XCfg = &row;
    MaskClickCount = 0;
    // The texts get the same scale as the chat, and -1 times -1 is 1, so they read normally on
    // either side.
    const Vec3 side{row.CatPos == 2 ? 1.f : -1.f, 1, 1};
    for (Node* part : {m_Chat.Get(), m_TxtAuthor->node, m_TxtDesc->node})
        part->SetLocalScale(side);
    m_Cat->SetActive(row.CatVis == 1);
    m_TxtAuthor->SetText(row.CatVis == 1 ? "斑斑" : "?");
    m_TxtDesc->SetText(row.Desc);
    FindPanelAndMask();
}

void NewGuideLinesUI::FindPanelAndMask() {
    // Forgotten before the search, or OnFrame would go on placing the mask on the last step's
    // control when this one isn't found.
    m_Widget = nullptr;
    m_Target.Unhook();
    Node* holder = GuideTarget::FindHolder(*XCfg);
    if (!holder) {
        if (XCfg->PanelName != "HeaderUI") OnClickCloseBtn(nullptr);
        return;
    }
    m_Widget = ToolKit::FindChildDeep(holder, XCfg->BtnName);
    if (!m_Widget) return Log::Error("配置错误 ，UI界面上找不到 {0}", XCfg->BtnName);
    EventManager::Send(EventConstants::NewGuide_AsksForButton, XCfg->BtnName);
    LayoutNow(holder);  // it may have opened just now
    SetMaskRect();
    m_Mask->TweenIn(kCloseIn);
    // First in line on a toggle, so the step is over before the toggle's other listeners act.
    if (!m_Target.Hook(m_Widget.Get(), Bind<&NewGuideLinesUI::DoNext>(this), GuideTarget::Order::First))
        Log::Error("Btn既不是CustomButton也不是CustomToggle，找程序解决UI上的问题");
}

// The control may still move with its form, or with the screen. A new level and what it opens have their say first.
void NewGuideLinesUI::OnFrame() {
    for (Node* part : node->Children())
        part->SetActive(!UIPopEventManager::Instance().IsPlaying);
    if (IsVisible() && m_Widget) SetMaskRect();
}

void NewGuideLinesUI::SetMaskRect() {
    const Vec2 size = m_Widget->Size();
    const Vec3 place(node->ToLocal(m_Widget->WorldCenter()).Xy());
    m_Mask->SetMaskTarget(m_Widget.Get(), place);
    const auto put = [](CustomButton* piece, float x, float y) { piece->node->SetLocalPosition({x, y}); };
    // Each piece is pushed out until its edge meets the hole. With the control at y 20 and 60
    // high, a top piece of height 1000 goes to 20 + 530 = 550, and its lower edge lies at 50, the
    // top of the hole.
    put(m_MaskTop.Get(), 0, place.y + (size.y + m_MaskTop->node->Height()) / 2);
    put(m_MaskButtom.Get(), 0, place.y - (size.y + m_MaskButtom->node->Height()) / 2);
    put(m_MaskLeft.Get(), place.x - (size.x + m_MaskLeft->node->Width()) / 2, 0);
    put(m_MaskRight.Get(), place.x + (size.x + m_MaskRight->node->Width()) / 2, 0);
    KeepChatOff({place.x - size.x / 2, place.y - size.y / 2, size.x, size.y});
    UpdateRing(place);
}

// It makes room for a control that lies where it stands.
void NewGuideLinesUI::KeepChatOff(const Rect& hole) {
    constexpr float kGap = 24;
    const Vec2 room = m_Chat->Size() + Vec2{2 * kGap, 2 * kGap};
    const Rect home{-room.x / 2, m_ChatHeight - room.y / 2, room.x, room.y};
    // The chat stands on the hole unless that would push it off the top. With a node 1080 high and
    // a chat of 200, the room is 248: a hole ending at 100 puts the centre at 224, one ending at
    // 400 is capped at 292 + 124 = 416.
    const float above = std::min(hole.Top(), node->Height() / 2 - room.y) + room.y / 2;
    // The test is made with the home place, not the present one; otherwise a chat that had moved
    // away would jump back and forth from frame to frame.
    m_Chat->SetLocalPosition({0, home.Intersect(hole).Empty() ? m_ChatHeight : above});
}

void NewGuideLinesUI::UpdateRing(Vec3 place) {
    constexpr int kOrder = 3210;
    if (effectGO) return effectGO->SetLocalPosition(place);
    // This runs every frame and the ring arrives by callback, so without the flag each frame until
    // then would ask for another.
    if (m_IsRingAsked) return;
    m_IsRingAsked = true;
    UIEffectManager::Instance().PlayEffect("ui_quanquan_3", node, place, 0, kOrder,
                                           Callback<Node*>(this, [this](Node* ring) { effectGO = ring; }));
}

void NewGuideLinesUI::OutMaskClick() {
    m_Mask->TweenIn(kCloseInAgain);
    // Taps 1 to 4 just draw the mask in again and the fifth leaves. SetCfg resets the count, so
    // taps don't add up across steps.
    if (++MaskClickCount < kTapsToLeave) return;
    MaskClickCount = 0;
    // Otherwise a later tap on the control would still call DoNext for a trunk that was given up.
    m_Target.Unhook();
    DataAccess::newGuideLinesModel->ClearGuide(*XCfg);
    Show(false);
}

void NewGuideLinesUI::DoNext() {
    // Hidden before the model hears of it, so the form is closed during the 0.45 seconds until the
    // next step opens it again.
    Show(false);
    DataAccess::newGuideLinesModel->EndStep(*XCfg, kNextStep);
}

}  // namespace CUI::View
