/*
 * Fills one card's item in two steps: SetData takes the id and the tags from the card, then
 * BindData compares those tags with the gig and derives the bonus that the form adds up.
 */
#include "game/stages/gigs/icon_instance_builder_ui_item.h"

#include <algorithm>

#include "game/cards/role_base.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(IconInstanceBuilderUIItem, ScrollRectButton)

namespace CUI::View {

void IconInstanceBuilderUIItem::SetData(const RoleBase& card) {
    m_Uuid = card.Uuid;
    // A span copies nothing: it views the tags in the card's config row, which must outlive it.
    m_Tags = card.CfgInfo->JobTag;
    SpriteTool::SetRoleHeadIcon(card.Icon(), m_Head.Get());
    m_Name->SetText(card.Name());
}

void IconInstanceBuilderUIItem::BindData(const Velmark::PlaceInfo& place) {
    const ConfigService& tables = ConfigService::Instance();
    const auto* job = tables.PlaceJobCfgList.GetOne(place.job_id());
    const auto* level = IconInstanceModel::GetPlaceLevelByIDAndLevel(place.place_id(), place.job_level());
    if (!job || !level) return;
    // Goes over the labels, not the tags: with three labels and two tags the third is hidden, as
    // is one whose tag id has no row.
    for (size_t i = 0; i < m_TagLabels.Size(); ++i) {
        const auto* tag = i < m_Tags.size() ? tables.JobFlagCfgList.GetOne(m_Tags[i]) : nullptr;
        m_TagLabels[i]->node->SetActive(tag != nullptr);
        if (!tag) continue;
        const bool isWanted = std::ranges::count(job->RoleFlags, tag->Id) > 0;
        m_TagNames[i]->SetText(tag->Name);
        SpriteTool::SetIconInstanceIcon(isWanted ? "RoleLabel1" : "RoleLabel2", m_TagLabels[i]);
    }
    const int match = IconInstanceModel::JudgeMatchFlag(job->RoleFlags, m_Tags);
    // Kept unrounded for GetRadio; only the text below is cut to one decimal.
    m_Bonus = GigTerms::Bonus(*level, match);
    m_Recommend->SetActive(match == GigTerms::kBothTags);
    m_Rate->SetText(Format("倍率+{0:F1}", m_Bonus));
}

void IconInstanceBuilderUIItem::SetSelected(bool isSelected) {
    m_IsSelected = isSelected;
    m_Select->SetActive(isSelected);
}

}  // namespace CUI::View
