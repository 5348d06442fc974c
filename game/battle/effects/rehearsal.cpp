/*
 * Draws figures, portraits, effects and backdrops of the coming battle ahead of time, then reports
 * that it is done. Begin hangs a Rehearsal below the stage, OnCreate hands over what is to be
 * drawn, and OnFrame waits for the rest. Figures load on their own time and are counted in
 * m_Missing. The stage and the fighters in fightModel must be there before Begin.
 */
#include "game/battle/effects/rehearsal.h"

#include "core/data_access.h"
#include "engine/assets/assets.h"
#include "engine/ui/draw_ahead.h"
#include "game/battle/camera/change_show.h"
#include "game/battle/effects/effect_manager.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/spine_loader.h"
#include "game/battle/scene/fight_init.h"
#include "game/battle/scene/fight_manager.h"
#include "res/path_manager.h"
#include "ui/controls/cover_picture.h"

ENG_CLASS(Rehearsal, eng::Component)

void Rehearsal::Begin(const eng::Callback<>& done) {
    // m_Done is set after Add, so OnCreate can't count on it; OnFrame is what calls it.
    eng::Node::Create("Rehearsal", FightInit::Instance->node)->Add<Rehearsal>()->m_Done = done;
}

// The fighters of later waves are drawn while they come on.
void Rehearsal::OnCreate() {
    constexpr bool kHiddenProps = true;
    constexpr float kPropZoom = 1.6f;  // serves from the whole stage to a close-up
    const FightInit& stage = *FightInit::Instance;
    for (const auto* side : {&DataAccess::fightModel->fightInfoMy, &DataAccess::fightModel->fightInfoEnermy}) {
        for (const FightInfo& info : *side) {
            // A monster's facade goes before a card; a fighter with neither is passed over.
            if (const auto* facade = info.monsterFacadeCfgInfo) {
                CallOn(facade->SpineName, facade->SpineScale);
            } else if (const auto* card = info.cardCfgInfo) {
                CallOn(card->SpineName, card->FightSpineScale);
            }
        }
    }
    DrawPortraits();
    eng::DrawAhead(stage.sceneLayer.Get());
    // Idle effects are inactive, hence the search among hidden ones too.
    for (const auto* prop : stage.effectManager->node->Below<eng::Renderer>(kHiddenProps))
        eng::DrawAhead(prop->node, kPropZoom);

    // Hidden canvases have no size yet; all backdrops fill the screen.
    const auto scenery = stage.sceneLayer->Below<eng::RawImage>();
    if (scenery.empty()) return;
    for (const auto* backdrop : stage.node->Below<CoverPicture>(kHiddenProps))
        eng::DrawAhead(backdrop->GetTexture(), scenery.front()->node);
}

// The scale comes in thousandths: 1500 draws the figure at 1.5 and again at 1.5 times
// kCloseUpZoom.
void Rehearsal::CallOn(const std::string& spineName, int thousandths) {
    const auto draw = [this, scale = static_cast<float>(thousandths) * 0.001f](eng::SkeletonRenderer* figure) {
        // Counted down before the check, because a figure that failed to load would otherwise keep
        // OnFrame waiting for ever.
        --m_Missing;
        if (!figure) return;
        figure->culled = true;
        eng::DrawAhead(figure->node, scale);
        eng::DrawAhead(figure->node, scale * SpineLoader::kCloseUpZoom);
    };
    ++m_Missing;
    SpineLoader::LoadFigure(PathManager::AB_Spine, spineName, node, {this, draw});
}

void Rehearsal::DrawPortraits() {
    eng::Node* banner = FightManager::Instance->MakeOnCanvas("SkillChangeShow");
    if (!banner) return;
    banner->SetActive(false);
    // The hidden banner isn't thrown away: the battle finds it in changeShow.
    const auto& show = FightManager::Instance->changeShow = banner->Get<ChangeShow>();
    for (const auto* skill : DataAccess::fightModel->GetBattleSkills()) {
        if (!skill->SkillChangeShowImage.empty())
            eng::DrawAhead(eng::Assets::Load<eng::Texture>("Textures/Transitions_" + skill->SkillChangeShowImage),
                           show->RoleL->node);
    }
}

void Rehearsal::OnFrame() {
    // Both are needed: the drawing queue can be empty while figures are still loading.
    if (m_Missing > 0 || eng::IsDrawingAhead()) return;
    eng::Destroy(node);
    m_Done();
}
