// The surfaces on which everything of the interface stands, from the back to the front. They survive scene changes.
#pragma once

#include "engine/scene/node.h"

namespace eng {
class Camera;
}

struct UINodeName {
    static constexpr const char* UIRootName = "UIRoot";
    static constexpr const char* HideUIRootName = "HideCanvas";
    static constexpr const char* NormalUIRootName = "UICanvas";
    static constexpr const char* MiddleUIRootName = "UICanvasMiddle";
    static constexpr const char* TopUIRootName = "UICanvasTop";
    static constexpr const char* T2RootName = "UICanvasT2OfSpeical";
    static constexpr const char* T3RootName = "UICanvasT3OfSpecial";
    static constexpr const char* T4RootName = "UICanvasT4OfSpecial";
};

// Several surfaces in one number.
struct UINodeBit {
    static constexpr int NoEventsUIRoot = 1;
    static constexpr int NormalUIRoot = 2;
    static constexpr int MiddleUIRoot = 4;
    static constexpr int TopUIRoot = 8;
    static constexpr int T2Root = 16;
    static constexpr int T3Root = 32;
    static constexpr int BitDefault = NoEventsUIRoot | NormalUIRoot | MiddleUIRoot;

    static constexpr bool IsContainNode(int nodes, int node) { return nodes & node; }
};

// Those on which forms are shown.
enum class Surface { Normal, Middle, Top, T2, T3, T4 };

class UINodesManager {
public:
    static constexpr int NORMAL_SORTING_ORDER = 3000;
    static constexpr int MIDDLE_SORTING_ORDER = 3200;
    static constexpr int TOP_SORTING_ORDER = 12000;
    static constexpr int TOP2_SORTING_ORDER = 16000;
    static constexpr int TOP3_SORTING_ORDER = 20000;
    static constexpr int TOP4_SORTING_ORDER = 24000;

    // Effects and hints on full screens, which pop-ups cover, and those that lie above pop-ups, too.
    static constexpr int kAboveScreens = 3100;
    static constexpr int kAbovePops = 3300;

    static constexpr int kLayer = 5;  // the only one that the camera of the interface draws

    // Once, before anything is shown. Replaces an earlier root with all that stands on it.
    static void InitRoot();

    // None before InitRoot.
    static eng::Node* UIRoot();
    static eng::Camera* UICamera();
    static eng::Node* HideUIRoot();    // never drawn or touched; what lies here stays active
    static eng::Node* NormalUIRoot();  // full-screen forms
    static eng::Node* MiddleUIRoot();  // pop-ups
    static eng::Node* TopUIRoot();     // what the player gets: rewards, cards, levels
    static eng::Node* T2UIRoot();      // tips, details, help, chat
    static eng::Node* T3UIRoot();      // the busy indicator, the story player
    static eng::Node* T4UIRoot();      // toasts, alerts

    static eng::Node* Root(Surface surface);

    static bool Is2DCanvasRoot(const eng::Node* target);  // the normal, middle or top one
};
