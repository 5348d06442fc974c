/*
 * Has the base class fit the node first, then cuts its width to MaxWidth.
 */
#include "ui/texts/txt_content_limit.h"

ENG_CLASS(TxtContentLimit, eng::Fitter, FIELD(MaxWidth))

void TxtContentLimit::SetLayoutHorizontal() {
    Fitter::SetLayoutHorizontal();
    if (node->Width() > MaxWidth) node->SetWidth(MaxWidth);
}
