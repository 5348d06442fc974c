// The phone with its chats and feed.
#pragma once

#include "net/base_model.h"

class MyPhoneModel final : public BaseModel {};
