// The base of everything that is loaded by path: textures, atlases, templates, clips, texts. Shared by count.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace eng {

class Asset {
public:
    Asset();
    virtual ~Asset() = default;
    Asset(const Asset&) = delete;
    Asset& operator=(const Asset&) = delete;

    std::string name;
    uint32_t Number() const { return m_Number; }  // its own, never used twice

private:
    uint32_t m_Number;
};

}  // namespace eng
