// The phone with its chats and feed.
#pragma once

#include "net/base_model.h"
#include "ui/framework/names.h"

namespace CUI::View {
class SubBaseForms;
}

class MyPhoneModel final : public BaseModel {
public:
    // Argument: the topic's id.
    static constexpr const char* E_OnNewTopic = "E_OnNewTopic";
    static constexpr const char* E_OnTopicFinished = "E_OnTopicFinished";

    // Plays the chats that wait on the main screen. Whether the phone is to open instead, since there are none.
    static bool IsPhoneOpen(SubBaseForms*) { return true; }
};
