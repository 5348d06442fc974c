// What befalls a player without her doing.
#pragma once

class PlayedGame;

// The server hangs up, falls silent or refuses, hours pass, or a present comes.
void TryLuck(PlayedGame& game);
