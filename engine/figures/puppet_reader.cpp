/*
 * Builds a PuppetData from the lines of one puppet. ReadPuppet checks the outer line and gives
 * each line below it to a Reader, which adds to the data as it goes. Names turn into indexes on
 * the way, so a layer must stand above the lines that refer to it, while parameters come into
 * being where they are first mentioned. Once all lines are read, the motions are evened out.
 */
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/figures/puppet_data.h"

namespace eng {
namespace {

using Reaction = PuppetLayer::Reaction;
using Shift = PuppetLayer::Shift;

class Reader {
public:
    explicit Reader(PuppetData& data) : m_Data(data) {}

    void Read(const TextLine& line) {
        if (line.word == "layer") return ReadLayer(line);
        if (line.word == "area") return ReadArea(line);
        if (line.word == "expression") return ReadExpression(line);
        if (line.word == "motion") return ReadMotion(line);
        line.Fail(Format("expected layer, area, expression or motion, found {}", line.word));
    }
    // Call it once, after the last line, since it compares all motions with each other.
    void FillMotions();

private:
    void ReadLayer(const TextLine& line);
    void ReadArea(const TextLine& line);
    void ReadExpression(const TextLine& line);
    void ReadMotion(const TextLine& line);

    // Parameters are numbered by first mention and shared by all layers. If ParamAngleX was the
    // first, a later ParamAngleX*6 gets index 0 again, with its own factor 6.
    Shift ReadShift(const TextValue& value) {
        const auto [name, factor] = value.AsProduct();
        auto& names = m_Data.parameters;
        const auto found = std::find(names.begin(), names.end(), name);
        // Taken before push_back, which may invalidate `found`. For a new name this is the old
        // size, and so the index it is about to get.
        const int parameter = static_cast<int>(found - names.begin());
        if (found == names.end()) names.push_back(name);
        return {parameter, factor};
    }
    // Since only earlier layers are found, a carrier has a smaller index than what it carries. The
    // renderer needs that order, and it also rules out circles.
    int Layer(const TextPart& part, const std::string& name) {
        const int layer = m_Data.FindLayer(name);
        if (layer < 0) part.Fail("a layer above this line");
        return layer;
    }

    // Borrowed: ReadPuppet owns the data and keeps it alive longer than the reader.
    PuppetData& m_Data;
};

void Reader::ReadLayer(const TextLine& line) {
    line.RefuseLines();
    PuppetLayer layer{line.Name()};
    if (m_Data.FindLayer(layer.name) >= 0) line.Fail(Format("a second layer {}", layer.name));
    // Kept apart until the end, because `at` may follow `joint` in the line and is the default for
    // it.
    std::optional<Vec2> joint;
    const auto parts = line.PartsAfterName();
    for (size_t i = 0, used = 0; i < parts.size(); i += used) {
        const TextPart& part = parts[i];
        // One part, unless ReadFigurePicture reports more: a plain shape also takes the colour and
        // rounding behind it, which would otherwise be refused as unknown parts.
        used = 1;
        if (part.key == "sprite" || part.key == "pic") {
            layer.picture = ReadFigurePicture(parts.subspan(i), used);
        } else if (part.key == "blink" || part.key == "talk") {
            (part.key == "blink" ? layer.blink : layer.talk).picture = ReadFigurePicture(parts.subspan(i), used);
        } else if (part.Is("blink") || part.Is("talk")) {
            (part.Is("blink") ? layer.blink : layer.talk).squeezes = true;
        } else if (part.key == "at") {
            layer.at = part.value.AsVec2();
        } else if (part.key == "joint") {
            joint = part.value.AsVec2();
        } else if (part.key == "on") {
            layer.on = Layer(part, part.value.AsText());
        } else if (part.key == "follow") {
            if (part.value.items.size() != 2) part.value.Fail("two parameters such as (ParamAngleX*6,ParamAngleY*4)");
            layer.followX = ReadShift(part.value.items[0]);
            layer.followY = ReadShift(part.value.items[1]);
        } else {
            part.Fail("sprite=, pic=, at=, joint=, on=, follow=, blink or talk");
        }
    }
    layer.joint = joint.value_or(layer.at);
    // Added last, so a layer that names itself in `on` is refused like an unknown one.
    m_Data.layers.push_back(std::move(layer));
}

// `Head (0,140) 120x90`: the place is that of its middle.
void Reader::ReadArea(const TextLine& line) {
    const Vec2 middle = line.At(1, "a place such as (0,140)").AsVec2();
    const TextValue& text = line.At(2, "a size such as 120x90");
    const TextSize size = text.AsSize();
    if (!size.width || !size.height) text.Fail("a size such as 120x90");
    line.EndAfter(3);
    // The middle becomes the lower left corner, as y runs upwards: (0,140) 120x90 gives {-60, 95,
    // 120, 90}.
    m_Data.areas.push_back(
        {line.Name(), {middle.x - *size.width / 2, middle.y - *size.height / 2, *size.width, *size.height}});
}

void Reader::ReadExpression(const TextLine& line) {
    line.RefuseLines();
    PuppetData::Expression expression{line.Name(), {}};
    const auto parts = line.PartsAfterName();
    // The key of each picture names its layer. If a layer is named twice, the later picture
    // replaces the earlier one.
    for (size_t i = 0, used = 0; i < parts.size(); i += used)
        expression.pictures[Layer(parts[i], parts[i].key)] = ReadFigurePicture(parts.subspan(i), used);
    m_Data.expressions.push_back(std::move(expression));
}

void Reader::ReadMotion(const TextLine& line) {
    auto clip = ReadClip(line);
    // Clips are later looked up by name alone, so a second one of the same name could not be
    // reached.
    for (const auto& other : m_Data.motions) {
        if (other->name == clip->name) line.Fail(Format("a second motion {}", clip->name));
    }
    m_Data.motions.push_back(std::move(clip));
}

// Every motion moves what any of them moves, so that each begins with the whole pose.
void Reader::FillMotions() {
    const auto same = [](const ClipTrack& a) {
        return [&a](const ClipTrack& b) { return a.node == b.node && a.field == b.field; };
    };
    std::vector<ClipTrack> all;
    for (const auto& clip : m_Data.motions) {
        for (const ClipTrack& track : clip->tracks) {
            if (std::none_of(all.begin(), all.end(), same(track))) all.push_back(track);
        }
    }
    for (ClipTrack& track : all) {
        // Scale and active rest at 1, since 0 would shrink or hide the layer; the other fields are
        // distances from rest.
        const float rest = track.field == "scale" || track.field == "active" ? 1 : 0;
        // A single key at time 0 replaces the copied curve, so the added track holds the rest
        // value and brings in none of the movement of the clip it came from.
        track.curve = {{{0, {rest, rest, rest, rest}}}};
        track.words.clear();
    }
    for (const auto& clip : m_Data.motions) {
        for (const ClipTrack& track : all) {
            if (std::none_of(clip->tracks.begin(), clip->tracks.end(), same(track))) clip->tracks.push_back(track);
        }
    }
}

}  // namespace

std::shared_ptr<PuppetData> ReadPuppet(std::span<const TextLine> lines) {
    if (lines.empty()) throw Error("expected a puppet, found an empty file");
    const TextLine& top = lines[0];
    if (top.word != "puppet") top.Fail(Format("expected puppet, found {}", top.word));
    // Layers, areas and motions are nested in the first line, so a second line at this level would
    // begin something else.
    if (lines.size() > 1) lines[1].Fail("expected one puppet in a file");
    const auto data = std::make_shared<PuppetData>();
    data->name = top.Name();
    // The first part is the name, which was read above; the rest describes components.
    data->components.assign(top.parts.begin() + 1, top.parts.end());
    Reader reader(*data);
    for (const TextLine& line : top.lines)
        reader.Read(line);
    reader.FillMotions();
    return data;
}

}  // namespace eng
