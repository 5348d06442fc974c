// The chat channels.
#pragma once

#include "net/base_model.h"

class ChatModel final : public BaseModel {};
