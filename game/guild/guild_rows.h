// What the rows of the guild's lists have in common.
#pragma once

#include <string>

#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/framework/names.h"

namespace CUI::View {

// A medal for the first three places, a number for the others, and the given text for none.
void ShowGuildPlace(int place, Image& medal, TextBase& number, const std::string& unplaced = "");

void ShowGuildGrade(int grade, Image& label, TextBase& name);

// Every second row is lighter.
void StripeGuildRow(const Node& row, Image& background);

}  // namespace CUI::View
