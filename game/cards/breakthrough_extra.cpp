/*
 * Decides what a breakthrough step gives besides its gains and shows one of three forms: an
 * attribute bonus, an improved skill or a plain remark. An attribute comes before a skill, and the
 * remark's spark appears when there is neither. With nothing to show, the whole node is hidden.
 */
#include "game/cards/breakthrough_extra.h"

#include "game/cards/role_base.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(BreakthroughExtra, eng::Component)

namespace CUI::View {

constexpr int kExtraIconStyle = 2;

void BreakthroughExtra::Show(const CardBreakthroughCfg& step, const RoleBase& role) {
    // Type and value must both be set; a type with value 0 doesn't count as a bonus.
    const bool hasAttr = step.ExtraAttrType != 0 && step.ExtraAttrValue != 0;
    const std::optional<SkillInfo> skill = hasAttr ? std::nullopt : TryGetSkillInfo(step, role);
    node->SetActive(hasAttr || skill || !step.ExtraDesc.empty());
    if (!node->ActiveSelf()) return;
    m_BkAttrIcon->node->SetActive(hasAttr);
    m_BkSkillItem->Init(skill, SkillItem::kInfo);
    m_Spark->SetActive(!hasAttr && !skill);
    if (!hasAttr) return m_ExtraAttrTxt->SetText(step.ExtraDesc);
    const int type = step.ExtraAttrType - 1;
    RoleAttrList gain;
    gain.SetVal(type, step.ExtraAttrValue);
    // The bonus goes through the role's WithStars first, so the number shown is the one for this
    // card and may differ from the config's.
    m_ExtraAttrTxt->SetText(Format("{0} <color=#D46C7F>{1}+{2}</color>", step.ExtraDesc, RoleAttr::GetAttrName(type),
                                   role.WithStars(gain).GetVal(type)));
    SpriteTool::SetAttrMiniIcon(step.ExtraAttrType, m_BkAttrIcon.Get(), kExtraIconStyle);
}

std::optional<SkillInfo> BreakthroughExtra::TryGetSkillInfo(const CardBreakthroughCfg& step, const RoleBase& role) {
    // If a step names both skills, the passive one wins and the ultimate isn't looked at.
    const bool isPassive = step.UpPassiveSkill >= 1;
    const int level = isPassive ? step.UpPassiveSkill : step.UpUltimateSkill;
    const auto& skill = role.Skills[isPassive ? SkillInfo::kPassive : SkillInfo::kUltimate];
    // A level below 1 means no improvement, and an empty slot leaves no skill to show it on.
    if (level < 1 || !skill) return {};
    // Keeps the id and type of the card's own skill and puts in the level it will have after the
    // step.
    return SkillInfo(skill->ID, level, skill->SkillType);
}

}  // namespace CUI::View
