/*
 * Takes both data folders from macros the build must define.
 */
#include "tours/folders.h"

const char* const kPackagedData = PACKAGED_DATA;
const char* const kBuiltData = BUILT_DATA;
