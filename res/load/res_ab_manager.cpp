#include "res/load/res_ab_manager.h"

void NS_Datalite::ResABManager::UnloadAll() {}
