#include "ui/controls/custom_toggle_group.h"

ENG_CLASS(CustomToggleGroup, eng::Component, FIELD(LabelSelectColor), FIELD(LabelNormalColor),
          FIELD(E_OnNotifyToggleOn))
