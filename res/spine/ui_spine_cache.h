// Keeps figures that forms show again and again.
#pragma once

class UISpineCache {
public:
    static void Ins() {}
};
