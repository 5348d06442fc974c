// The base of everything that is loaded by path: textures, atlases, templates, clips, texts. Shared by count.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace eng {

class Asset : public std::enable_shared_from_this<Asset> {
public:
    Asset();
    virtual ~Asset() = default;
    Asset(const Asset&) = delete;
    Asset& operator=(const Asset&) = delete;

    std::string name;
    uint32_t Number() const { return m_Number; }  // its own, never used twice

    // None when it is of another kind.
    template <class T>
    std::shared_ptr<T> As() {
        return std::dynamic_pointer_cast<T>(weak_from_this().lock());
    }

    // True while a part of it is used elsewhere, such as a sprite of an atlas: then it stays loaded with it.
    virtual bool PartsInUse() const { return false; }

private:
    uint32_t m_Number;
};

// Text and bytes of a file that is of no other kind.
class TextAsset final : public Asset {
public:
    std::string text;
};

}  // namespace eng
