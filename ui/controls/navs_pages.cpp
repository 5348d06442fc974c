/*
 * Registers NavsPages, whose methods are all inline in its header.
 */
#include "ui/controls/navs_pages.h"

ENG_CLASS(NavsPages, UIBaseBehaviour)
