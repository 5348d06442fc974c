/*
 * Creates the board figure under a parent node and ties its animation to its visibility: Show
 * activates the node before playing, Hide stops before deactivating, and Pause leaves the figure
 * in view.
 */
#include "game/stages/tower/play_climb_walk.h"

#include "ui/framework/ui_tool.h"

ENG_CLASS(PlayClimbWalk, eng::Component)

namespace CUI::View {

PlayClimbWalk* PlayClimbWalk::Init(Node* parent) {
    Node* figure = UiTool::InstantiateObject("PlayClimbWalk");
    UiTool::SetParent(parent, figure, true);
    return figure->Get<PlayClimbWalk>();
}

void PlayClimbWalk::Show() {
    node->SetActive(true);
    m_Anim->Play();
}

void PlayClimbWalk::Pause() {
    m_Anim->Stop();
}

void PlayClimbWalk::Hide() {
    Pause();
    node->SetActive(false);
}

}  // namespace CUI::View
