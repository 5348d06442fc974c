/*
 * Shows a pop-up with a mask and lets its frame drop into place. OnDisplay takes the mask and
 * makes it a child of the form; OnHide and ReleaseSelf both give it up. The close button and a tap
 * on the mask end in the same handler, which releases the form, while a copied picture of the
 * frame fades out on its own.
 */
#include "ui/framework/base_pop.h"

#include "core/tool_kit.h"
#include "engine/base/error.h"
#include "engine/ui/group.h"
#include "engine/ui/picture_copy.h"
#include "ui/framework/ui_stack_mgr.h"
#include "ui/framework/ui_tool.h"
#include "ui/overlays/mask2_common.h"

ENG_CLASS(BasePop, BaseForms, FIELD(isMask), FIELD(isClick), FIELD_AS(maskAlpha, alpha))

namespace CUI::View {

constexpr int kCloseSound = 4;

constexpr float kSwing = 60;  // units by which the frame drops in, and rises when it goes
constexpr float kDropSeconds = 0.28f;
constexpr float kFlySeconds = 0.16f;

BasePop::BasePop() {
    surface = Surface::Middle;
    IsHideWhenNewOpen = true;
}

void BasePop::InitUI() {
    if (!m_CloseBtn) return;
    m_CloseBtn->onClickCustom = Bind<&BasePop::OnClickCloseBtn>(this);
    m_CloseBtn->IsNormalSound = false;
}

void BasePop::OnDisplay() {
    BaseForms::OnDisplay();
    // Forgets the callback of an earlier opening; one that is set before this point is lost.
    OnCloseCallback = nullptr;
    SetMask();
    Drop();
}

void BasePop::OnHide() {
    ResetMask();
}

void BasePop::Drop() {
    // Ends a drop that is still running, so that the position read below is the place of rest and
    // not one on the way.
    m_Drop.Complete();
    if (!m_PopFrame) return;
    m_Drop = MoveAnchoredY(m_PopFrame, m_PopFrame->AnchoredPosition().y + kSwing, kDropSeconds);
    // From turns the given value into the start: a frame resting at y = 100 begins at 160 and
    // settles back at 100.
    m_Drop.From().SetEase(Ease::BackOut);
}

// The pop-up is gone at once, only its picture stays for a moment.
void BasePop::FlyAway() {
    if (!m_PopFrame || !IsVisible() || !ParentNode) return;
    m_Drop.Complete();
    const Ref<Node> frame = CopyPicture(m_PopFrame.Get(), ParentNode.Get());
    auto* group = frame->GetOrAdd<Group>();
    // The picture outlives the form for a moment and must not catch touches meant for what lies
    // beneath.
    group->takesTouches = false;
    FadeTo(group, 0, kFlySeconds);
    MoveAnchoredY(frame, frame->AnchoredPosition().y + kSwing, kFlySeconds).SetEase(Ease::QuadIn).OnDone([frame] {
        Destroy(frame);
    });
}

void BasePop::SetMask() {
    if (!isMask || Destroyed()) return;
    if (!m_Mask2Common) m_Mask2Common = Mask2Common::GetMask(node);
    if (!m_Mask2Common) throw Error("获取Mask失败");
    UiTool::SetParent(node, m_Mask2Common->node, false);
    m_Mask2Common->SetMask(isClick, alpha, Bind<&BasePop::OnClickMask>(this));
}

void BasePop::ResetMask() {
    if (m_Mask2Common) m_Mask2Common->HideMask();
    m_Mask2Common = nullptr;
}

void BasePop::ReleaseSelf() {
    if (Destroyed()) return;
    ResetMask();
    // Comes before the release by the base class, since the picture is copied from the form's own
    // frame.
    FlyAway();
    BaseForms::ReleaseSelf();
}

void BasePop::OnClickCloseBtn(CustomButton*) {
    // UILock holds off the button and the mask alike, but a direct call of ReleaseSelf still ends
    // the form.
    if (UILock || Destroyed()) return;
    if (UIType == UIType::Pop) UIStackMgr::Instance().RemoveLastOne(UIType::Pop);
    ReleaseSelf();
    // ReleaseSelf doesn't run this callback, so a form that code ends directly closes without it.
    OnCloseCallback();
    ToolKit::PlayUISound(kCloseSound);
}

}  // namespace CUI::View
