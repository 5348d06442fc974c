// Everything that a red dot can tell of; tip_types.inc lists it. Templates name it: `tipType=GuildBtn`.
#pragma once

#include <cstdint>
#include <vector>

enum class TipType : int32_t {
    None,
#define TIP(name, number, parent) name = number,
#include "ui/reddot/tip_types.inc"
#undef TIP
};

// What belongs to what: the dot of an entry, a button or a tab follows those inside.
class TipTypeTree {
public:
    static void SetParent(TipType tip, TipType parent, bool withId = false);  // withId: hands up its key, too
    static TipType GetParent(TipType tip);                                    // None for the outermost
    static std::vector<TipType> GetAllChild(TipType tip);
    static bool IsWithId(TipType tip);
};
