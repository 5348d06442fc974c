// A participant in the ranking: on the podium, in the list, or the own entry below it.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/counting_score.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/names.h"
#include "ui/lists/pool_item.h"

namespace CUI::View {

class MatchPlayerInfoItem final : public Component, public IPoolItem<ContestEntry> {
public:
    void BindData(const ContestEntry& info) override;
    void OnCreate() override;

private:
    Widget<Text> m_RankNum{this, "RankNum"};
    Widget<Text> m_RoleName{this, "RoleName"};
    Widget<Text> m_PopVal{this, "PopVal"};
    Widget<Text> m_AllianceName{this, "AllianceName", kOptional};
    Widget<Image> m_RoleIcon{this, "RoleIcon", kOptional};
    Widget<CustomButton> m_RoleBtn{this, "RoleIcon", kOptional};
    Widget<Image> m_MiniGradeIcon{this, "MiniGradeIcon"};
    Widget<Image> m_MiniAllianceIcon{this, "MiniAllianceIcon"};
    Widget<Image> m_AlBg{this, "AlBg"};
    Widget<CustomButton> m_VoteBtn{this, "VoteBtn"};

    void OpenVotePage();
    void OpenProfile();

    ContestEntry m_Info;
    CountingScore m_Popularity;
};

int64_t TotalScoreOf(const Velmark::FactionShowPacInfo& info);
void ShowRating(int rating, Image* mark, int style);  // no mark for who has no rating

}  // namespace CUI::View
