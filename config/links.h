// Links lead to a form and its tab. The program follows these rows of UIFormsTableCfg itself.
#pragma once

enum class Link {
    Nowhere = 0,
    GuildMail = 10002,
    Rankings = 10003,
    Backpack = 12001,
    Formation = 13001,
    Cards = 13002,
    Gallery = 13004,
    Promotion = 13005,
    Partners = 14001,
    StarVideos = 15001,
    Platforms = 16001,
    Guild = 16002,  // offers the platforms first to those who have none
    GuildStages = 16006,
    Shop = 17001,
    GuildShop = 17002,
    ArenaShop = 17003,
    DebrisShop = 17004,
    Phone = 22001,
    Feed = 22002,
    GradeArena = 23002,
    GradeRewards = 23003,
    Bar = 24001,
    Fans = 25001,
    FanClub = 25002,
    FansGoodCauses = 25003,
    Story = 27001,
    MainStages = 27002,
    Exhibition = 27003,
    Contest = 37001,
};
