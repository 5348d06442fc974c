/*
 * Types a dialogue line by line and then lets the waiting fight go on. FightTalk owns the
 * sequence: a line is typed, a pause follows, and the pause calls for the next line until none is
 * left or the player skips. The two derived pops supply the lines, decide who is shown and record
 * the end in the fight model.
 */
#include "game/battle/forms/fight_talk.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/loop/calls.h"
#include "game/battle/fight_model.h"
#include "game/battle/scene/card_world.h"
#include "game/battle/scene/fight_manager.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(FightPlotPop, eng::Component)
ENG_CLASS(FightShowPlotPop, eng::Component)

void FightTalk::OnEnable() {
    // Without a fight there is nothing to resume, so neither the lines nor Finish run.
    if (!FightManager::Instance) return;
    m_CurDialog.BindTxt(m_DialogTxt.Get());
    m_DialogsCfgList = Lines();
    m_Index = 0;
    // Only logged: PlayNextLine then goes straight to Finish, and the fight isn't left waiting.
    if (m_DialogsCfgList.empty()) Log::Error("no this stageDialogueCfg");
    PlayNextLine();
}

void FightTalk::PlayNextLine() {
    constexpr float kPauseSeconds = 1.5f;
    // Loops only over lines whose speaker can't be shown; otherwise one call plays one line. A
    // skip is noticed here, between lines.
    while (m_Index < m_DialogsCfgList.size() && !DataAccess::fightModel->isSkip) {
        const Line& line = *m_DialogsCfgList[m_Index++];
        if (!ShowSpeaker(line)) continue;
        const auto pause = [this] { eng::After(kPauseSeconds, eng::Bind<&FightTalk::PlayNextLine>(this)); };
        return m_CurDialog.Play(line.Content, {this, pause});
    }
    Finish();
}

void FightTalk::Finish() {
    node->SetActive(false);
    // Marked before the fight resumes, so the flag is already set when the action goes on.
    MarkEnded();
    if (FightManager::Instance) FightManager::Instance->ResumeAction();
}

std::vector<const FightTalk::Line*> FightPlotPop::Lines() const {
    return DataAccess::fightModel->stageDialogueCfgList;
}

bool FightPlotPop::ShowSpeaker(const Line& line) {
    const EntityPtr entity = CardWorld::Instance->GetEntityByCardId(line.Speaker);
    if (!entity) {
        Log::Error("no this role: {0}", line.Speaker);
        return false;
    }
    // One portrait at a time: left for the player's side, right for the other. The monster's
    // picture takes precedence over the card's.
    m_RoleImageL->node->SetActive(entity->IsMyRole);
    m_RoleImageR->node->SetActive(!entity->IsMyRole);
    SpriteTool::SetRoleTexture(
        entity->MonsterFacadeInfo ? entity->MonsterFacadeInfo->DialogueImg : entity->CardInfo->DialogueImg,
        entity->IsMyRole ? m_RoleImageL.Get() : m_RoleImageR.Get());
    m_RolenameTxt->SetText(entity->Name);
    return true;
}

void FightPlotPop::MarkEnded() {
    DataAccess::fightModel->IsDialogueEnd = true;
}

std::vector<const FightTalk::Line*> FightShowPlotPop::Lines() const {
    constexpr int kBeforeFirstExhibition = 9000000;  // of DialogueID
    std::vector<const Line*> lines;
    // For exhibition 3 this collects the rows with DialogueID 9000003, in the order of the config.
    for (const Line& line : Velmark::Core::XProto::ConfigService::Instance().StageDialogueCfgList) {
        if (line.DialogueID == kBeforeFirstExhibition + DataAccess::fightModel->fightShowIndex) lines.push_back(&line);
    }
    return lines;
}

void FightShowPlotPop::MarkEnded() {
    // Set before the event, so listeners already see it.
    DataAccess::fightModel->IsFightshowDialogueEnd = true;
    EventManager::Send(EventConstants::FightShowPlotEnd);
}
