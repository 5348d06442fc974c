// Writes what the code needs of the schemas without their large headers:
//   write_names <descriptor set> <folder>
// enums.h has the enumerations with the names that the code uses, messages_fwd.h declares all message classes.
#include <google/protobuf/descriptor.pb.h>

#include <cctype>
#include <fstream>
#include <iostream>
#include <string>

using google::protobuf::EnumDescriptorProto;
using google::protobuf::FileDescriptorSet;

static bool IsSameLetter(char a, char b) {
    return std::tolower(static_cast<unsigned char>(a)) == std::tolower(static_cast<unsigned char>(b));
}

// THING_TYPE_ITEM of ThingType becomes ITEM; CY_DIAMOND of CurrencyID stays.
static std::string WithoutPrefix(const std::string& value, const std::string& enumeration) {
    size_t at = 0;
    for (const char letter : enumeration) {
        at = value.find_first_not_of('_', at);
        if (at == std::string::npos || !IsSameLetter(value[at], letter)) return value;
        ++at;
    }
    at = value.find_first_not_of('_', at);
    // A value that consists of the prefix alone keeps its full name, since nothing would be left
    // to name it.
    return at == std::string::npos ? value : value.substr(at);
}

// SYN_i_FIGHT_POWER becomes SynIFightPower, FSHOW_PART_KN_BATTLE1 becomes FshowPartKnBattle1.
static std::string InPascalCase(const std::string& name) {
    std::string result;
    char previous = '_';
    for (const char letter : name) {
        if (std::isalnum(static_cast<unsigned char>(letter))) {
            // Looks at the previous character of the input, not of the result. After an underscore
            // or a digit a letter is raised, after a capital it is lowered, after a small letter
            // it stays: HP2MAX becomes Hp2Max, and fooBar becomes FooBar.
            const bool within = std::isalpha(static_cast<unsigned char>(previous));
            const bool lower = within && std::isupper(static_cast<unsigned char>(previous));
            result += static_cast<char>(!within ? std::toupper(letter) : lower ? std::tolower(letter) : letter);
        }
        previous = letter;
    }
    return result;
}

static void WriteEnumeration(std::ostream& out, const EnumDescriptorProto& enumeration) {
    const std::string& name = enumeration.name();
    out << "\nenum class " << name << " : std::int32_t {\n";
    for (const auto& value : enumeration.value())
        out << "    " << InPascalCase(WithoutPrefix(value.name(), name)) << " = " << value.number() << ",\n";
    // An enum class doesn't convert to the number in a message field, so each one gets its own
    // comparison. C++20 also accepts the operands the other way round.
    out << "};\n"
        << "constexpr bool operator==(::" << name << " value, std::int32_t field) {\n"
        << "    return static_cast<std::int32_t>(value) == field;\n"
        << "}\n";
}

int main(int count, char** arguments) {
    FileDescriptorSet schemas;
    std::ifstream in(count == 3 ? arguments[1] : "", std::ios::binary);
    // Comes before the outputs are opened, which empties them: a descriptor set that can't be read
    // leaves earlier headers as they were.
    if (!in || !schemas.ParseFromIstream(&in)) {
        std::cerr << "usage: write_names <descriptor set> <folder>\n";
        return 2;
    }
    const std::string folder = arguments[2];

    std::ofstream enums(folder + "/enums.h");
    enums << "// The enumerations of the protocol. Message fields carry their numbers, so the two compare.\n"
          << "#pragma once\n\n#include <cstdint>\n";
    std::ofstream messages(folder + "/messages_fwd.h");
    messages << "// For headers that only name message classes.\n#pragma once\n\nnamespace Velmark {\n";

    for (const auto& schema : schemas.file()) {
        // Only the top level of each schema is visited, so enumerations and messages nested in a
        // message aren't written.
        for (const auto& enumeration : schema.enum_type())
            WriteEnumeration(enums, enumeration);
        for (const auto& message : schema.message_type())
            messages << "class " << message.name() << ";\n";
    }
    messages << "}  // namespace Velmark\n";

    // A stream stays failed after an error, so this also catches a header that couldn't be opened
    // or an earlier write that went wrong.
    return enums.flush() && messages.flush() ? 0 : 1;
}
