// What the two lists of the player's things have in common. They stand in the order of the backpack.
#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <vector>

namespace google::protobuf {
// Only declared, so that including this header doesn't pull in protobuf.
template <class T>
class RepeatedPtrField;
}

template <class T>
class OwnedItems {
public:
    using Ptr = std::shared_ptr<T>;

    // This is the list itself, which Sort and Release change under whoever keeps the reference.
    // The filtered overload returns a separate vector that shares the items.
    const std::vector<Ptr>& GetItems() const { return m_Items; }
    std::vector<Ptr> GetItems(const std::function<bool(const T&)>& filter) const {
        std::vector<Ptr> matching;
        std::ranges::copy_if(m_Items, std::back_inserter(matching), [&](const Ptr& item) { return filter(*item); });
        return matching;
    }

    void Release() {
        // Items are released one by one before the list lets go, as pointers held elsewhere can
        // outlive clear().
        for (const Ptr& item : m_Items)
            item->Release();
        m_Items.clear();
    }

protected:
    Ptr Find(const std::function<bool(const T&)>& test) const {
        const auto found = std::ranges::find_if(m_Items, [&](const Ptr& item) { return test(*item); });
        return found == m_Items.end() ? nullptr : *found;
    }
    // Stable, so items that compare as equal keep their order.
    void Sort() {
        std::ranges::stable_sort(m_Items, [](const Ptr& a, const Ptr& b) { return a->CompareTo(*b) < 0; });
    }

    std::vector<Ptr> m_Items;
};
