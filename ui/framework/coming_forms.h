// Forms that are still to be made: opening one says so in a toast. A name lapses by itself once its template exists,
// so nobody needs to edit the list.
#pragma once

#include <string_view>

bool IsComingForm(std::string_view name);
