// The player's fans.
#pragma once

#include "net/base_model.h"

namespace Velmark {
class PlayerFansInfo;
}

class FansManagerModel final : public BaseModel {
public:
    const Velmark::PlayerFansInfo* GetPlayerFansInfo() const { return nullptr; }  // none until the server has sent it
};
