/*
 * Finds the parts of a skeleton by name and the pictures of a skin by slot number and attachment
 * name. The searches run through the lists from the front, and the places they return are the
 * numbers by which bones, slots and tracks refer to each other.
 */
#include "engine/figures/skeleton_data.h"

#include <algorithm>

namespace eng {
namespace {

template <class T>
int IndexOf(const std::vector<T>& list, std::string_view name) {
    const auto found = std::find_if(list.begin(), list.end(), [name](const T& entry) { return entry.name == name; });
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

}  // namespace

FigurePictureRef Skin::Get(int slot, std::string_view attachment) const {
    const auto found = m_Pictures.find({slot, std::string(attachment)});
    return found == m_Pictures.end() ? nullptr : found->second;
}

void Skin::Add(int slot, std::string attachment, FigurePictureRef picture) {
    // Replaces a picture already there, which lets a later skin line override an earlier one.
    m_Pictures[{slot, std::move(attachment)}] = std::move(picture);
}

void Skin::Remove(int slot, std::string_view attachment) {
    m_Pictures.erase({slot, std::string(attachment)});
}

int SkeletonData::FindBone(std::string_view bone) const {
    return IndexOf(bones, bone);
}

int SkeletonData::FindSlot(std::string_view slot) const {
    return IndexOf(slots, slot);
}

std::shared_ptr<Skin> SkeletonData::FindSkin(std::string_view skin) const {
    const auto found = std::find_if(skins.begin(), skins.end(), [skin](const auto& one) { return one->name == skin; });
    return found == skins.end() ? nullptr : *found;
}

const SkeletonAnimation* SkeletonData::FindAnimation(std::string_view animation) const {
    const int index = IndexOf(animations, animation);
    // Points into the vector, so adding or erasing animations makes it invalid.
    return index < 0 ? nullptr : &animations[static_cast<size_t>(index)];
}

}  // namespace eng
