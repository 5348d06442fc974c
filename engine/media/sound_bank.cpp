/*
 * Turns the text of a bank file into events, and loaded banks into an XML description.
 * ReadSoundBank has the text parsed into nested lines, expects a single bank at the top and hands
 * each line inside it to ReadEvent. An event comes back with either a file or a score and with a
 * length above zero; otherwise reading ends with an error.
 */
#include "engine/media/sound_bank.h"

#include "engine/base/format.h"
#include "engine/base/text_file.h"
#include "engine/media/score.h"
#include "engine/media/sound_file.h"

namespace eng {
namespace {

SoundEvent ReadEvent(const TextLine& line, const std::string& folder) {
    SoundEvent event{line.word};
    // Parts may come in any order, so beat, click and tone are only noted in the loop and used
    // once the length is known.
    float beat = 0.5f;
    bool isClick = false;
    const TextValue* tones = nullptr;
    for (const TextPart& part : line.parts) {
        if (part.IsNumber()) {
            event.seconds = part.value.AsNumber();
        } else if (part.Is("loop")) {
            event.loop = true;
        } else if (part.Is("click")) {
            isClick = true;
        } else if (part.key == "gain") {
            event.gain = part.value.AsNumber();
        } else if (part.key == "beat") {
            beat = part.value.AsNumber();
        } else if (part.key == "tone") {
            tones = &part.value;
        } else if (part.key == "file") {
            event.file = folder + part.value.AsText();
        } else {
            part.Fail("a length, loop, click, tone=, beat=, file= or gain=");
        }
    }
    if (!event.file.empty()) {
        // The file's own length replaces a written one. Seconds gives 0 for a file that fails,
        // which the next line turns into an error.
        event.seconds = SoundFile::Seconds(event.file);
        if (!(event.seconds > 0)) line.Fail(event.file + " can't be played");
        line.RefuseLines();
        return event;
    }
    // Lines below the event win over click, and click over tone. With none of them the score has
    // no notes: "pause 1.5" becomes 1.5 seconds of silence.
    Score score = !line.lines.empty() ? ReadVoices(line.lines, beat)
                  : isClick           ? Click(event.seconds)
                  : tones             ? ReadTones(*tones, event.seconds)
                                      : Score{{}, event.seconds};
    event.seconds = score.seconds;
    if (!(event.seconds > 0)) line.Fail("the length is missing");
    event.score = std::make_shared<const Score>(std::move(score));
    return event;
}

}  // namespace

SoundBank ReadSoundBank(const std::string& path, std::string_view text) {
    const auto lines = ParseText(path, text);
    if (lines.size() != 1 || lines[0].word != "bank") throw Error(path + ": expected one bank");
    SoundBank bank{lines[0].Name(), {}};
    // Without a slash, rfind gives npos, and npos + 1 wraps to 0, so the folder is empty.
    const std::string folder = path.substr(0, path.rfind('/') + 1);
    for (const TextLine& line : lines[0].lines)
        bank.events.push_back(ReadEvent(line, folder));
    return bank;
}

std::string DescribeBanks(const std::vector<SoundBank>& banks) {
    std::string text = "<?xml version=\"1.0\" encoding=\"utf-8\"?>\n<SoundBanksInfo>\n  <SoundBanks>\n";
    for (const SoundBank& bank : banks) {
        text += Format("    <SoundBank Id=\"{}\">\n      <ShortName>{}</ShortName>\n      <IncludedEvents>\n",
                       SoundId(bank.name), bank.name);
        for (const SoundEvent& event : bank.events) {
            text += Format("        <Event Id=\"{}\" Name=\"{}\" DurationMin=\"{}\"/>\n", SoundId(event.name),
                           event.name, event.seconds);
        }
        text += "      </IncludedEvents>\n    </SoundBank>\n";
    }
    return text + "  </SoundBanks>\n</SoundBanksInfo>\n";
}

}  // namespace eng
