#include "debug/gallery_ui.h"

ENG_CLASS(GalleryUI, BaseFullScreen)
