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
    };

    // Those of its four numbers that aren't 0. Only the last is written out.
    static std::vector<Change> ChangesOf(const Velmark::FansNote& note);

    // What the row says that the note names: a story, a task, an event, a cause, or the player's own post. None
    // without the row, and for the other kinds of notes.
    static std::optional<std::string> SourceOf(const Velmark::FansNote& note);
};

}  // namespace CUI::View
