/*
 * Builds the detail view of a card from the configuration tables, together with the player's count
 * of its debris. OpenUI turns a card id or a debris id into both and opens the form only once the
 * card's row is found. RefreshUI stores the two ids, fills in pictures and texts and passes the
 * card to a Show method for each section. The stored ids also serve ShowDebris and the two preview
 * buttons.
 */
#include "game/cards/card_detail_ui.h"

#include "config/config_service.h"
#include "game/cards/attrs_detail_preview_ui.h"
#include "game/cards/awaken_page.h"
#include "game/cards/card_tables.h"
#include "game/cards/roles_model.h"
#include "game/cards/skill_detail_preview_ui.h"
#include "game/items/item_prop_manager.h"
#include "game/items/items_tool.h"
#include "proto/enums.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(CardDetailUI, BasePop)

namespace CUI::View {

// Finds the recipe that makes this card and answers the material it uses, or 0 when there is none.
// The type is compared as well, since CompositionID alone doesn't tell what kind of thing is made.
static int DebrisOfCard(int cardId) {
    const auto* row = ConfigService::Instance().ItemComposeCfgList.Find([=](const auto& recipe) {
        return recipe.CompositionID == cardId && recipe.CompositionType == static_cast<int>(ThingType::Rolecard);
    });
    return row ? row->StuffID : 0;
}

void CardDetailUI::OpenUI(int cid, int flag) {
    const bool isDebris = flag == kOfDebris;
    // With kOfDebris the number is looked up through GetComposeCard; any other flag takes it as
    // the card's own id.
    const CardCfg* card = ConfigService::Instance().CardCfgList.GetOne(isDebris ? ItemsTool::GetComposeCard(cid) : cid);
    if (!card) return;
    if (auto* form = UIManager::Instance().OpenUI<CardDetailUI>())
        form->RefreshUI(*card, isDebris ? cid : DebrisOfCard(cid));
}

void CardDetailUI::InitUI() {
    BasePop::InitUI();
    m_Navs->E_OnNotifyToggleOn = Bind<&CardDetailUI::ShowTab>(this);
    m_AttrsMaxLv->onClickCustom = Callback<>(this, [this] { AttrsDetailPreviewUI::OpenUI(m_CardId); });
    m_SkillMaxLv->onClickCustom = Callback<>(this, [this] { SkillDetailPreviewUI::OpenUI(m_CardId); });
}

void CardDetailUI::OnDisplay() {
    BasePop::OnDisplay();
    m_Navs->SetToggleOn(0);
}

void CardDetailUI::ShowTab(CustomToggle* tab) {
    const bool isFirst = tab->ToggleId() == 0;
    m_Content1->SetActive(isFirst);
    m_Content2->SetActive(!isFirst);
    // The scroll view has to be given the content that is now visible, and StopMoving keeps the
    // motion of the old tab from going on in the new one.
    m_ScrollView->content = isFirst ? m_Content1.Get() : m_Content2.Get();
    m_ScrollView->StopMoving();
}

void CardDetailUI::RefreshUI(const CardCfg& card, int debrisId) {
    m_CardId = card.Id;
    m_DebrisId = debrisId;
    // Reads m_DebrisId, so it has to come after the assignment above.
    ShowDebris();
    SpriteTool::SetRoleTexture(card.BodyPic, m_RoleRawImg.Get());
    SpriteTool::SetRoleQualityFrame2(card.Quality, m_PhotoCard.Get());
    SpriteTool::SetRoleQualityIcon(card.Quality, m_RarityIcon.Get());
    SpriteTool::SetRoleProfession(card.Profession, 1, m_ProfIcon.Get());
    UiExt::SetTxt(m_RoleName.Get(), card.Name);
    m_ProfIntro->SetText(card.ProfName);
    m_ProfDesc->SetText(card.ProfDesc);
    m_RoleDesc->SetText(card.Desc);
    RoleAttrList attrs;
    // Worked out for level 1, whatever level the player's own card may have.
    RolesModel::TryCalculRoleBaseAttrs(card.Id, 1, attrs);
    m_AttrList->Create(attrs.GetAttrs());
    ShowSkills(card);
    ShowAwakenings(card);
    ShowBreakthroughs(card);
}

void CardDetailUI::ShowDebris() {
    const auto* item = ConfigService::Instance().ItemsCfgList.GetOne(m_DebrisId);
    // A debris id without an item row hides the whole block, count and icon included.
    m_Debris->SetActive(item);
    if (!item) return;
    m_CountLabel->SetText(Format("拥有: {0}", ItemPropManager::Instance().GetItemCount(m_DebrisId)));
    SpriteTool::SetSpriteByCfg(item->Icon, m_DebrisIcon.Get());
}

void CardDetailUI::ShowSkills(const CardCfg& card) {
    const auto ultimate = CardTables::FirstSkill(card, SkillInfo::kUltimate);
    const auto passive = CardTables::FirstSkill(card, SkillInfo::kPassive);
    // The two are shown as a pair: when either is missing, both slots get nullopt and the button
    // for the skill preview is hidden.
    const bool hasBoth = ultimate && passive;
    m_SkillItems[0]->Init(SkillInfo(card.SkillNormal, 0, SkillInfo::kNormal), SkillItem::kInfo);
    m_SkillItems[1]->Init(hasBoth ? ultimate : std::nullopt, SkillItem::kInfo);
    m_SkillItems[2]->Init(hasBoth ? passive : std::nullopt, SkillItem::kInfo);
    m_SkillMaxLv->Show(hasBoth);
}

void CardDetailUI::ShowAwakenings(const CardCfg& card) {
    m_Awaken->SetActive(card.AwakenID != 0);
    m_NoAwaken->SetActive(card.AwakenID == 0);
    // Levels count from 1 and children from 0, so level 3 fills child 2. The number of children is
    // the limit: a level beyond it isn't shown, and a line without a row is hidden.
    for (int level = 1; card.AwakenID != 0 && level <= m_AwakenList->ChildCount(); ++level) {
        Node* line = m_AwakenList->Child(level - 1);
        const auto* step = CardTables::AwakenRow(card, level);
        line->SetActive(step);
        if (!step) continue;
        AwakenPage::ShowStars(level, line->Find("Stars2"), AwakenPage::kMaxStars);
        UiExt::GetChildComp<TextBase>(line, "AwakenLabel")->SetText(Format("【进修{0}】 {1}", level, step->EffectDesc));
    }
}

static void ShowBreakthroughLine(const Node* line, const CardTables::CardBreakthroughCfg& step) {
    UiExt::GetChildComp<TextBase>(line, "BkLabel")
        ->SetText(RolesModel::GetBreakLabel(step.BreakLevel, RolesModel::kColoredLabel));
    // The type counts from 1, with 0 for none, hence the - 1 for GetAttrName: type 3 with a value
    // of 50 asks for name 2 and ends in "+50".
    const bool raisesAttribute = step.ExtraAttrType != 0;
    const bool raisesSkill = step.UpPassiveSkill != 0 || step.UpUltimateSkill != 0;
    UiExt::GetChildComp<TextBase>(line, "BkDesc")
        ->SetText(raisesAttribute ? Format("{0} <color=#D46C7F>{1}+{2}</color>", step.ExtraDesc,
                                           RoleAttr::GetAttrName(step.ExtraAttrType - 1), step.ExtraAttrValue)
                                  : step.ExtraDesc);
    auto* mark = UiExt::GetChildComp<Image>(line, "BkMark");
    mark->node->SetActive(raisesSkill || raisesAttribute);
    // A step that raises both a skill and an attribute gets the skill icon. When it raises
    // neither, an icon is still set, but on a hidden mark.
    SpriteTool::SetRoleComIcon(raisesSkill ? "Skills_label" : "Attribute", mark);
}

void CardDetailUI::ShowBreakthroughs(const CardCfg& card) {
    for (int grade = 1; grade <= m_Breakth->ChildCount(); ++grade) {
        // Steps belong here by the card's BreakID and the grade; grade 1 goes to child 0.
        const auto steps = ConfigService::Instance().CardBreakthroughCfgList.FindAll(
            [&](const auto& step) { return step.BreakID == card.BreakID && step.Grade == grade; });
        size_t index = 0;
        for (Node* line : m_Breakth->Child(grade - 1)->Find("BreakthList")->Children()) {
            line->SetActive(index < steps.size());
            if (index == steps.size()) break;
            ShowBreakthroughLine(line, *steps[index++]);
        }
    }
}

}  // namespace CUI::View
