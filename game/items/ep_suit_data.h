#pragma once

// How many pieces of a suit a position wears.
struct EpSuitData {
    int SuitId = 0;
    int SubSuitId = 0;
    int Count = 0;

    bool operator==(const EpSuitData&) const = default;
};
