// Founds a guild, for diamonds.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"
#include "ui/widgets/money_consume.h"

namespace CUI::View {

// PickBadge gets its result through SetBadge, while Found reads the two inputs only when the
// player confirms.
class GuildBuildUI final : public BasePop {
    Widget<InputField> m_NameInput{this, "NameInput"};
    Widget<InputField> m_SloganInput{this, "SloganInput"};
    Widget<CustomButton> m_BadgeEdit{this, "BadgeEdit"};
    Widget<Image> m_BadgeIcon{this, "BadgeIcon"};
    Widget<MoneyConsume> m_MoneyConsume{this, "MoneyConsume"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;

    void PickBadge();
    void SetBadge(int id);
    void Found();

    // Sent as it is if no other badge is picked, so 1 has to be a real badge.
    int m_BadgeId = 1;
    // The price in the founding currency, read from the model in InitUI.
    int m_money = 0;
};

}  // namespace CUI::View
