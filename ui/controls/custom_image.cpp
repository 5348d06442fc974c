/*
 * Passes its size on to a linked node, if there is one.
 */
#include "ui/controls/custom_image.h"

ENG_CLASS(CustomImage, eng::Image, FIELD(LinkRectTransform))

void CustomImage::OnRect() {
    Image::OnRect();
    if (LinkRectTransform) LinkRectTransform->SetSizeDelta(node->Size());
}
