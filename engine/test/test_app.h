// A whole application for tests: the clock is stepped by hand, fingers and keys are scripted, and pictures are drawn in
// memory. An error line in the log that the test did not expect fails it.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/gfx/texture.h"
#include "engine/input/input.h"
#include "engine/loop/app.h"
#include "engine/scene/node.h"
#include "engine/test/test_host.h"

namespace eng {

struct LogLine {
    LogLevel level;
    std::string text;
};

// A pixel from the lower left corner, or the path or name of a node, whose middle is meant.
using Place = std::variant<Vec2, std::string>;

class TestApp {
public:
    explicit TestApp(int width = 1280, int height = 720, AppOptions options = {});
    ~TestApp();

    void Frame(double seconds = 1.0 / 30);
    void Run(double seconds);  // in frames of 1/30 s

    // Frames in which no time passes, until the work of other threads has made the condition true.
    void WaitFor(const std::function<bool()>& condition);

    // Each runs the frames that a finger or key needs to be noticed. Tapping a node that another one covers fails the
    // test and names what covers it.
    void Down(const Place& place, int finger = 0);
    void Move(const Place& place, int finger = 0);
    void Up(int finger = 0);
    void Tap(const Place& place);
    void Drag(const Place& from, const Place& to, double seconds = 0.2);
    void Type(std::string_view text);
    void Press(Key key);

    void Resize(int width, int height);
    void Pause(bool paused);
    void Wall(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    // The next error line that contains the text is expected. A test that never saw it fails too.
    void ExpectError(std::string text);
    const std::vector<LogLine>& Lines() const;
    bool Logged(std::string_view text) const;

    // What the application asked of the system around it, unless the test uses a host of its own.
    const std::vector<HostCall>& HostCalls() const;
    const std::vector<std::string>& OpenedAddresses() const;

    // What the last frame showed.
    void Png(const std::string& path) const;
    Rgba Pixel(int x, int y) const;  // from the lower left corner

    // Names, components and activity of a tree, a node a line.
    static std::string Tree(const Node* node);

private:
    Vec2 Find(const Place& place) const;

    struct Parts;
    std::unique_ptr<Parts> m_Parts;
};

}  // namespace eng
