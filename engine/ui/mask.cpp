/*
 * Registers the two mask components; showGraphic is the one field listed.
 */
#include "engine/ui/mask.h"

ENG_CLASS(eng::RectMask, eng::Component)
ENG_CLASS(eng::Mask, eng::RectMask, FIELD(showGraphic))
