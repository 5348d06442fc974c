#pragma once

// Reads all config tables at once, for tests and tools. The game reads them one after another when it starts.
void LoadPackagedTables();
