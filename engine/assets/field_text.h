// Registered fields in text files: numbers, texts, colours, enumerations by names, assets by path, lists.
#pragma once

#include <string>
#include <vector>

#include "engine/base/text_value.h"
#include "engine/scene/field_type.h"

namespace eng {

// Writes the value into a field of that type, or raises what was expected. Pictures and other assets that nobody has
// leave it empty and are added to the list. References and events need a tree: see Template.
void ReadField(const FieldType& type, void* field, const TextValue& value, std::vector<std::string>& missing);

}  // namespace eng
