#pragma once

// For tests and tools, which start the game step by step.

void LoadPackagedTables();  // all at once
void PrepareGame();         // the frame of its services, and the surfaces for its forms
void StartPackagedGame();   // all of it, without a connection
