#include "ui/reddot/ui_red_tip.h"

ENG_CLASS(UI_RedTip, eng::Component)
