// Where the data of this checkout and this build lie.
#pragma once

extern const char* const kPackagedData;
extern const char* const kBuiltData;
