// The player's mail.
#pragma once

#include "net/base_model.h"

class MailModel final : public BaseModel {};
