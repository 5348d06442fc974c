/*
 * Turns the lines of an .anim file into a ClipSet. ReadFile parses the text, ReadClips takes its
 * top lines, and ReadClip hands the lines below a clip to ReadCall or ReadTrack. Errors are raised
 * at the line or word where they stand. Nodes, fields and methods aren't looked up here, as no
 * scene is known yet; ClipRun does that when it plays the clip.
 */
#include "engine/anim/clip.h"
#include "engine/assets/asset_kind.h"
#include "engine/base/format.h"

namespace eng {
namespace {

// "Panel/Icon.alpha" is a path and the name of a field or method; "OnPlayEnd" alone is a name.
std::pair<std::string, std::string> SplitPath(const std::string& text) {
    // The last dot counts: "Icon/Arrow.x" gives "Icon/Arrow" and "x", and ".turn" gives an empty
    // path, the node that plays.
    const size_t dot = text.rfind('.');
    if (dot == std::string::npos) return {"", text};
    return {text.substr(0, dot), text.substr(dot + 1)};
}

Value ReadArgument(const TextValue& value) {
    if (value.Is("on") || value.Is("off")) return value.AsBool();
    if (!value.IsNumber()) return value.AsText();
    const float number = value.AsNumber();
    // The way a number is written picks its type: 1 becomes an int32_t, 1.0 a float.
    if (value.text.find('.') != std::string::npos) return number;
    return static_cast<int32_t>(value.AsInteger(INT32_MIN, INT32_MAX));
}

// The method stands at that place of the line: `Panel.Show`, `OnPlayEnd(1) optional`.
ClipCall ReadCall(const TextLine& line, size_t place) {
    const TextValue& value = line.At(place, "a method");
    if (value.text.empty() || value.items.size() > 1) value.Fail("a method with at most one argument");
    ClipCall call;
    std::tie(call.node, call.method) = SplitPath(value.text);
    if (!value.items.empty()) call.argument = ReadArgument(value.items[0]);
    if (line.parts.size() > place + 1) {
        if (!line.parts[place + 1].Is("optional")) line.parts[place + 1].Fail("optional");
        call.optional = true;
    }
    // The place is 1 after `at`, behind the time, and 0 after `each`. So `at 0.5 Panel.Shine
    // optional` may have three parts.
    line.EndAfter(place + 2);
    return call;
}

ClipTrack ReadTrack(const TextLine& line) {
    line.RefuseLines();
    // ReadClip passes on every line that is neither `at` nor `each`, so a misspelt keyword ends
    // here too.
    if (line.word.find('.') == std::string::npos) line.Fail("expected at, each, or a field such as Panel.alpha");
    ClipTrack track;
    std::tie(track.node, track.field) = SplitPath(line.word);
    track.curve = ReadCurve(line.parts, &track.words);
    // Kept so that ClipRun can name this line when the node or field turns out to be missing.
    track.where = line.where;
    if (track.curve.keys.empty()) line.Fail("expected frames such as 0:0 0.4:1");
    return track;
}

ClipSet::Switch ReadSwitch(const TextLine& line) {
    const auto word = [&line](size_t index, const char* expected) { return line.At(index, expected).AsText(); };
    // Without `else` the third member stays empty, and clearing the flag then leaves the state
    // alone.
    ClipSet::Switch made{word(0, "a flag"), word(1, "a clip"), {}};
    if (line.parts.size() > 2) {
        if (!line.parts[2].Is("else")) line.parts[2].Fail("else");
        made.off = word(3, "a clip");
    }
    line.EndAfter(4);
    return made;
}

std::shared_ptr<ClipSet> ReadFile(const AssetFile& file) {
    return ReadClips(ParseText(file.name, file.Bytes()));
}
const AssetKind s_Kind(".anim", &ReadFile, AssetThread::Any);

}  // namespace

std::shared_ptr<Clip> ReadClip(const TextLine& line) {
    const auto clip = std::make_shared<Clip>(line.Name(), line.At(1, "a length in seconds").AsNumber());
    // ClipRun divides by the length and takes remainders of it when a clip loops, so 0 must not
    // get through.
    if (clip->length <= 0) line.parts[1].Fail("a length above 0");
    if (line.parts.size() > 2) {
        if (!line.parts[2].Is("loop")) line.parts[2].Fail("loop");
        clip->loop = true;
    }
    if (line.parts.size() > 3) line.parts[3].Fail("the end of the line");
    std::vector<ClipEvent> events;
    for (const TextLine& below : line.lines) {
        if (below.word == "at") {
            events.push_back({ReadCall(below, 1), below.At(0, "a time").AsNumber()});
        } else if (below.word == "each") {
            clip->eachFrame.push_back(ReadCall(below, 0));
        } else {
            clip->tracks.push_back(ReadTrack(below));
        }
    }
    // Handed over together, so they are sorted once and may stand in any order in the file.
    clip->SetEvents(std::move(events));
    return clip;
}

std::shared_ptr<ClipSet> ReadClips(std::span<const TextLine> lines) {
    const auto set = std::make_shared<ClipSet>();
    // All clips are read first, so that `start` and `when` may name clips that stand further down.
    for (const TextLine& line : lines) {
        if (line.word != "clip") continue;
        if (set->Find(line.Name())) line.Fail(Format("a second clip {}", line.Name()));
        set->clips.push_back(ReadClip(line));
    }
    const auto expectClip = [&set](const TextLine& line, const std::string& name) {
        if (!set->Find(name)) line.Fail(Format("expected a clip of this file, found {}", name));
    };
    for (const TextLine& line : lines) {
        if (line.word == "start") {
            // If there are several start lines, the last one holds.
            set->start = line.Name();
            line.EndAfter(1);
            expectClip(line, set->start);
        } else if (line.word == "when") {
            const ClipSet::Switch made = ReadSwitch(line);
            expectClip(line, made.on);
            if (!made.off.empty()) expectClip(line, made.off);
            set->switches.push_back(made);
        } else if (line.word != "clip") {
            line.Fail(Format("expected clip, start or when, found {}", line.word));
        }
    }
    return set;
}

}  // namespace eng
