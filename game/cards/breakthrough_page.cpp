/*
 * Shows the breakthrough step after a card's current one and sends the request for it. RefreshUI
 * finds the step in CardTables, fills in labels, materials and attribute gains, and leaves in
 * m_Uuid and m_flag what the button needs. OnClickBreakBtn answers from m_flag without looking at
 * the card again, so a refresh has to come first.
 */
#include "game/cards/breakthrough_page.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/cards/attr_rows.h"
#include "game/cards/card_tables.h"
#include "game/cards/growth_widgets.h"
#include "game/cards/role_base.h"
#include "game/cards/role_redtip_model.h"
#include "game/cards/roles_model.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/ui_red_tip.h"

ENG_CLASS(BreakthroughPage, SubBaseForms)

namespace CUI::View {

void BreakthroughPage::InitUI() {
    m_BreakthBtn->onClickCustom = Bind<&BreakthroughPage::OnClickBreakBtn>(this);
}

void BreakthroughPage::RefreshUI(const RoleBase& role) {
    m_Uuid = role.Uuid;
    // One above the current level: a card at 3 looks up row 4. Widening to int64_t first keeps the
    // addition from overflowing an int.
    const auto* step = CardTables::BreakRow(*role.CfgInfo, int64_t{role.BreakLevel()} + 1);
    m_NormalPanel->SetActive(step != nullptr);
    m_MaxPanel->SetActive(!step);
    if (!step) return;
    m_BklvBf->SetText(RolesModel::GetBreakLabel(role.BreakLevel(), RolesModel::kColoredLabel));
    m_BklvAf->SetText(RolesModel::GetBreakLabel(step->BreakLevel, RolesModel::kColoredLabel));
    ShowMaterial(*m_Item1, step->CostItemID1, step->ItemID1Num);
    // The id of the second material comes from the card, only its amount from the step.
    ShowMaterial(*m_Item2, role.CardStuff(), step->ItemID2Num);
    const std::vector<RoleAttr> gains = role.WithStars(CardTables::AttrsOf(*step)).GetNonNegativeList();
    // gains and attrs are copied into the callback, so it depends neither on the locals nor on
    // role when the pool calls it.
    m_GrowAttrList->Create(static_cast<int>(gains.size()), [this, gains, attrs = role.Attrs](int index) {
        const RoleAttr& gain = gains[static_cast<size_t>(index)];
        const int type = static_cast<int>(gain.AttrType);
        m_GrowAttrList->GetItemComponent<AttrPreGrowItem>(index)->Init(type, attrs.GetVal(type), gain.AttrValue);
    });
    m_Extra->Show(*step, role);
    m_NeedLvLabel->SetText(Format("需求等级 {0}", step->NeedLevel));
    m_flag = RoleRedtipModel::TryBreakthRole(step, role.Level(), role.CardStuff());
}

void BreakthroughPage::RefreshRedtip(int roleIndex) {
    if (UI_RedTip* dot = m_BreakthBtn->RedTip()) dot->Show(TipType::RoleBreakthTab, roleIndex);
}

void BreakthroughPage::OnClickBreakBtn() {
    if (m_flag == RoleRedtipModel::kNoStep) return;
    if (m_flag == RoleRedtipModel::kItemShort) return MsgCenter::ShowToast("突破材料不足");
    // What remains is the level that the card has to reach: 40 gives "需要达到40级".
    if (m_flag != RoleRedtipModel::kReady) return MsgCenter::ShowToast(Format("需要达到{0}级", m_flag));
    MsgCenter::ShowConfirm("是否确认突破", {}, {},
                           {this, [this](const Value&) { DataAccess::rolesModel->SendRoleBreakthroughReq(m_Uuid); }});
}

}  // namespace CUI::View
