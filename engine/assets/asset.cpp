/*
 * Numbers assets from 1, atomically, since loader threads make them too.
 */
#include "engine/assets/asset.h"

#include <atomic>

namespace eng {

Asset::Asset() {
    static std::atomic<uint32_t> s_Last = 0;
    m_Number = ++s_Last;
}

}  // namespace eng
