// The one list of the messages that travel, in the order of their ids.
#pragma once

#include <vector>

namespace google::protobuf {
class Message;
}

struct MessageId {
    int id;                                    // 0: none
    const google::protobuf::Message* message;  // an empty one
};

const std::vector<MessageId>& MessageIds();
