// Who meets whom, before a battle.
#pragma once

#include <optional>

#include "ui/framework/base_pop.h"

namespace CUI::View {

class FightBeforePop final : public BasePop {
public:
    // Stage 0 is the next main stage.
    void SetPanelInfo(int /*stageId*/, int /*dropId*/, const Callback<>& /*fightHandler*/ = {},
                      const std::optional<std::vector<int>>& /*dropIdList*/ = {}) {}
    void SetExpInstance(int /*stageId*/, const std::vector<int>& /*dropIdList*/, const Callback<>& /*fightHandler*/,
                        int /*hardLevel*/, int /*current*/, int /*all*/) {}
};

}  // namespace CUI::View
