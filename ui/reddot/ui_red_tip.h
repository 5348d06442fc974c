#pragma once

#include "engine/scene/component.h"

// The red dot on its node "Redpoint".
class UI_RedTip : public eng::Component {};
