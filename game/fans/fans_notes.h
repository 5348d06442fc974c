#pragma once

#include <optional>
#include <string>
#include <vector>

#include "proto/messages_fwd.h"

namespace CUI::View {

// What a note about a change of fans says, for its pop-up and for the history.
struct FansNotes {
    struct Change {
        std::string text;  // "粉丝+20"
        bool isGood;
        bool isAboutAntiFans = false;
    };

    // Those of its four numbers that aren't 0.
    static std::vector<Change> ChangesOf(const Velmark::FansNote& note);

    // One change of the fans and one of the anti-fans, in these colours. A loss tells more than a gain beside it.
    static std::string TextOf(const Velmark::FansNote& note, const char* good, const char* bad);

    // What the row says that the note names: a story, a task, an event, a cause, or the player's own post. None
    // without the row, and for the other kinds of notes.
    static std::optional<std::string> SourceOf(const Velmark::FansNote& note);
};

}  // namespace CUI::View
