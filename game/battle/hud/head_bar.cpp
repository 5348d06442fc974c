#include "game/battle/hud/head_bar.h"

ENG_CLASS(HeadBar, eng::Component)
