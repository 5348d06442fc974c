/*
 * Turns the text of a .skel file into SkeletonData and offers it both as data and as a template.
 * ReadSkeleton handles the top line, including what `like=` takes from another skeleton, and then
 * gives the lines below to SkeletonReader one by one. Names become list places at once, so a bone
 * must stand before the slots and tracks that use it, and a slot before its skins.
 */
#include "engine/assets/asset_store.h"
#include "engine/assets/assets.h"
#include "engine/base/format.h"
#include "engine/figures/figure_picture.h"
#include "engine/figures/skeleton.h"

namespace eng {
namespace {

using Value = SkeletonAnimation::Value;

class SkeletonReader {
public:
    explicit SkeletonReader(SkeletonData& data) : m_Data(data) {
        // The default skin must be the first, as other code reads it as skins[0]. After `like=`
        // the list already begins with the other skeleton's default.
        if (data.skins.empty()) data.skins.push_back(std::make_shared<Skin>("default"));
    }

    void Read(const TextLine& line) {
        if (line.word == "bone") return ReadBone(line, -1);
        if (line.word == "slot") return ReadSlot(line);
        if (line.word == "skin") return ReadSkin(line);
        if (line.word == "anim") return ReadAnimation(line);
        line.Fail(Format("expected bone, slot, skin or anim, found {}", line.word));
    }

private:
    void ReadBone(const TextLine& line, int parent);
    void ReadSlot(const TextLine& line);
    void ReadSkin(const TextLine& line);
    void ReadAnimation(const TextLine& line);
    SkeletonAnimation::Track ReadTrack(const TextLine& line);

    int FindBone(const TextLine& line, const std::string& name) {
        const int bone = m_Data.FindBone(name);
        if (bone < 0) line.Fail(Format("expected a bone of this file, found {}", name));
        return bone;
    }

    SkeletonData& m_Data;
    // Counts what `like=` brought, so the reader must be made after TakeOver. It is also
    // initialized from m_Data, which has to stay declared above it.
    size_t m_Inherited = m_Data.animations.size();  // the first ones may be replaced
};

void SkeletonReader::ReadBone(const TextLine& line, int parent) {
    // Lines below a bone come here directly, without the choice made in Read.
    if (line.word != "bone") line.Fail(Format("expected bone, found {}", line.word));
    Bone bone{line.Name(), parent};
    // Bones taken over through `like=` count as well: a file can add to them but not define them
    // again.
    if (m_Data.FindBone(bone.name) >= 0) line.Fail(Format("a second bone {}", bone.name));
    for (const TextPart& part : line.PartsAfterName()) {
        if (part.key == "turn") {
            bone.turn = part.value.AsNumber();
        } else if (part.key == "scale") {
            bone.scale = ReadAnimatedValue(part.value);
        } else if (part.key.empty()) {
            bone.place = part.value.AsVec2();
        } else {
            part.Fail("a place, turn= or scale=");
        }
    }
    // The bone's place once it is pushed. Its children get it as their parent, which is what keeps
    // parents ahead of children in the list.
    const int index = static_cast<int>(m_Data.bones.size());
    m_Data.bones.push_back(std::move(bone));
    for (const TextLine& below : line.lines)
        ReadBone(below, index);
}

void SkeletonReader::ReadSlot(const TextLine& line) {
    line.RefuseLines();
    // The first picture bears the slot's own name, so the attachment starts out as that name.
    Slot slot{line.Name(), 0, line.Name()};
    if (m_Data.FindSlot(slot.name) >= 0) line.Fail(Format("a second slot {}", slot.name));
    const int index = static_cast<int>(m_Data.slots.size());
    bool hasBone = false;
    const auto parts = line.PartsAfterName();
    for (size_t i = 0; i < parts.size(); ++i) {
        if (parts[i].key == "bone") {
            slot.bone = FindBone(line, parts[i].value.AsText());
            hasBone = true;
        } else if (parts[i].key == "pic" || parts[i].key == "sprite") {
            size_t used = 0;
            m_Data.skins[0]->Add(index, slot.name, ReadFigurePicture(parts.subspan(i), used));
            // A picture may span several parts. In `bone=body pic=60x90 #FF4060 round=12` it
            // starts at 1; if it uses three parts, i becomes 3 and the loop's own step leads past
            // the end.
            i += used - 1;
        } else {
            parts[i].Fail("bone=, pic= or sprite=");
        }
    }
    if (!hasBone) line.Fail("expected bone=");
    m_Data.slots.push_back(std::move(slot));
}

// `red body=60x90 #FF4060 head/wink=roles_Atlas/wink`
void SkeletonReader::ReadSkin(const TextLine& line) {
    line.RefuseLines();
    // A skin that exists, be it inherited or `default`, gets further pictures instead of a second
    // entry.
    auto skin = m_Data.FindSkin(line.Name());
    if (!skin) {
        skin = std::make_shared<Skin>(line.Name());
        m_Data.skins.push_back(skin);
    }
    const auto parts = line.PartsAfterName();
    for (size_t i = 0, used = 0; i < parts.size(); i += used) {
        const std::string& key = parts[i].key;
        const size_t slash = key.find('/');
        // Without a slash, substr takes the whole key. So `body` means picture `body` of slot
        // `body`, while `head/wink` means picture `wink` of slot `head`.
        const int slot = m_Data.FindSlot(key.substr(0, slash));
        if (slot < 0) parts[i].Fail("a slot of this file and its picture");
        const std::string name = slash == std::string::npos ? key : key.substr(slash + 1);
        skin->Add(slot, name, ReadFigurePicture(parts.subspan(i), used));
    }
}

void SkeletonReader::ReadAnimation(const TextLine& line) {
    SkeletonAnimation animation{line.Name(), line.At(1, "a length in seconds").AsNumber()};
    if (const SkeletonAnimation* old = m_Data.FindAnimation(animation.name)) {
        const auto place = old - m_Data.animations.data();
        // Inherited animations stand first, and each may be replaced once. With idle and walk
        // inherited, `anim idle` erases place 0, m_Inherited drops to 1 and the new idle lands at
        // place 1; another `anim idle` finds it there and fails.
        if (static_cast<size_t>(place) >= m_Inherited) line.Fail(Format("a second animation {}", animation.name));
        m_Data.animations.erase(m_Data.animations.begin() + place);
        --m_Inherited;
    }
    if (animation.length <= 0) line.parts[1].Fail("a length above 0");
    if (line.parts.size() > 2) line.parts[2].Fail("the end of the line");
    for (const TextLine& below : line.lines) {
        if (below.word != "at") {
            animation.tracks.push_back(ReadTrack(below));
            continue;
        }
        const float time = below.At(0, "a time").AsNumber();
        // An event beyond the end moves to the end, since a pass doesn't run events later than its
        // length.
        animation.events.push_back({std::clamp(time, 0.f, animation.length), below.At(1, "a name").AsText()});
        below.EndAfter(2);
    }
    // Events at the same time keep the order of their lines, which is also the order in which they
    // are called.
    std::stable_sort(animation.events.begin(), animation.events.end(),
                     [](const auto& a, const auto& b) { return a.time < b.time; });
    m_Data.animations.push_back(std::move(animation));
}

SkeletonAnimation::Track SkeletonReader::ReadTrack(const TextLine& line) {
    line.RefuseLines();
    static constexpr std::string_view kValues[] = {"x", "y", "turn", "scale"};
    // Splits at the last dot, so the bone's own name may contain dots: `arm.left.turn` turns the
    // bone `arm.left`.
    const size_t dot = line.word.rfind('.');
    const auto value = std::find(std::begin(kValues), std::end(kValues),
                                 dot == std::string::npos ? "" : std::string_view(line.word).substr(dot + 1));
    if (value == std::end(kValues))
        line.Fail(Format("expected at, or x, y, turn or scale of a bone, found {}", line.word));
    // The cast needs kValues in the same order as the enum Value.
    SkeletonAnimation::Track track{FindBone(line, line.word.substr(0, dot)), static_cast<Value>(value - kValues),
                                   ReadCurve(line.parts)};
    if (track.curve.keys.empty()) line.Fail("expected frames such as 0:0 0.4:1");
    return track;
}

std::shared_ptr<SkeletonData> ReadFile(const AssetFile& file) {
    return ReadSkeleton(ParseText(file.name, file.Bytes()));
}

void TakeOver(SkeletonData& data, const TextPart& part) {
    const auto other = Assets::Load<SkeletonData>(part.value.AsText());
    if (!other) part.Fail("another skeleton");
    data.bones = other->bones;
    data.slots = other->slots;
    data.animations = other->animations;
    // Copies the skins themselves, not just the pointers. Otherwise a skin line in this file would
    // change the other skeleton's figures too.
    for (const auto& skin : other->skins)
        data.skins.push_back(std::make_shared<Skin>(*skin));
}

// Bundles hold figures as templates.
std::shared_ptr<Template> ReadFigure(const AssetFile& file) {
    AssetStore& store = AssetStore::Instance();
    const auto data = store.Load(store.Find(file.Stem(), typeid(SkeletonData)));
    return data ? std::make_shared<SkeletonTemplate>(std::static_pointer_cast<SkeletonData>(data)) : nullptr;
}

// Two kinds share the extension: ReadFigure yields a template, for which it asks the store for the
// data that ReadFile yields.
const AssetKind s_SkeletonTemplate(".skel", &ReadFigure);
const AssetKind s_SkeletonData(".skel", &ReadFile);

}  // namespace

std::shared_ptr<SkeletonData> ReadSkeleton(std::span<const TextLine> lines) {
    const auto data = std::make_shared<SkeletonData>();
    if (lines.empty()) throw Error("expected a skeleton, found an empty file");
    if (lines[0].word != "skeleton") lines[0].Fail(Format("expected skeleton, found {}", lines[0].word));
    if (lines.size() > 1) lines[1].Fail("expected one skeleton in a file");
    const TextLine& top = lines[0];
    data->name = top.Name();
    for (const TextPart& part : top.PartsAfterName()) {
        if (part.key == "like") {
            TakeOver(*data, part);
        } else if (part.Is("canvas")) {
            data->onCanvas = true;
        } else {
            part.Fail("canvas or like=");
        }
    }
    // Comes after the top line's parts, because its constructor looks at the skins and animations
    // taken over.
    SkeletonReader reader(*data);
    for (const TextLine& line : top.lines)
        reader.Read(line);
    return data;
}

}  // namespace eng
