// Systems open with the player's level. The program asks for these rows of SystemOpenCfg.
#pragma once

enum class System {
    Bar = 10002,
    DailyTasks = 10003,
    IdlePlay = 10004,
    Chat = 12001,
    Friends = 13001,
    Rankings = 14001,
    Partners = 17001,
    Guild = 19001,
    Contest = Guild,  // opens with it
    GuildStages = 19002,
    Recruiting = 19003,
    Shop = 20001,
    Grades = 21001,
    StarVideos = 21002,
    GradeArena = StarVideos,  // opens with them
    Phone = 22001,
    Fans = 23001,
    OnlineRewards = 25001,
    Goals = 26001,
    Sweeps = 27001,
    Lessons = 28001,
    Gigs = 29001,
    Tower = 30001,
};
