#pragma once

#include <optional>

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/cards/skill_info.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// A skill's icon. Bound to a card's skill, it explains it as long as a finger holds it.
class SkillItem final : public CustomButton {
public:
    enum Purpose { kOwnSkill, kInfo };  // a locked skill looks locked, unless it is shown as information

    void Init(const std::optional<SkillInfo>& skill, Purpose purpose);  // none hides it
    void Init(int level, const std::string& icon, int type);
    void SetSkillLock(bool isLock) { SetInteractable(!isLock); }
    static const char* GetSkType(int type);

    void OnDisable() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

private:
    Widget<TextBase> m_SkillLv{this, "SkillLv"};
    Widget<TextBase> m_SkTypeLabel{this, "SkTypeLabel"};
    Widget<Image> m_SkillIcon{this, "SkillIcon"};
    Widget<TextBase> m_SkillName{this, "SkillName", kOptional};
    Widget<TextBase> m_SkillIntro{this, "SkillIntro", kOptional};

    void HideTips();

    std::optional<SkillInfo> m_Skill;
    bool m_ShowsTips = false;
};

}  // namespace CUI::View
