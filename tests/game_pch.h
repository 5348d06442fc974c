// Precompiled for all tests of the game.
#pragma once

#include <gmock/gmock.h>

#include "client/pch.h"
#include "tests/online_client.h"
#include "tests/pch.h"
