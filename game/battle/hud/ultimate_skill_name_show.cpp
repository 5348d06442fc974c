/*
 * Enters the banner with the engine; its one method is inline.
 */
#include "game/battle/hud/ultimate_skill_name_show.h"

ENG_CLASS(UltimateSkillNameShow, eng::Component)
