/*
 * Watches the touches each frame and asks for a click effect when the first finger comes down.
 */
#include "ui/effects/ui_click_effect.h"

#include "engine/gfx/camera.h"
#include "engine/input/input.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_nodes_manager.h"

void UIClickEffect::OnFrame() {
    const auto touches = eng::Input::Touches();
    // Further fingers start nothing until all have been lifted and one touches again.
    const bool isNew = !touches.empty() && !m_IsTouched;
    m_IsTouched = !touches.empty();
    if (!isNew) return;
    const eng::Vec3 place(touches.front().position);
    UIEffectManager::Instance().PlayUIClickEffect(UINodesManager::UICamera()->ScreenToWorld(place));
}
