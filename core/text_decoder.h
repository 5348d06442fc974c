// Fills labels in texts.
#pragma once

#include <string>

#include "core/singleton_class.h"

enum class LabelType { Nickname, Item };

class TextDecoder final : public SingletonClass<TextDecoder> {
public:
    // For items "%Rose%" becomes "RoseName"; all other texts stay.
    std::string Analyze(const std::string& text, LabelType labelType) const;
};
