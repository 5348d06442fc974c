/*
 * Slides the portrait of the acting side through its stations and starts the skill on the way. The
 * slider passes the middle and fade stations, the skill begins, and only then does the slider
 * leave, so the last slide overlaps the skill. Afterwards the node is switched off and the slider
 * put back for the next use.
 */
#include "game/battle/camera/change_show.h"

#include "engine/anim/tween.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/scene/entity.h"
#include "game/battle/scene/fight_manager.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(ChangeShow, eng::Component)

void ChangeShow::DoChangeShow(const Velmark::Core::Model::SkillCfg& curSkill, const EntityPtr& entity,
                              bool isUltimateSkill, const eng::Callback<>& fightComplete) {
    constexpr float InTime = 0.3f, SlowTime = 0.5f, OutTime = 0.2f;
    const bool isLeft = entity->IsMyRole;
    eng::Node* slider = (isLeft ? BeginL : BeginR).Get();
    SetImage(curSkill.SkillChangeShowImage, isLeft);
    FightManager::Instance->IsShowFightMainUI(false);

    const auto slide = [slider](const eng::Widget<eng::Node>& station, float seconds) {
        return eng::MoveAnchored(slider, station->AnchoredPosition(), seconds).SetEase(eng::Ease::Linear);
    };
    // Runs after 0.3 + 0.5 = 0.8 seconds, so the fighter is looked up anew by id. If it has gone,
    // fightComplete is called directly, or whoever waits for the skill would wait for ever.
    // curSkill is held by reference and must outlive the slide.
    const auto startSkill = [&curSkill, id = entity->Id, isUltimateSkill, fightComplete] {
        FightRole* role = FightManager::Instance->GetFightRole(id);
        role ? role->StartFight(curSkill, isUltimateSkill, fightComplete) : fightComplete();
    };
    // BeginPos is read here, before the sequence moves the slider.
    const auto leave = [this, slider, BeginPos = slider->AnchoredPosition()] {
        node->SetActive(false);
        slider->SetAnchoredPosition(BeginPos);
    };
    eng::Sequence()
        .Append(slide(isLeft ? MiddelL : MiddelR, InTime))
        .Append(slide(isLeft ? FadeL : FadeR, SlowTime))
        .Call({FightManager::Instance->ActionOwner(), startSkill})
        .Append(slide(isLeft ? EndL : EndR, OutTime))
        .Call({this, leave});
}

// An empty name leaves the picture that is already there.
void ChangeShow::SetImage(const std::string& imageName, bool isMyRole) {
    if (!imageName.empty()) SpriteTool::SetChangeShowTexture(imageName, (isMyRole ? RoleL : RoleR).Get());
}
