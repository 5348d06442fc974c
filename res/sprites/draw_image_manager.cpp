#include "res/sprites/draw_image_manager.h"

void DrawImageManager::ClearAtlas() {}
