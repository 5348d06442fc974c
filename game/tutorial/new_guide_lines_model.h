// The tutorial.
#pragma once

#include <string>

#include "net/base_model.h"
#include "ui/framework/names.h"

namespace CUI::UI {
class CustomButton;
}

class NewGuideLinesModel final : public BaseModel {
public:
    // An arrow with a hint beside a button, until that is tapped.
    void SetNewGuideWeakUICfg(const std::string&, CustomButton*, int, int) {}
};
