/*
 * Fills a call screen from one config row and makes its two buttons a branch: each pushes its own
 * story, which also ends the interaction. A row that can't offer both branches ends at once.
 */
#include "game/story/mobile_phone.h"

#include "config/rows/story.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(MobilePhone, Interaction)

namespace CUI::View {

void MobilePhone::Play(const Row& row, Callback<> endCall) {
    Interaction::Play(row, std::move(endCall));
    const std::vector<int> stories = Stories();
    const std::vector<std::string> labels = Labels();
    // Both lists are read at 0 and 1 below. Stories() is also empty when one entry is no number,
    // so such a row ends here.
    if (stories.size() < 2 || labels.size() < 2) {
        Log::Error("The call {0} of PlotInteractiveCfg needs two stories and two labels", row.Id);
        return EndCall();
    }
    SpriteTool::SetMobilePhoneIcon(PlayerRoleInfo::Sex == 2 ? "1phone" : "1phone2", m_mobBg1.Get());
    SpriteTool::SetMobilePhoneIcon(row.Parm1, m_Photo.Get());
    m_Caller->SetText(row.Parm2);
    m_answerBtn->SetLabel(labels[0]);
    m_handupBtn->SetLabel(labels[1]);
    m_answerBtn->onClickCustom = Callback<>(this, [this, story = stories[0]] { Push(story); });
    m_handupBtn->onClickCustom = Callback<>(this, [this, story = stories[1]] { Push(story); });
}

}  // namespace CUI::View
