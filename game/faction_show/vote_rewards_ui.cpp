/*
 * Shows what a vote or a gift has earned. The caller opens the pop-up and then calls one of the
 * two setters; both write the score line through ShowScore, after which a vote fills the item list
 * and a gift the line about the atmosphere.
 */
#include "game/faction_show/vote_rewards_ui.h"

#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(VoteRewardsUI, BasePop)

namespace CUI::View {

VoteRewardsUI* VoteRewardsUI::OpenUI() {
    return UIManager::Instance().OpenUI<VoteRewardsUI>();
}

void VoteRewardsUI::SetVoteUI(const std::string& name, int score, const ItemList::Records& rewards) {
    ShowScore(name, score);
    // Clears the line that only a gift uses.
    m_CheerDesc->SetText("");
    m_ItemList->Init(rewards);
}

void VoteRewardsUI::SetGiftUI(const std::string& name, int score, int atmosphere) {
    ShowScore(name, score);
    m_CheerDesc->SetText(Format("赛场气氛+<color=#fff7a0>{0}</color>", atmosphere));
    m_ItemList->Show(false);
}

void VoteRewardsUI::ShowScore(const std::string& name, int score) {
    // Only the name is escaped, since the colour tags around the score have to work.
    m_ScoreDesc->SetText(Format("玩家{0}得分+<color=#fff7a0>{1}</color>", RichEscape(name), score));
}

}  // namespace CUI::View
