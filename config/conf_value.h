// The single values of ConfCfg, by name: ConfValue(Conf::ChapterCount).
#pragma once

enum class Conf {
    IdleLongestSeconds = 1,
    IdleFreeSpeedUps = 2,  // a day, as all counts here
    IdlePaidSpeedUps = 3,
    ChapterCount = 4,
    IdlePaidSpeedUpLevel = 5,
    IdlePriceWithFourLeft = 6,  // diamonds
    IdlePriceWithThreeLeft = 7,
    IdlePriceWithTwoLeft = 8,
    IdlePriceOtherwise = 9,
    ScoredLessons = 10,
    MostLessons = 11,
    MostPartnerGifts = 16,
    MostPartnerChats = 18,
};

int ConfValue(Conf row, int whenMissing = 0);
