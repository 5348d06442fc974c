/*
 * Runs the page on which the player's own card is raised to its next quality. RefreshUI reads the
 * card, its quality-up row and the next card, then fills the attributes, materials, skills and
 * tasks from them. It runs on display and again on model events. The click handlers only send
 * requests or navigate; they leave the task flags alone, which SetTasks reads from the models on
 * the next refresh.
 */
#include "game/cards/player_promotion_ui.h"

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/account/player_role_info.h"
#include "game/cards/attrs_detail_tips_ui.h"
#include "game/cards/card_tables.h"
#include "game/cards/growth_widgets.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "game/items/item_prop_manager.h"
#include "game/mainscreen/on_hook_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlayerPromotionUI, BaseFullScreen)

namespace CUI::View {

void PlayerPromotionUI::AddListeners() {
    // Card news and on-hook news both matter here, because the plot task is judged by the on-hook
    // model and the other two by the roles model.
    for (const char* news : {RolesModel::Event_OnPromotion, RolesModel::Event_OnCardsUpdate,
                             EventConstants::OnHookModel_InitData, EventConstants::OnHookModel_RefreashData})
        Listen(news, Bind<&PlayerPromotionUI::RefreshUI>(this));
}

void PlayerPromotionUI::InitUI() {
    m_PlotCompBtn->onClickCustom = Bind<&PlayerPromotionUI::OnClickGotoPlotBtn>(this);
    m_BattleCompBtn->onClickCustom = Bind<&PlayerPromotionUI::OnClickBattleBtn>(this);
    m_StuffCompBtn->onClickCustom = Bind<&PlayerPromotionUI::OnClickStuffBtn>(this);
    m_PromotionBtn->onClickCustom = Bind<&PlayerPromotionUI::OnClickPromotionBtn>(this);
    m_AttrDetailBtn->onClickCustom = Bind<&PlayerPromotionUI::OnClickAttrDetailBtn>(this);
}

void PlayerPromotionUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    RefreshUI();
}

void PlayerPromotionUI::RefreshUI() {
    const auto& tables = ConfigService::Instance();
    const RoleBase* card = DataAccess::rolesModel->Player();
    m_QualityUpCfg = card ? tables.CardQualityUpCfgsList.GetOne(card->CfgID) : nullptr;
    // Null if there is no card, no quality-up row, or no card behind NextQualityCard. The info
    // panel is hidden in each case, but the "max" text appears only when a card exists.
    const CardCfg* next = m_QualityUpCfg ? tables.CardCfgList.GetOne(m_QualityUpCfg->NextQualityCard) : nullptr;
    m_InfoPanel->SetActive(next);
    m_MaxLabel->SetText(card && !next ? "努力发展其它方向\n继续提升自己吧~" : "");
    SetBgTexture(PlayerRoleInfo::Sex);
    if (!card) return;
    SpriteTool::SetRoleTexture(card->CfgInfo->BodyPic, m_RolePic.Get());
    SpriteTool::SetRoleQualityIcon(card->Quality(), m_Q1.Get());
    // Without a next quality both icons show the current one.
    SpriteTool::SetRoleQualityIcon(next ? next->Quality : card->Quality(), m_Q2.Get());
    if (!next) return;
    TryGetGrowAttrs(card->Level(), *card->CfgInfo, *next, m_tempGrowDatas);
    // SetStuffs must run before SetTasks, which hides the material cells once they have been
    // handed in. In the reverse order they would reappear.
    SetStuffs(*m_QualityUpCfg);
    SetSkills(*next);
    SetTasks(*m_QualityUpCfg);
}

// Pairs the value at the current level with the gain from card1 to card2 at that same level. Old
// entries are cleared first, and the new ones follow attribute type order, so an entry's index is
// its type. A missing level row leaves the current values at their defaults.
void PlayerPromotionUI::TryGetGrowAttrs(int level, const CardCfg& card1, const CardCfg& card2,
                                        std::vector<GrowData>& tempGrowDatas) {
    const auto* levelRow = CardTables::LevelRow(card1.LevelID, level);
    const RoleAttrList ofLevel = levelRow ? CardTables::AttrsOf(*levelRow) : RoleAttrList();
    const RoleAttrList gains = CardTables::PromotionGains(card1, card2, level);
    tempGrowDatas.clear();
    for (int type = 0; type < RoleAttrList::kCount; ++type)
        tempGrowDatas.push_back({RoleAttr::GetAttrName(type), ofLevel.GetVal(type), gains.GetVal(type)});
}

void PlayerPromotionUI::SetStuffs(const CardQualityUpCfg& row) {
    ShowMaterial(*m_Item1, row.ConsumeItem1, row.Item1Count);
    ShowMaterial(*m_Item2, row.ConsumeItem2, row.Item2Count);
}

// The skills shown are those of the next card, not of the current one.
void PlayerPromotionUI::SetSkills(const CardCfg& nextCfg) {
    m_SkillItem1->Init(CardTables::FirstSkill(nextCfg, SkillInfo::kUltimate), SkillItem::kInfo);
    m_SkillItem2->Init(CardTables::FirstSkill(nextCfg, SkillInfo::kPassive), SkillItem::kInfo);
}

void PlayerPromotionUI::SetTasks(const CardQualityUpCfg& row) {
    m_IsPlotComp = DataAccess::onHookModel->ServerDataListHas(row.PlotReviewPart, row.PlotReviewIndex);
    m_IsBattleComp = DataAccess::rolesModel->IsPromotionBattleComp;
    m_IsStuffComp = DataAccess::rolesModel->IsPromotionStuffComp;
    m_Desc->SetText(row.Desc0);
    m_PlotCompLabel->SetText(row.Desc1);
    m_BattleCompLabel->SetText(row.Desc2);
    m_StuffCompLabel->SetText(m_IsStuffComp ? "已提交道具" : row.Desc3);
    // A task shows either its button or its stamp. The index picks the stamp: 0 for plot, 1 for
    // battle, 2 for materials.
    const auto showTask = [this](size_t index, CustomButton& button, bool isDone) {
        button.Show(!isDone);
        m_Stamps[index]->SetActive(isDone);
    };
    showTask(0, *m_PlotCompBtn, m_IsPlotComp);
    showTask(1, *m_BattleCompBtn, m_IsBattleComp);
    showTask(2, *m_StuffCompBtn, m_IsStuffComp);
    // IsReady reads the three flags, so they have to be set above this line.
    m_PromotionBtn->SetEnterState(IsReady() ? EnterTriggerState::Normal : EnterTriggerState::Disable,
                                  [] { MsgCenter::ShowToast("尚未完成所有蜕变任务"); });
    if (!m_IsStuffComp) return;
    m_Item1->Show(false);
    m_Item2->Show(false);
}

void PlayerPromotionUI::SetBgTexture(int sex) {
    SpriteTool::SetPromotionTexture(sex, m_Bg2.Get());
    SpriteTool::SetRoleComIcon2(Format("PromotionBg{0}", sex), m_Bg.Get());
    // Both labels take the same sprite, chosen by sex.
    for (Image* label : {m_Label1.Get(), m_Label2.Get()})
        SpriteTool::SetRoleComIcon(Format("PromotionLabel{0}", sex), label);
}

void PlayerPromotionUI::OnClickGotoPlotBtn() {
    if (!m_IsPlotComp) LinkNavigation::UILink(Link::Story);
}

void PlayerPromotionUI::OnClickBattleBtn() {
    DataAccess::rolesModel->SendPromotionBattleReq();
}

void PlayerPromotionUI::OnClickStuffBtn() {
    if (!m_QualityUpCfg) return;
    // An item id of 0 means that no material is asked for, so it is never short. Otherwise owning
    // 4 of 5 is short, and owning exactly 5 is enough.
    const auto isShort = [](int item, int count) {
        return item != 0 && ItemPropManager::Instance().GetItemCount(item) < count;
    };
    const CardQualityUpCfg& row = *m_QualityUpCfg;
    if (isShort(row.ConsumeItem1, row.Item1Count) || isShort(row.ConsumeItem2, row.Item2Count))
        return MsgCenter::ShowToast("材料不足");
    // The request goes out only from the confirm callback; until then nothing is handed in.
    MsgCenter::ShowConfirm("确认要交付这些物品吗", {}, {},
                           {this, [](const Value&) { DataAccess::rolesModel->SendPromotionStuffReq(); }});
}

void PlayerPromotionUI::OnClickPromotionBtn() {
    // Checked again here, so the request depends on the flags and not on how the button looks.
    if (IsReady()) DataAccess::rolesModel->SendPromotionReq();
}

void PlayerPromotionUI::OnClickAttrDetailBtn() {
    // Uses the list built by the last RefreshUI that found a next quality.
    AttrsDetailTipsUI::ShowTips(m_DetailPosNode.Get(), UINodesManager::UICamera(), m_tempGrowDatas);
}

}  // namespace CUI::View
