/*
 * Edits what the guild asks of applicants and sends the three settings in one request. InitUI
 * fills the dropdowns from the config tables, and RefreshUI then picks the options that match the
 * model, so the options have to be there first. Ids count from 1 and options from 0, which is why
 * one is taken off on the way in and added on the way out.
 */
#include "game/guild/members/guild_setting_ui.h"

#include <string>
#include <vector>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/guild/guild_model.h"

ENG_CLASS(GuildSettingUI, BasePop)

namespace CUI::View {

void GuildSettingUI::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&GuildSettingUI::OnClickConfirm>(this);
    InitDropdown();
}

void GuildSettingUI::OnDisplay() {
    BasePop::OnDisplay();
    RefreshUI();
}

void GuildSettingUI::InitDropdown() {
    std::vector<std::string> levels, grades;
    for (const auto& row : ConfigService::Instance().GuildLvConditionCfgList)
        levels.push_back(std::to_string(row.Level));
    for (const auto& row : ConfigService::Instance().GuildRankConditionCfgList)
        grades.push_back(row.RankName);
    m_LvLimitDropdown->AddOptionsFirst(levels);
    m_RankLimitDropdown->AddOptionsFirst(grades);
}

void GuildSettingUI::RefreshUI() {
    const GuildModel& model = *DataAccess::guildModel;
    // An id of 3 picks option 2. With 0 there is no option to pick, so the dropdown stays as it
    // is.
    if (model.LevelRequireId > 0) m_LvLimitDropdown->Choose(model.LevelRequireId - 1);
    if (model.KaWeiRequireId > 0) m_RankLimitDropdown->Choose(model.KaWeiRequireId - 1);
    m_AutoProcess->Set(model.IsAutoExamine);
}

void GuildSettingUI::OnClickConfirm() {
    DataAccess::guildModel->SendSettingReq(m_LvLimitDropdown->Chosen() + 1, m_RankLimitDropdown->Chosen() + 1,
                                           m_AutoProcess->IsOn());
    // Runs as soon as the request is sent, without waiting for an answer.
    ReleaseSelf();
}

}  // namespace CUI::View
