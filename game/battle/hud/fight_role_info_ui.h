// A corner of the battle's screen: the boss of a stage, or one of two players.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/battle/fight_records.h"

class FightRoleInfoUI final : public eng::Component {
public:
    void UpdateRoleInfo(const RoleShowMessage& curRole);
    void UpdateRoleInfo(const std::string& name, int level, int sex);

private:
    eng::Widget<eng::Text> m_NameTxt{this, "nameTxt"};
    eng::Widget<eng::Text> m_LevelTxt{this, "levelTxt"};
    eng::Widget<eng::Image> m_IconImg{this, "iconImg"};

    // Only the boss has these.
    eng::Widget<eng::Text> m_BloodTxt{this, "bloodTxt", eng::kOptional};
    eng::Widget<eng::Image> m_BloodImg{this, "bloodImg", eng::kOptional};
    eng::Widget<eng::Image> m_SkillIconU{this, "skillIconU", eng::kOptional};
    eng::Widget<eng::Image> m_SkillIconP{this, "skillIconP", eng::kOptional};
    eng::Widget<eng::Text> m_SkillStarTxt{this, "skillStarTxt", eng::kOptional};

    void ShowSkills(const Velmark::Core::Model::MonsterFacadeCfg& monster);
};
