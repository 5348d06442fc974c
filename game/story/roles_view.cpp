/*
 * Does two separate jobs for the figures on the stage. Play turns a row into PlotRoleData, loads
 * the role and lets it act, while the dialog events start and stop talking and change faces. The
 * events share m_CurTalkingRole and curDialogId, which OnStartDialog sets and the other two
 * handlers read.
 */
#include "game/story/roles_view.h"

#include "config/rows/story.h"
#include "core/log.h"
#include "core/texts.h"
#include "game/story/plot_l2d_role_ctrler.h"
#include "game/story/plot_node_manager.h"
#include "game/story/plot_tool.h"
#include "res/live2d/live2d_rt_mgr.h"

ENG_CLASS(RolesView, eng::Component)

using Velmark::Core::Model::PlotDialogCfg;

namespace CUI::View {

void RolesView::AddListeners() {
    Listen(Event_StartDialog, Bind<&RolesView::OnStartDialog>(this));
    Listen(Event_EndDialog, Bind<&RolesView::OnEndDialog>(this));
    Listen(Event_DialogKeyword, Bind<&RolesView::OnKeyword>(this));
}

PlotRoleData RolesView::ValidataStr(const PlotData::Step& row) {
    PlotRoleData data;
    // "mia-wave-smile" gives the role, the gesture and the face; with fewer than three parts the
    // text is ignored.
    if (const auto parts = PlotTool::Split(row.AnimExp, '-'); parts.size() >= 3) data = {parts[0], parts[1], parts[2]};
    // "mia-12-3" means row 12 and a LookAt of 3, and its role replaces the one from AnimExp. A
    // part that is no number counts as 0. Since the hyphen separates, negative numbers can't be
    // written.
    if (const auto parts = PlotTool::Split(row.RoleMovement, '-'); parts.size() >= 3) {
        data.ResId = parts[0];
        data.MoveId = ParseNumber<int>(parts[1]).value_or(0);
        data.LookAt = ParseNumber<int>(parts[2]).value_or(0);
    }
    return data;
}

void RolesView::Play(const PlotData::Step& row, Callback<> callback) {
    m_EndCall = std::move(callback);
    const PlotRoleData data = ValidataStr(row);
    PlotRole* role = data.ResId.empty() ? nullptr : PlotNodeManager::LoadRole(data.ResId);
    // A step without a role reports its end at once, or the story would wait for it.
    role ? role->Play(data, Bind<&RolesView::OnRoleEnd>(this)) : m_EndCall();
}

// Nobody stands frozen after a gesture.
void RolesView::OnRoleEnd(PlotRole* role) {
    // PlotRole::Play also calls this before it acts, so idle is started ahead of the step's own
    // gesture.
    if (auto* puppet = As<PlotL2dNpcCtrler>(role); puppet && puppet->HasAnim("idle")) puppet->PlayAnim("idle");
    m_EndCall();
}

void RolesView::Clear() {
    for (const auto& role : PlotNodeManager::RTMgr()->L2dRoleCache()) {
        // The cache may hold empty entries. False means that the roles only leave the stage.
        if (role) role->Release(/*isDestroy*/ false);
    }
}

void RolesView::OnStartDialog(const GEvent& event) {
    const auto line = event.GetData<std::shared_ptr<PlotDialogCfg>>(0);
    if (!line) return;
    if (m_CurTalkingRole) m_CurTalkingRole->StopTalk();
    curDialogId = line->Id;
    m_CurTalkingRole = PlotNodeManager::FindRole(line->Talk);
    if (!m_CurTalkingRole) return Log::RedInfo("未找到说话角色: {0}", line->Talk);
    m_CurTalkingRole->StartTalk();
}

void RolesView::OnEndDialog(const GEvent& event) {
    const auto line = event.GetData<std::shared_ptr<PlotDialogCfg>>(0);
    if (!line || line->Id != curDialogId) return;
    // Looked up afresh, since the speaker may have left during the line.
    PlotRole* role = PlotNodeManager::FindRole(line->Talk);
    if (!role) return Log::RedInfo("角色已退场:{0}", line->Talk);
    role->StopTalk();
}

void RolesView::OnKeyword(const GEvent& event) {
    if (m_CurTalkingRole) m_CurTalkingRole->PlayExpression(event.GetData<std::string>(0));
}

}  // namespace CUI::View
