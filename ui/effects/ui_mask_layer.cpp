/*
 * Sets the size of its node once, at creation, and doesn't follow later changes of the screen.
 */
#include "ui/effects/ui_mask_layer.h"

#include "core/core_plugins.h"
#include "ui/framework/ui_utils.h"

ENG_CLASS(UIMaskLayer, eng::Component, FIELD(bSameRatio), FIELD(bUseScreenSize), FIELD(isHd))

void UIMaskLayer::OnCreate() {
    if (!node->HasRect()) return;
    UIUtils::Size size = bSameRatio ? UIUtils::GetScaleScreenSize(isHd) : UIUtils::GetRealScreenSize();
    const CorePlugins& core = CorePlugins::Instance();
    // Counts only while bSameRatio is off; isHd matters only while it is on.
    if (!bSameRatio && bUseScreenSize) size = {core.defaultWidth, core.defaultHeight};
    node->SetSize({static_cast<float>(size.width), static_cast<float>(size.height)});
}
