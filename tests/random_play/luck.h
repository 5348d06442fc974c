// What befalls a player without her doing.
#pragma once

class PlayedGame;

// The server hangs up, falls silent or refuses, hours pass, or presents come.
void TryLuck(PlayedGame& game);

void PassTime(PlayedGame& game);  // on the server, up to a day
