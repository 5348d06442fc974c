#pragma once

#include "engine/base/callback.h"
#include "engine/base/value.h"

// The two common kinds of callback: without an argument, and with one of any type.
struct DelegateEnums {
    using NoneParam = eng::Callback<>;
    using DataParam = eng::Callback<const eng::Value&>;
};
