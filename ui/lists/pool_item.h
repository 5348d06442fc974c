#pragma once

#include "ui/framework/names.h"

namespace CUI::UI {

// An item of a list, which gets its datum whenever it is shown for another one.
template <class T>
struct IPoolItem {
    virtual void BindData(const T& data) = 0;

protected:
    ~IPoolItem() = default;
};

}  // namespace CUI::UI
