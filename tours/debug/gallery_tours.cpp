#include "tours/tour.h"

// They are for those who make forms, and are opened with game-view.
NOTHING_OPENS("GalleryUI", "GalleryPop", "GalleryListsUI", "GalleryWidgetsUI")
