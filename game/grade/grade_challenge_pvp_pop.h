// The player, a rival, and the rank that is at stake.
#pragma once

#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/grade/grade_model.h"
#include "game/items/item_list.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class GradeChallengePvpPop final : public BasePop {
public:
    static void Challenge(const ArenaEntry& opponent);  // notes the player's rank for the result, and opens it
    void SetInfo(const ArenaEntry& opponent);

private:
    Widget<CustomButton> m_FightBtn{this, "fightBtn"};
    Widget<Image> m_IconImg1{this, "iconImg1"};
    Widget<Image> m_GuildImg1{this, "guildImg1"};
    Widget<Image> m_IconImg2{this, "iconImg2"};
    Widget<Image> m_GuildImg2{this, "guildImg2"};
    Widget<Text> m_NameTxt1{this, "nameTxt1"};
    Widget<Text> m_PowerTxt1{this, "powerTxt1"};
    Widget<Text> m_NameTxt2{this, "nameTxt2"};
    Widget<Text> m_PowerTxt2{this, "powerTxt2"};
    Widget<Text> m_NowRankTxt{this, "nowRankTxt"};
    Widget<Text> m_NextRankTxt{this, "nextRankTxt"};
    Widget<ItemList> m_ItemList{this, "m_ItemList"};

    void InitUI() override;
    void AskServer() override;

    void OnClickFightBtn();

    ArenaEntry m_ArenaInfoOther;
};

}  // namespace CUI::View
