// Shows pictures from web addresses.
#pragma once

#include "engine/scene/component.h"

class AsyncImageDownload final : public eng::Component {};
