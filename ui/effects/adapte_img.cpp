/*
 * Sets the height of its own node from the target's height and position, once on creation and
 * again whenever the target reports a change of size.
 */
#include "ui/effects/adapte_img.h"

#include "ui/controls/dimension_changed.h"

ENG_CLASS(AdapteImg, eng::Component, FIELD(BtmOffset), FIELD(Target))

void AdapteImg::InitSize() {
    if (!Target) return;
    if (auto* text = Target->Get<IDimensionChanged>())
        text->OnDimensionChanged = eng::Bind<&AdapteImg::OnDimensionChanged>(this);
    OnDimensionChanged(Target.Get());
}

void AdapteImg::OnDimensionChanged(const eng::Node* rect) {
    // A target 100 high at y -30 with a BtmOffset of 20 gives 100 + 20 + 30 = 150.
    node->SetHeight(rect->Height() + BtmOffset - rect->AnchoredPosition().y);
}
