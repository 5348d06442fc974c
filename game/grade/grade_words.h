// What the grade's forms say of times and platforms, and the stories that they tell.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "config/rows/grades.h"
#include "proto/messages_fwd.h"

namespace GradeWords {

using Row = Velmark::Core::Model::GradeChallengeCfg;

std::string GetWeekString(int week);                      // 0 is every day
std::string GetTimeSting(const std::vector<int>& times);  // 10:00~12:30
std::string Schedule(const Row& row);

// The first of the day until it has passed, then the second. Empty when the row has none.
std::string DownGradeTime(const Row& row, int hour, int minute);

const char* Platform(int faction);  // none when the table lacks it

// The story for the player's sex. Without any, it goes on at once.
void Tell(const std::vector<int>& stories, void (*then)());

}  // namespace GradeWords
