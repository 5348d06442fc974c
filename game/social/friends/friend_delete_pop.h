// Asks whether a friend is to be deleted.
#pragma once

#include "ui/framework/base_pop.h"

namespace CUI::View {

class FriendDeletePop final : public BasePop {
public:
    void SetData(uint64_t playerId) { m_CurPlayerId = playerId; }

private:
    Widget<CustomButton> m_CancelBtn{this, "cancelBtn"};
    Widget<CustomButton> m_ConfirmBtn{this, "confirmBtn"};

    void InitUI() override;

    void OnClickCancelBtn() { OnClickCloseBtn(nullptr); }
    void OnClickConfirmBtn();

    uint64_t m_CurPlayerId = 0;
};

}  // namespace CUI::View
