// The phone with its chats and feed.
#pragma once

#include "net/base_model.h"
#include "ui/framework/names.h"

namespace CUI::View {
class SubBaseForms;
}

class MyPhoneModel final : public BaseModel {
public:
    // Plays the chats that wait on the main screen. Whether the phone is to open instead, since there are none.
    static bool IsPhoneOpen(SubBaseForms*) { return true; }
};
