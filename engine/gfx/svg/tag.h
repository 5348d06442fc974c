// The tags of an XML text, in their order. Texts between them are left out.
#pragma once

#include <string_view>
#include <utility>
#include <vector>

namespace eng::svg {

struct Tag {
    std::string_view name;
    std::vector<std::pair<std::string_view, std::string_view>> values;
    bool closing = false;  // </g>
    bool empty = false;    // <g/>

    std::string_view Get(std::string_view key) const {
        for (const auto& [name, value] : values) {
            if (name == key) return value;
        }
        return {};
    }
    bool Has(std::string_view key) const { return !Get(key).empty(); }
};

// They point into the text.
std::vector<Tag> ReadTags(std::string_view text);

}  // namespace eng::svg
