#include "ui/framework/base_pop.h"

#include "core/tool_kit.h"
#include "engine/base/error.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_stack_mgr.h"
#include "ui/framework/ui_tool.h"
#include "ui/overlays/mask2_common.h"

ENG_CLASS(BasePop, BaseForms)

namespace CUI::View {

constexpr int kCloseSound = 4;

void BasePop::Preprocessing() {
    TemplateName = node->name;
    ParentNode = UINodesManager::MiddleUIRoot();
    IsHideWhenNewOpen = true;
}

void BasePop::InitUI() {
    if (!m_CloseBtn) return;
    m_CloseBtn->onClickCustom = Bind<&BasePop::OnClickCloseBtn>(this);
    m_CloseBtn->IsNormalSound = false;
}

void BasePop::OnDisplay() {
    BaseForms::OnDisplay();
    OnCloseCallback = nullptr;
    SetMask();
}

void BasePop::OnHide() {
    ResetMask();
}

void BasePop::SetMask() {
    if (!isMask) return;
    m_Mask2Common = Mask2Common::GetMask(node);
    if (!m_Mask2Common) throw Error("获取Mask失败");
    UiTool::SetParent(node, m_Mask2Common->node, false);
    m_Mask2Common->SetMask(isClick, alpha, Bind<&BasePop::OnClickMask>(this));
}

void BasePop::ResetMask() {
    if (m_Mask2Common) m_Mask2Common->HideMask();
    m_Mask2Common = nullptr;
}

void BasePop::ReleaseSelf() {
    ResetMask();
    BaseForms::ReleaseSelf();
}

void BasePop::OnClickCloseBtn(CustomButton*) {
    if (UILock) return;
    if (UIType == UIType::Pop) UIStackMgr::Instance().RemoveLastOne(UIType::Pop);
    const Callback<> closed = OnCloseCallback;
    ReleaseSelf();
    closed();
    ToolKit::PlayUISound(kCloseSound);
}

}  // namespace CUI::View
