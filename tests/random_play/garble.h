// Makes of a sound message one that a faulty server might send.
#pragma once

#include <string>

namespace eng {
class Random;
}
namespace google::protobuf {
class Message;
}

// One change at any depth: a record left out, a list emptied or doubled, a text emptied or too long, a number that is
// 0, negative, huge or an id that no table has. Answers what it was; empty for a message without fields.
std::string Garble(google::protobuf::Message& message, eng::Random& random);
