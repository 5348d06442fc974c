// Forms that are still to be made: opening one says so in a toast. Whoever makes a template for one strikes it off the
// list.
#pragma once

#include <string_view>

bool IsComingForm(std::string_view name);
