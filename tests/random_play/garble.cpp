/*
 * Changes one field, at whatever depth it lies, of a protobuf message in place through reflection,
 * without knowing the message's type. Garble collects the fields as spots, draws one and lets
 * Change alter it as its C++ type allows. The spots point into the message itself, so they serve
 * for that one change only, and each call collects them anew.
 */
#include "tests/random_play/garble.h"

#include <google/protobuf/message.h>

#include <limits>
#include <vector>

#include "engine/base/format.h"
#include "engine/base/random.h"

using google::protobuf::FieldDescriptor;
using google::protobuf::Message;
using google::protobuf::Reflection;

namespace {

struct Spot {
    Message* record;
    const FieldDescriptor* field;
};

// Without it the client doesn't know who plays and stays away from the server: all that follows would go untested.
bool IsVital(const FieldDescriptor* field) {
    return field->full_name() == "Velmark.NTF_PLAYER_ATTR.player_info";
}

// Of each list one record stands for all, or long lists would get nearly all changes.
void AddSpots(Message& record, eng::Random& random, std::vector<Spot>& spots) {
    const Reflection& access = *record.GetReflection();
    for (int i = 0; i < record.GetDescriptor()->field_count(); ++i) {
        const FieldDescriptor* field = record.GetDescriptor()->field(i);
        // The vital field can't be drawn itself, but if it holds a record, the search still goes
        // into it and its inner fields may be changed.
        if (!IsVital(field)) spots.push_back({&record, field});
        if (!field->message_type()) continue;
        if (!field->is_repeated()) {
            // MutableMessage creates a record that is absent. Without HasField the mere search
            // would change the message, and a type that contains itself would never come to an
            // end.
            if (access.HasField(record, field)) AddSpots(*access.MutableMessage(&record, field), random, spots);
        } else if (const int count = access.FieldSize(record, field)) {
            AddSpots(*access.MutableRepeatedMessage(&record, field, random.Range(0, count)), random, spots);
        }
    }
}

template <class T>
T OddNumber(eng::Random& random) {
    constexpr int kUnknownId = 987'654;
    // For unsigned types -1 wraps to the maximum and lowest is 0, so uint32_t has three different
    // numbers here. For float and double lowest is the most negative number, not the tiny positive
    // one that min gives.
    const T numbers[] = {0, static_cast<T>(-1), kUnknownId, std::numeric_limits<T>::max(),
                         std::numeric_limits<T>::lowest()};
    return numbers[random.Range(0, static_cast<int>(std::size(numbers)))];
}

// A list gets it as one more.
template <class T>
std::string Put(const Spot& spot, T value, void (Reflection::*set)(Message*, const FieldDescriptor*, T) const,
                void (Reflection::*add)(Message*, const FieldDescriptor*, T) const) {
    (spot.record->GetReflection()->*(spot.field->is_repeated() ? add : set))(spot.record, spot.field, value);
    return eng::Format("gets {}", value);
}

std::string Double(const Spot& spot) {
    const std::unique_ptr<Message> list(spot.record->New());
    const std::unique_ptr<Message> copy(spot.record->New());
    copy->CopyFrom(*spot.record);
    // The swap moves just this field into the empty list. Merging appends to lists, so 1, 2
    // becomes 1, 2, 1, 2 while the other fields stay as they are.
    spot.record->GetReflection()->SwapFields(list.get(), copy.get(), {spot.field});
    spot.record->MergeFrom(*list);
    return "is doubled";
}

std::string Change(const Spot& spot, eng::Random& random) {
    const Reflection& access = *spot.record->GetReflection();
    const int way = random.Range(0, 3);
    if (spot.field->is_repeated() && way == 1) return Double(spot);
    // Way 0 poses as a bool, which has no case, and so gets to ClearField below. Real bools and
    // enums end there too, unless way 1 has doubled their list.
    switch (way == 0 ? FieldDescriptor::CPPTYPE_BOOL : spot.field->cpp_type()) {
        case FieldDescriptor::CPPTYPE_INT32:
            return Put(spot, OddNumber<int32_t>(random), &Reflection::SetInt32, &Reflection::AddInt32);
        case FieldDescriptor::CPPTYPE_UINT32:
            return Put(spot, OddNumber<uint32_t>(random), &Reflection::SetUInt32, &Reflection::AddUInt32);
        case FieldDescriptor::CPPTYPE_INT64:
            return Put(spot, OddNumber<int64_t>(random), &Reflection::SetInt64, &Reflection::AddInt64);
        case FieldDescriptor::CPPTYPE_UINT64:
            return Put(spot, OddNumber<uint64_t>(random), &Reflection::SetUInt64, &Reflection::AddUInt64);
        case FieldDescriptor::CPPTYPE_FLOAT:
            return Put(spot, OddNumber<float>(random), &Reflection::SetFloat, &Reflection::AddFloat);
        case FieldDescriptor::CPPTYPE_DOUBLE:
            return Put(spot, OddNumber<double>(random), &Reflection::SetDouble, &Reflection::AddDouble);
        case FieldDescriptor::CPPTYPE_STRING:
            // Put's own answer would bring the whole text into the log, so it is dropped for a
            // short one.
            Put(spot, "{9}<size=" + std::string(300, '9'), &Reflection::SetString, &Reflection::AddString);
            return "gets a long text";
        case FieldDescriptor::CPPTYPE_MESSAGE:
            if (!spot.field->is_repeated()) break;
            access.AddMessage(spot.record, spot.field);
            return "gets an empty record";
        default:
            break;
    }
    access.ClearField(spot.record, spot.field);
    return "is left out";
}

}  // namespace

std::string Garble(Message& message, eng::Random& random) {
    std::vector<Spot> spots;
    AddSpots(message, random, spots);
    if (spots.empty()) return "";
    const Spot& spot = spots[static_cast<size_t>(random.Range(0, static_cast<int>(spots.size())))];
    return spot.field->full_name() + " " + Change(spot, random);
}
