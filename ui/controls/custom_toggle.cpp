#include "ui/controls/custom_toggle.h"

ENG_CLASS(CustomToggle, eng::Selectable, FIELD(graphic), FIELD(Label), FIELD(IsHideTargetGraphic))
