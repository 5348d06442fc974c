// The tutorial.
#pragma once

#include "net/base_model.h"

class NewGuideLinesModel final : public BaseModel {};
