// The greeting with which the player asks somebody to be friends.
#pragma once

#include "engine/ui/input_field.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class FriendApplyPop final : public BasePop {
public:
    static void OpenUI(uint64_t playerId);
    void SetData(uint64_t playerId) { m_CurPlayerId = playerId; }

private:
    Widget<InputField> m_Input{this, "inputField"};
    Widget<CustomButton> m_ConfirmBtn{this, "confirmBtn"};

    void InitUI() override;
    void OnDisplay() override;

    void OnClickConfirmBtn();

    uint64_t m_CurPlayerId = 0;
};

}  // namespace CUI::View
