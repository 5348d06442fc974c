/*
 * Fills the page of one card from its RoleBase: stars, profession, texts, level, power, skills and
 * attributes. RefreshUI does it all in one pass and branches for the player's own card, which
 * shows a signature and a button for changing skills. InitUI connects the toggle that swaps the
 * two faces and the button that opens the skill choice.
 */
#include "game/cards/attributes_page.h"

#include "core/data_access.h"
#include "engine/text/markup.h"
#include "game/cards/attr_item.h"
#include "game/cards/awaken_page.h"
#include "game/cards/choose_skill_ui.h"
#include "game/cards/roles_model.h"
#include "game/fans/fans_manager_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(AttributesPage, SubBaseForms)

namespace CUI::View {

constexpr int kPageProfessionStyle = 3;

void AttributesPage::InitUI() {
    m_BaseInfos->onValueChanged.Add(Bind<&AttributesPage::OnClickIntroSwitch>(this));
    m_ChangeSkillBtn->onClickCustom = Bind<&AttributesPage::OnClickChangeSkillBtn>(this);
}

void AttributesPage::OnClickIntroSwitch(bool ison) {
    m_Face1->SetActive(ison);
    m_Face2->SetActive(!ison);
}

void AttributesPage::OnClickChangeSkillBtn() {
    UIManager::Instance().OpenUI<ChooseSkillUI>();
}

// The signature is text from outside the config, so it is escaped lest its characters be taken for
// markup of the label. Without fans info the description stays blank.
static std::string SignatureOfPlayer() {
    const Velmark::PlayerFansInfo* fans = DataAccess::fansManagerModel->GetPlayerFansInfo();
    return fans ? eng::RichEscape(fans->signature()) : "";
}

void AttributesPage::RefreshUI(const RoleBase& info) {
    m_BreakLabel->SetText(RolesModel::GetBreakLabel(info.BreakLevel(), RolesModel::kPlainLabel));
    AwakenPage::ShowStars(info.AwakenLevel(), m_AwakenStars.Get(), AwakenPage::kMaxStars);
    SpriteTool::SetRoleProfession(info.Profession(), kPageProfessionStyle, m_ProfessionIcon.Get());
    m_RoleSubLabel->SetText(info.CfgInfo->Name2);
    m_RoleDesc->SetText(info.IsPlayer() ? SignatureOfPlayer() : info.CfgInfo->Desc);
    m_ChangeSkillBtn->Show(info.IsPlayer());
    SpriteTool::SetSpriteByCfg(info.CfgInfo->ScreenPic, m_RoleIcon.Get());
    m_RoleLv->SetText(std::to_string(info.Level()));
    m_PowValue->SetText(std::to_string(info.Pow));
    SetSkill(info.Skills);
    SetAttrs(info.Attrs, info.Level());
}

void AttributesPage::SetSkill(const RoleBase::SkillSlots& skills) {
    // The notice shows only if both slots are empty. Other slots don't count here.
    m_NoSkillLabel->SetText(skills[SkillInfo::kUltimate] || skills[SkillInfo::kPassive] ? "" : NOSKILL_DESC);
    // Empty slots are handed over too, so an item doesn't keep the skill of the card shown before.
    // The page needs at least one item for each slot.
    for (size_t type = 0; type < skills.size(); ++type)
        m_SkillItems[type]->Init(skills[type], SkillItem::kOwnSkill);
}

void AttributesPage::SetAttrs(const RoleAttrList& attrs, int lv) {
    // Items and attributes are matched by position, so the items in the group must stand in the
    // order of the types. The loop stops at the shorter of the two, and items beyond it keep what
    // they show.
    const std::vector<AttrItem*> items = m_AttrsGroup->Below<AttrItem>(true);
    for (size_t type = 0; type < items.size() && type < attrs.Attrs.size(); ++type)
        items[type]->SetUI(attrs.Attrs[type], lv);
}

}  // namespace CUI::View
