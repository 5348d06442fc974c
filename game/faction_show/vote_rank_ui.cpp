/*
 * Lists the supporters of a participant with their platform, grade and score. OpenUI passes the
 * caller's records to the list and switches the empty note to match, and each row turns the ids of
 * its record into names from the configuration.
 */
#include "game/faction_show/vote_rank_ui.h"

#include "config/config_service.h"
#include "engine/text/markup.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(FansItem, eng::Component)
ENG_CLASS(VoteRankUI, BasePop)

namespace CUI::View {

void FansItem::BindData(const Velmark::VoteGiftInfo& info) {
    const auto* platform = ConfigService::Instance().AllianceCfgList.GetOne(info.faction());
    const auto* grade = ConfigService::Instance().GradeCfgList.GetOne(info.grade());
    // Player names are escaped so that markup characters in them appear as typed.
    m_VoteName->SetText(RichEscape(info.name()));
    // An id without a row still writes a text, so a reused row cannot keep the platform of the
    // supporter before.
    m_AllianceName->SetText(platform ? platform->Name : "");
    m_RankLabel->SetText(grade ? grade->Name : "无咖位");
    m_VoteScore->SetText(std::to_string(info.vg_score()));
}

void VoteRankUI::OpenUI(const std::vector<Velmark::VoteGiftInfo>& supporters) {
    auto* pop = UIManager::Instance().OpenUI<VoteRankUI>();
    if (!pop) return;
    pop->m_FansList->Create(supporters);
    // Set in both cases, as the pop-up may have shown another list earlier.
    pop->m_Empty->SetActive(supporters.empty());
}

void VoteRankUI::InitUI() {
    constexpr int kDescText = 303011;
    BasePop::InitUI();
    m_Desc->SetText(UiExt::GetTextCfgContent(kDescText));
}

}  // namespace CUI::View
