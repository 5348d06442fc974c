/*
 * Draws a tag from its row of the table, with the icon and colour of its kind. Fill spreads a list
 * of ids over a fixed set of slots, for the forms and the picker alike. Each item remembers its
 * id, by which the picker knows what was tapped or removed.
 */
#include "game/fans/fans_contract_trait_item.h"

#include <vector>

#include "config/config_service.h"
#include "core/log.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(FansContractTraitItem, CustomToggle)

namespace CUI::View {

void FansContractTraitItem::Fill(WidgetList<FansContractTraitItem>& slots, const std::vector<int>& ids) {
    // With three slots and two ids, the first two are filled and the third is hidden. Ids beyond
    // the last slot aren't drawn.
    for (size_t i = 0; i < slots.Size(); ++i) {
        slots[i]->Show(i < ids.size());
        if (i < ids.size()) slots[i]->SetData(ids[i]);
    }
}

void FansContractTraitItem::SetData(int id) {
    CfgID = id;
    const auto* row = ConfigService::Instance().FansContractCfgList.GetOne(id);
    // The id is already kept, but the icon and text stay as they were.
    if (!row) return Log::Error("FansContractCfg has no row {0}", id);
    SetColr(row->Type, m_Pic.Get(), m_Txt.Get());
    m_Txt->SetText(row->Trait);
}

void FansContractTraitItem::SetColr(int type, Image* ima, Text* txt) {
    constexpr Color S_TraitColor = Color::FromBytes(216, 76, 109);
    constexpr Color S_FeatureColor = Color::FromBytes(76, 112, 216);
    constexpr Color S_InterestColor = Color::FromBytes(151, 97, 240);
    // Types 1 and 2 have a look of their own, and every other value gets the third.
    SpriteTool::SetFansManagerIcon(type == 1 ? "TagCharacter" : type == 2 ? "TagFeature" : "TagHobby", ima);
    txt->SetColor(type == 1 ? S_TraitColor : type == 2 ? S_FeatureColor : S_InterestColor);
}

}  // namespace CUI::View
