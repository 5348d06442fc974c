// Tools for developers, drawn above everything else. A component that implements DebugDrawing describes them anew in
// every frame, and hears at once what was done with them:
//
//     void LightPanel::OnDebug(Gui& gui) {
//         gui.Label({20, 20, 300, 40}, Format("Brightness {}", m_Brightness));
//         m_Brightness = gui.Slider({20, 60, 300, 40}, m_Brightness, 0, 2);
//         if (gui.Button({20, 110, 140, 50}, "Reset")) m_Brightness = 1;
//     }
//
// Places are pixels, x and y those of the upper left corner. Within a scrolled area they count from its content.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/scene/node.h"

namespace eng {

class Gui {
public:
    float size = 22;  // of texts
    Color color;      // of texts

    void Box(const Rect& place, const std::string& text = "");
    void Label(const Rect& place, const std::string& text);
    bool Button(const Rect& place, const std::string& text);  // whether it was pressed
    float Slider(const Rect& place, float value, float from, float to);
    std::string TextField(const Rect& place, const std::string& text);
    std::string TextArea(const Rect& place, const std::string& text);                // of many lines
    int Choices(const Rect& place, int chosen, std::span<const std::string> names);  // side by side

    // What follows lies on a content of that size, which fingers move, until the end.
    void BeginScroll(const Rect& place, Vec2 content);
    void EndScroll();

private:
    friend class DebugSystem;

    // Those who draw get the same nodes in every frame, as long as they draw the same things in the same order.
    struct Level {
        Node* parent;
        int next = 0;
    };

    explicit Gui(Node* canvas) : m_Levels{{canvas}} {}
    void Finish();  // removes what was not drawn again
    template <class T>
    T* Take(const Rect& place);
    void Write(Node* part, const std::string& text, bool inMiddle);
    bool Press(const Rect& place, const std::string& text, bool chosen);
    std::string Edit(const Rect& place, const std::string& text, bool manyLines);

    std::vector<Level> m_Levels;
};

// Called at the end of every frame while the component is active and enabled.
class DebugDrawing {
public:
    virtual void OnDebug(Gui& gui) = 0;

protected:
    DebugDrawing();
    ~DebugDrawing();
};

}  // namespace eng
