// What code raises when a failure ends its action.
#pragma once

#include <stdexcept>

namespace eng {

class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

}  // namespace eng
