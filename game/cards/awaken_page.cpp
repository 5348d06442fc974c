/*
 * Shows the next awakening step of a card and sends the request for it. RefreshUI looks up the row
 * after the present level, shows its stars, costs and effects, and keeps the card's id and the
 * answer on whether the step can be taken. A click relies on that kept answer, so RefreshUI must
 * run again when the card or its materials change.
 */
#include "game/cards/awaken_page.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/cards/card_tables.h"
#include "game/cards/growth_widgets.h"
#include "game/cards/role_base.h"
#include "game/cards/role_redtip_model.h"
#include "game/cards/roles_model.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/ui_red_tip.h"

ENG_CLASS(AwakenPage, SubBaseForms)

namespace CUI::View {

void AwakenPage::ShowStars(int curNum, Node* target, int maxNum) {
    if (maxNum < curNum || !target) return;
    // Each place needs a first child, which is its lit part. With 2 of 5, five places are shown
    // and two are lit; places from the sixth on are hidden.
    for (int place = 0; place < target->ChildCount(); ++place) {
        target->Child(place)->SetActive(place < maxNum);
        target->Child(place)->Child(0)->SetActive(place < curNum);
    }
}

void AwakenPage::InitUI() {
    m_AwakenBtn->onClickCustom = Bind<&AwakenPage::OnClickAwakenBtn>(this);
}

void AwakenPage::RefreshUI(const RoleBase& role) {
    m_Uuid = role.Uuid;
    // The level is widened before 1 is added, so the sum can't overflow. No row means that the
    // card has no further step, and the panel for the maximum takes over.
    const auto* step = CardTables::AwakenRow(*role.CfgInfo, int64_t{role.AwakenLevel()} + 1);
    m_NormalPanel->SetActive(step != nullptr);
    m_MaxPanel->SetActive(!step);
    if (!step) return;
    ShowStars(role.AwakenLevel(), m_Stars.Get(), kMaxStars);
    ShowStars(step->AwakenLevel, m_Stars2.Get(), kMaxStars);
    ShowMaterial(*m_Item1, step->CostItemID1, step->ItemID1Num);
    ShowMaterial(*m_Item2, step->CostItemID2, step->ItemID2Num);
    m_BreakDesc->SetText(Format("{0}\n{1}", step->EffectDesc, step->EffectDesc2));
    m_Condition->SetText(
        Format("{0} 开启", RolesModel::GetBreakLabel(step->NeedBreakLevel, RolesModel::kColoredLabel)));
    m_flag = RoleRedtipModel::TryAwakenRole(step, role.BreakLevel());
}

void AwakenPage::RefreshRedtip(int roleIndex) {
    if (UI_RedTip* dot = m_AwakenBtn->RedTip()) dot->Show(TipType::RoleAwakenTab, roleIndex);
}

void AwakenPage::OnClickAwakenBtn() {
    // The named answers must be sorted out first, because whatever remains is read as the
    // breakthrough level that the card still needs and goes into the message as such.
    if (m_flag == RoleRedtipModel::kNoStep) return;
    if (m_flag == RoleRedtipModel::kItemShort) return MsgCenter::ShowToast("进修材料不足");
    if (m_flag != RoleRedtipModel::kReady)
        return MsgCenter::ShowToast(
            Format("突破需要到 {0}", RolesModel::GetBreakLabel(m_flag, RolesModel::kColoredLabel)));
    // The request is sent from the callback, so the click alone changes nothing.
    MsgCenter::ShowConfirm("是否确认进修", {}, {},
                           {this, [this](const Value&) { DataAccess::rolesModel->SendRoleAwakenReq(m_Uuid); }});
}

}  // namespace CUI::View
