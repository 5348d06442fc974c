/*
 * Lets the player pick a card, previews what a reset would give back, and asks the server for it
 * after a confirmation. A choice travels through OnSelectRole into m_roleId, and RefreshUI draws
 * the whole window from that id, with 0 standing for no choice. The window doesn't alter the card
 * itself: when the model reports a remodel, it just goes back to having no choice.
 */
#include "game/cards/role_remodel_ui.h"

#include "core/data_access.h"
#include "game/cards/awaken_page.h"
#include "game/cards/role_base.h"
#include "game/cards/role_choose_ui.h"
#include "game/cards/roles_model.h"
#include "game/items/item_prop_manager.h"
#include "game/items/items_tool.h"
#include "proto/enums.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(RoleRemodelUI, BasePop)

namespace CUI::View {

constexpr int kRemodelCurrency = static_cast<int>(CurrencyID::CyDiamond);
constexpr int kRemodelPrice = 20;

void RoleRemodelUI::AddListeners() {
    Listen(RolesModel::Event_OnRemodel, Bind<&RoleRemodelUI::OnRemodelSuccess>(this));
}

void RoleRemodelUI::InitUI() {
    BasePop::InitUI();
    m_ChooseBtn1->onClickCustom = Bind<&RoleRemodelUI::OnClickChooseBtn>(this);
    m_ChooseBtn2->onClickCustom = Bind<&RoleRemodelUI::OnClickChooseBtn>(this);
    m_RemodelBtn->onClickCustom = Bind<&RoleRemodelUI::OnClickRemodelBtn>(this);
}

void RoleRemodelUI::OnDisplay() {
    BasePop::OnDisplay();
    // A choice left from an earlier opening is dropped here, so the window starts on the panel
    // without a card.
    OnSelectRole(0);
}

void RoleRemodelUI::RefreshUI() {
    // The id is resolved anew on each refresh and no pointer is kept, as the model owns the cards
    // and may replace them. An id of 0 finds nothing and logs no error.
    const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByUid(m_roleId);
    // Exactly one of the two panels is shown. Without a card the rest is skipped, and the hidden
    // panel keeps its old contents until the next choice.
    m_InitPanel->SetActive(!card);
    m_InfoPanel->SetActive(card);
    if (!card) return;
    m_RoleName->SetText(card->Name());
    SpriteTool::SetSpriteByCfg(card->CfgInfo->HalfPic, m_RolePic.Get());
    SpriteTool::SetRoleQualityFrame2(card->Quality(), m_PhotoCard.Get());
    m_Price->SetUI(kRemodelCurrency, kRemodelPrice);
    m_RoleLevel->SetText(std::to_string(card->Level()));
    m_RoleBreakth->SetText(RolesModel::GetBreakLabel(card->BreakLevel(), RolesModel::kColoredLabel));
    AwakenPage::ShowStars(card->AwakenLevel(), m_Stars.Get(), AwakenPage::kMaxStars);
    RolesModel::TryGetAllRemodelStuffs(*card, m_TempStuff);
    m_ItemList->Init(m_TempStuff);
}

void RoleRemodelUI::OnClickChooseBtn() {
    RoleChooseUI::OpenUI(Bind<&RoleRemodelUI::OnSelectRole>(this));
}

void RoleRemodelUI::OnSelectRole(uint64_t roleid) {
    m_roleId = roleid;
    RefreshUI();
}

void RoleRemodelUI::OnClickRemodelBtn() {
    const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByUid(m_roleId);
    // With no card chosen the tap ends here, before the money is even looked at.
    if (!card || !ItemPropManager::Instance().IsMoneyEnough(kRemodelCurrency, kRemodelPrice, true)) return;
    const std::string name =
        Format("<color={0}>{1}</color>", ItemsTool::GetQualityColor(card->Quality()), card->Name());
    MsgCenter::ShowConfirm(Format("是否花费{0}钻石让{1}回到初始并返还资源?", kRemodelPrice, name), {}, {},
                           {this, [this](const Value&) { DataAccess::rolesModel->SendRoleRemodelReq(m_roleId); }});
}

}  // namespace CUI::View
