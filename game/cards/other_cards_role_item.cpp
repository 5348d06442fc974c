/*
 * Draws a small card of another player and opens the detail pop-up when it is clicked. SetData
 * keeps its own copy of the OtherCard, whose shared pointers keep the role, position and equipment
 * alive for OpenDetail later.
 */
#include "game/cards/other_cards_role_item.h"

#include "core/log.h"
#include "game/cards/other_cards_detail_pop.h"
#include "game/cards/role_base.h"
#include "game/items/items_tool.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(OtherCardsRoleItem, eng::Component)

namespace CUI::View {

constexpr int kOtherNameLength = 5;

void OtherCardsRoleItem::SetData(const OtherCard& card) {
    m_Card = card;
    const RoleBase& role = *card.role;
    SpriteTool::SetRoleQualityFrame2(role.Quality(), m_CardBg.Get());
    SpriteTool::SetSpriteByCfg(role.CfgInfo->HalfPic, m_RolePic.Get());
    // The player's own card shows the player's name instead of the name from the card config.
    UiExt::SetTxt(m_RoleName.Get(), role.CfgInfo->IsPlayer == 1 ? card.playerName : role.Name(), kOtherNameLength);
    m_Level->SetText(Format("LV.{0}", role.Level()));
    const Color color = *Color::Parse(ItemsTool::GetQualityColor2(role.Quality()));
    m_RoleName->SetColor(color);
    m_Level->SetColor(color);
    // Sprite numbers run one behind the quality: quality 3 uses comp_cktrxx_dj2.
    SpriteTool::SetSprite(kOthersAtlas, Format("comp_cktrxx_dj{0}", role.Quality() - 1), m_LevelBg.Get());
    // The click handler is attached here, once m_Card holds something to pass on.
    m_TotalButton->onClickCustom = Bind<&OtherCardsRoleItem::OpenDetail>(this);
}

void OtherCardsRoleItem::OpenDetail() {
    Log::Info("check others roles");
    if (auto* pop = UIManager::Instance().OpenUI<OtherCardsDetailPop>()) pop->SetData(m_Card);
}

}  // namespace CUI::View
