/*
 * Messages from the host platform are queued by Host::Receive and delivered to a component of the
 * named node when a frame runs. In the other direction, calls and web addresses are recorded by
 * TestApp, where the checks read them. The device's id outlives an application through the
 * writable folder, while its other values start afresh.
 */
#include "engine/host/host.h"

#include <gmock/gmock.h>

#include <thread>

#include "engine/host/device.h"
#include "engine/scene/node.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"

using namespace eng;
using testing::ElementsAre;

namespace {

struct Bridge : Component {
    std::string heard;
    void LoginSuccess(std::string text) { heard += text + " "; }
    void DeleteAccount(std::string) { heard += "deleted "; }
};

}  // namespace
// HOST_METHOD opens a method to messages of the host; METHOD registers it without doing so, and a
// message for it is dropped.
ENG_CLASS(Bridge, eng::Component, HOST_METHOD(LoginSuccess), METHOD(DeleteAccount))

TEST(Host, MessagesRunOnlyMethodsThatAreRegisteredForIt) {
    TestApp app;
    // A message without a receiver is logged and forgotten, not kept for a node that is created
    // later: "early" never turns up in what the bridge heard.
    Host::Receive("Bridge", "LoginSuccess", "early");
    app.Frame();
    EXPECT_TRUE(app.Logged("there is no node Bridge"));

    Ref<Bridge> bridge = Node::Create("Bridge")->Add<Bridge>();
    // Receive may be called on a foreign thread. Even after the join nothing has been heard, since
    // handlers run in the next frame on the thread that runs it.
    std::thread([] {
        Host::Receive("Bridge", "LoginSuccess", "7|secret");
        Host::Receive("Bridge", "DeleteAccount", "");
        Host::Receive("Bridge", "Missing", "");
        Host::Receive("Bridge", "LoginSuccess", "8");
    }).join();
    EXPECT_EQ(bridge->heard, "");
    app.Frame();
    EXPECT_EQ(bridge->heard, "7|secret 8 ");
    EXPECT_TRUE(app.Logged("DeleteAccount of the host dropped"));
    EXPECT_TRUE(app.Logged("Missing of the host dropped"));
    // The text of a message may be private, so it stays out of the log even where its method name
    // is logged.
    EXPECT_FALSE(app.Logged("secret"));
}

TEST(Host, GetsCallsAndOnlyWebAddresses) {
    TestApp app;
    Host::Call("executeRealName", {"星光", "1"});
    EXPECT_THAT(app.HostCalls(), ElementsAre(HostCall{"executeRealName", {"星光", "1"}}));

    for (const char* refused : {"file:///etc/passwd", "javascript:alert(1)", "--help", "https", "http://a b", ""}) {
        app.ExpectError("only web addresses");
        Host::OpenAddress(refused);
    }
    // The scheme is recognised in capitals too, and the address is passed on unchanged.
    Host::OpenAddress("HTTPS://example.com/a?b=c");
    EXPECT_THAT(app.OpenedAddresses(), ElementsAre("HTTPS://example.com/a?b=c"));
}

TEST(Device, KeepsItsIdAndForgetsWhatATestHasSet) {
    const TestFiles folder;
    const AppOptions options{.writableFolder = folder.Folder()};
    std::string id;
    {
        // The block ends the first application before the second one starts on the same folder.
        TestApp app(100, 100, options);
        id = Device::Instance().id;
        EXPECT_EQ(id.size(), 32u);
        Device::Instance().batteryLevel = 0.1f;
        Device::Instance().SetClipboard("星光 7");
        EXPECT_EQ(Device::Instance().Clipboard(), "星光 7");
    }
    TestApp app(100, 100, options);
    EXPECT_EQ(Device::Instance().id, id);
    EXPECT_EQ(Device::Instance().batteryLevel, 1);
    EXPECT_EQ(Device::Instance().Clipboard(), "");
}
