/*
 * Leads through two steps: choosing a figure with name and nickname, then confirming them. Names
 * come from the login model or the player, and a nickname is built from the end of a name.
 * m_Proposed keeps the last proposal, which tells whether the player has changed it. The names are
 * checked on the way to the second step, and the request goes out from there.
 */
#include "game/account/creat_role_ui.h"

#include "core/core_plugins.h"
#include "core/data_access.h"
#include "core/texts.h"
#include "core/tool_kit.h"
#include "engine/text/markup.h"
#include "game/account/login_model.h"
#include "net/net_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(CreatRoleUI, BaseFullScreen, METHOD(EndPrintName))

namespace CUI::View {

// Half units: a Chinese character takes two.
static constexpr int kNameWidth = 14;
// Three Chinese characters of two half units each.
static constexpr int kNicknameWidth = 6;

void CreatRoleUI::InitUI() {
    ShowStep(*m_SelectJob);
    m_NextStepBtn->onClickCustom = Bind<&CreatRoleUI::OnBtnNextStepClick>(this);
    m_LaseStepBtn->onClickCustom = Bind<&CreatRoleUI::OnBtnLastStepClick>(this);
    m_RandomBtn->onClickCustom = Bind<&CreatRoleUI::OnBtnRandomClick>(this);
    m_BeginBtn->onClickCustom = Bind<&CreatRoleUI::OnBtnBeginClick>(this);
    m_TogglesGroup->E_OnNotifyToggleOn = Bind<&CreatRoleUI::OnClickTab>(this);
}

void CreatRoleUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    m_TogglesGroup->SetToggleOn(0);
    // Called here too, because OnClickTab returns early when tab 0 is already the chosen one.
    OnBtnRandomClick();
}

void CreatRoleUI::OnHide() {
    BaseFullScreen::OnHide();
    m_BG1->SetTexture(nullptr);
    m_Zhujue->SetTexture(nullptr);
    ReleaseSelf();
}

void CreatRoleUI::OnClickTab(CustomToggle* toggle) {
    if (toggle->ToggleId() == toggleIndex) return;
    toggleIndex = toggle->ToggleId();
    const bool isMan = toggleIndex != 0;
    SpriteTool::SetRoleTexture(isMan ? "nanzhu" : "nvzhu", m_Zhujue.Get());
    m_NanContainer->SetActive(isMan);
    m_NvContainer->SetActive(!isMan);
    // Only an untouched proposal is replaced by one for the new figure; what the player typed
    // stays.
    if (m_InputField1->GetText() == m_Proposed.name && m_InputField2->GetText() == m_Proposed.nickname)
        OnBtnRandomClick();
}

void CreatRoleUI::OnBtnRandomClick() {
    const std::string names = DataAccess::loginModel->GetRandomSortName(toggleIndex);
    const size_t bar = names.find('|');
    m_InputField1->SetText(names.substr(0, bar));
    // The part after the bar serves only to build the nickname. Without a bar, npos + 1 wraps to
    // 0, so the whole text serves for both.
    ProposeNickname(std::string_view(names).substr(bar + 1));
    // Read back from the fields, so that OnClickTab compares with what they really hold.
    m_Proposed = {m_InputField1->GetText(), m_InputField2->GetText()};
}

void CreatRoleUI::EndPrintName() {
    ProposeNickname(m_InputField1->GetText());
}

void CreatRoleUI::ProposeNickname(std::string_view name) {
    const std::string last = ToolKit::GetStringLastOneCharacters(name);
    // A name ending in 明 gives 小明. An empty name empties the nickname instead of leaving 小 alone.
    m_InputField2->SetText(last.empty() ? "" : "小" + last);
}

static bool IsWithin(const std::string& typed, int width) {
    // Blanks alone count as empty, and those at the ends don't count towards the width.
    const std::string text = TrimBlanks(typed);
    return !text.empty() && ToolKit::GetStringLength(text) <= width;
}

void CreatRoleUI::OnBtnNextStepClick() {
    if (!IsWithin(m_InputField1->GetText(), kNameWidth))
        return MsgCenter::ShowToast("角色名称不能为空，且不得超过7个汉字");
    if (!IsWithin(m_InputField2->GetText(), kNicknameWidth))
        return MsgCenter::ShowToast("昵称不能为空，且不得超过3个汉字");
    // Escaped so that markup typed into a name appears as plain text.
    m_ChosenName->SetText(RichEscape(m_InputField1->GetText()));
    m_ChosenNickname->SetText(RichEscape(m_InputField2->GetText()));
    ShowStep(*m_CreatConfirm);
}

// No clock watches the connection before there is a role. The way back leads here again.
void CreatRoleUI::OnBtnBeginClick() {
    if (!NetManager::Instance->IsConnect()) return CorePlugins::Instance().ReConnectServer();
    // The figure is sent counted from 1, so tab 0 goes out as 1.
    DataAccess::loginModel->CsCreatPlayer(toggleIndex + 1, m_InputField1->GetText(), m_InputField2->GetText());
}

void CreatRoleUI::ShowStep(const Node& panel) {
    // Compares addresses, so the panel must be one of these two nodes; any other would hide both.
    m_SelectJob->SetActive(&panel == m_SelectJob.Get());
    m_CreatConfirm->SetActive(&panel == m_CreatConfirm.Get());
}

}  // namespace CUI::View
