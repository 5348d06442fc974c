// Idle earnings, main-line tasks and the stories seen.
#pragma once

#include "net/base_model.h"

class OnHookModel final : public BaseModel {};
