// Figures of parts on bones. From *.skel files:
//
//     skeleton singer                       // with `canvas` after the name it is a graphic of a canvas
//       bone root
//         bone body (0,60)                  // away from the bone above; `turn=` and `scale=` if wanted
//           bone head (0,90)
//       slot body bone=body pic=60x90 #E0A0C0 round=12
//       slot head bone=head sprite=roles_Atlas/singer_head
//       skin red body=60x90 #FF4060 round=12
//       skin happy head=roles_Atlas/singer_head_joy head/wink=roles_Atlas/singer_head_wink
//       anim idle 1.2
//         body.y 0:0 0.6:4 1.2:0            // x, y, turn and scale, away from the rest pose
//         at 0.4 hit
//
// `skeleton duo like=Figures/singer` begins with all that the other one has; further lines add to it or replace it.
//
// Slots are drawn in their order, each picture with its middle on the bone. A slot's first picture bears the slot's
// name; `head/wink` is a further one for it.
#pragma once

#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/curve.h"
#include "engine/figures/figure_picture.h"

namespace eng {

// The pictures of some slots. Those of a skin are shared by all figures of the same data.
class Skin {
public:
    explicit Skin(std::string name) : name(std::move(name)) {}

    const std::string name;

    FigurePictureRef Get(int slot, std::string_view attachment) const;  // none when it has none
    void Add(int slot, std::string attachment, FigurePictureRef picture);
    void Remove(int slot, std::string_view attachment);

private:
    std::map<std::pair<int, std::string>, FigurePictureRef> m_Pictures;
};

struct Bone {
    std::string name;
    int parent = -1;  // always before its children
    Vec2 place;
    float turn = 0;
    Vec2 scale{1, 1};
};

struct Slot {
    std::string name;
    int bone = 0;
    std::string attachment;  // the one that it shows at first
};

struct SkeletonAnimation {
    enum class Value { X, Y, Turn, Scale };
    struct Track {
        int bone;
        Value value;
        Curve curve;
    };
    struct Event {
        float time;
        std::string name;
    };
    std::string name;
    float length = 0;
    std::vector<Track> tracks;
    std::vector<Event> events;  // by time
};

class SkeletonData final : public Asset {
public:
    bool onCanvas = false;
    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::vector<std::shared_ptr<Skin>> skins;  // the first one is "default", which fills the gaps of the others
    std::vector<SkeletonAnimation> animations;

    int FindBone(std::string_view bone) const;  // -1 when there is none
    int FindSlot(std::string_view slot) const;
    std::shared_ptr<Skin> FindSkin(std::string_view skin) const;
    const SkeletonAnimation* FindAnimation(std::string_view animation) const;
};

// Raises TextError.
std::shared_ptr<SkeletonData> ReadSkeleton(std::span<const TextLine> lines);

}  // namespace eng
