/*
 * Fills the parts that guild rows share: the place as medal or number, the grade with its
 * background, and the striped row colour.
 */
#include "game/guild/guild_rows.h"

#include "engine/base/format.h"
#include "game/guild/guild_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_utils.h"

namespace CUI::View {

void ShowGuildPlace(int place, Image& medal, TextBase& number, const std::string& unplaced) {
    const bool hasMedal = place >= 1 && place <= 3;
    // For place 2 the medal shows RankNo2 and the number is blanked; for 7 the medal is hidden and
    // the text is 7.
    medal.node->SetActive(hasMedal);
    if (hasMedal) SpriteTool::SetCommonSprite(Format("RankNo{0}", place), &medal);
    number.SetText(hasMedal ? "" : place < 1 ? unplaced : std::to_string(place));
}

void ShowGuildGrade(int grade, Image& label, TextBase& name) {
    name.SetText(GuildModel::GetRankTxt(grade));
    // Grade 0 borrows background 1, while its text is still looked up with 0.
    SpriteTool::SetGradeBg(std::max(grade, 1), &label);
}

void StripeGuildRow(const Node& row, Image& background) {
    // Index 0 gets COLOR_BG_2, index 1 COLOR_BG_1.
    background.SetColor(row.Index() % 2 != 0 ? UIUtils::COLOR_BG_1 : UIUtils::COLOR_BG_2);
}

}  // namespace CUI::View
