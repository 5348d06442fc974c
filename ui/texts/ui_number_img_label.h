#pragma once

#include "engine/text/text.h"

// Shows a number, 0 or more, in digit pictures on the text of its node.
class UI_NumberImgLabel final : public eng::Component {
public:
    int32_t defaultNumber = 5;

    int Value() const { return m_Number; }
    void SetValue(int value);

private:
    void OnCreate() override { SetValue(defaultNumber); }

    int m_Number = 0;
};
