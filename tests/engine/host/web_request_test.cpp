/*
 * Requests go to a small local HTTP server, to packaged files or to a closed port, and their
 * results are read once Done is true. Answers and handlers are delivered while TestApp runs
 * frames, so the checks wait with WaitFor instead of blocking. A request ends in one of three
 * ways: without error, with an HTTP error, or with a network failure. The checks also cover order,
 * the number under way at once, writing to a file, and what happens when an owner or the
 * application goes away first.
 */
#include "engine/host/web_request.h"

#include <gmock/gmock.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/base/error.h"
#include "engine/gfx/texture.h"
#include "engine/host/files.h"
#include "engine/scene/node.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"
#include "engine/test/test_http.h"

using namespace eng;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

// A port that is taken but not listened to refuses every connection.
struct ClosedPort {
    ClosedPort() {
        // The port is left at 0, so the system picks a free one at bind, and getsockname reads
        // back which it was. The members are initialised before this body runs, although they are
        // declared further down.
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(socket, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
    }
    // The socket stays open as long as the object lives, so that no other program can take the
    // port and answer.
    ~ClosedPort() { close(socket); }
    std::string Address() const { return Format("http://127.0.0.1:{}/", ntohs(address.sin_port)); }

    // The leading colons are needed because the member hides the function of the same name.
    int socket = ::socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
};

// The result may be ignored: a request that has been sent stays alive until it is answered, even
// if the caller keeps no pointer to it.
std::shared_ptr<WebRequest> Ask(std::string address, Callback<WebRequest&> done = {}) {
    auto request = std::make_shared<WebRequest>(std::move(address));
    request->Send(std::move(done));
    return request;
}

}  // namespace

TEST(WebRequest, TellsHowEachKindOfAnswerEnded) {
    enum Outcome { Fine, HttpError, NetworkFailure };
    const TestFiles data{{"content/Config.xml", "<Config/>"}};
    const ClosedPort closed;
    TestHttp http{
        {"/page", {.body = std::string("a\0b", 3)}},
        {"/empty", {.status = 204}},
        {"/moved", {.status = 302, .headers = "Location: /page\r\n"}},
        {"/broken", {.status = 500, .body = "sorry"}},
        {"/cut", {.body = "a long text", .cutAfter = 6}},
        {"/never", {.held = true}},
        {"/loop", {.status = 302, .headers = "Location: /loop\r\n"}},
        {"/inside", {.status = 302, .headers = "Location: file:///etc/passwd\r\n"}},
    };
    // The status is the last one received, even if the request fails afterwards: a cut answer
    // keeps 200 but gives no partial bytes, and a redirect to a local file is refused with 302.
    // Without any answer it is 0. Packaged files imitate HTTP with 200 and 404, and a forbidden
    // name counts as not found.
    const struct {
        std::string address;
        int64_t status;
        Outcome outcome;
        std::string bytes;
        float timeLimit = 0;
    } cases[] = {
        {http.Address("/page?4711"), 200, Fine, std::string("a\0b", 3)},
        {http.Address("/empty"), 204, Fine, ""},
        {http.Address("/moved"), 200, Fine, std::string("a\0b", 3)},
        {http.Address("/nothing"), 404, HttpError, ""},
        {http.Address("/broken"), 500, HttpError, "sorry"},
        {http.Address("/cut"), 200, NetworkFailure, ""},
        {http.Address("/never"), 0, NetworkFailure, "", 0.05f},
        {http.Address("/loop"), 302, NetworkFailure, ""},
        {http.Address("/inside"), 302, NetworkFailure, ""},
        {closed.Address(), 0, NetworkFailure, ""},
        {"gopher://127.0.0.1/", 0, NetworkFailure, ""},
        {"file:content/Config.xml?4711", 200, Fine, "<Config/>"},
        {"jar:file:///base.apk!/assets//content/Config.xml", 200, Fine, "<Config/>"},
        {"file:content/None.xml", 404, HttpError, ""},
        {"file:../secret", 404, HttpError, ""},
    };
    TestApp app(100, 100, {.dataFolder = data.Folder()});
    // Only the entry with this name logs an error, so it is announced once for the whole table.
    app.ExpectError("\"../secret\" is no name of a packaged file");
    for (const auto& entry : cases) {
        const auto request = std::make_shared<WebRequest>(entry.address);
        request->timeLimit = entry.timeLimit;
        int calls = 0;
        request->Send([&](WebRequest&) { ++calls; });
        app.WaitFor([&] { return request->Done(); });
        // One more frame gives a handler that is wrongly called twice the chance to be counted.
        app.Frame();
        EXPECT_EQ(calls, 1) << entry.address;
        EXPECT_EQ(request->status, entry.status) << entry.address;
        EXPECT_EQ(request->error.empty(), entry.outcome == Fine) << entry.address << ": " << request->error;
        EXPECT_EQ(request->httpError, entry.outcome == HttpError) << entry.address;
        EXPECT_EQ(request->networkFailure, entry.outcome == NetworkFailure) << entry.address;
        EXPECT_EQ(request->bytes, entry.bytes) << entry.address;
    }
}

TEST(WebRequest, SendsMethodHeadersAndBodyAsGiven) {
    TestApp app;
    TestHttp http{{"/", {}}};
    const std::string body(2'000'000, 'x');
    const auto request = std::make_shared<WebRequest>(http.Address("/"));
    request->method = "PUT";
    request->body = body;
    request->SetHeader("extName", "png");
    // Header names are compared without regard to case, so this replaces the value "png" and its
    // spelling is the one that is sent.
    request->SetHeader("EXTNAME", "jpeg");
    // An empty value doesn't remove the header; it is sent with nothing after the colon.
    request->SetHeader("Content-Type", "");
    // A line break in a value would begin a header of its own. The refused call leaves the earlier
    // value in place.
    EXPECT_THROW(request->SetHeader("extName", "jpeg\r\nCookie: mine"), Error);
    request->Send();
    // A request can be sent only once, whether or not it has been answered.
    EXPECT_THROW(request->Send(), Error);
    app.WaitFor([&] { return request->Done(); });

    const TestHttp::Request seen = http.Requests().at(0);
    EXPECT_EQ(seen.method, "PUT");
    EXPECT_EQ(seen.body, body);
    EXPECT_THAT(seen.headers, HasSubstr("EXTNAME: jpeg\r\n"));
    EXPECT_THAT(seen.headers, HasSubstr("Content-Type:\r\n"));
    EXPECT_THAT(seen.headers, Not(HasSubstr("png")));
}

TEST(WebRequest, AnswersInLaterFramesInTheOrderOfCompletion) {
    TestFiles data{{"a", "1"}};
    TestApp app(100, 100, {.dataFolder = data.Folder()});
    TestHttp http{{"/fast", {}}, {"/slow", {.held = true}}};
    std::string order;
    // The slow request is asked first but held by the server until Release, so the order of asking
    // and that of completion differ.
    const auto slow = Ask(http.Address("/slow"), [&](WebRequest&) { order += "slow "; });
    const auto fast = Ask(http.Address("/fast"), [&](WebRequest&) {
        order += "fast ";
        // A request made inside a handler is not answered there, even if its file is at hand: the
        // order is unchanged on the next line and "packaged " follows a frame later.
        Ask("file:a", [&](WebRequest&) { order += "packaged "; });
        EXPECT_EQ(order, "fast ");
        // The exception is logged as an error and stops neither the frames nor the other requests.
        throw Error("a bad handler");
    });
    app.ExpectError("a bad handler");
    EXPECT_FALSE(fast->Done());
    app.WaitFor([&] { return fast->Done(); });
    EXPECT_EQ(order, "fast ");
    app.Frame();
    EXPECT_EQ(order, "fast packaged ");
    http.Release();
    app.WaitFor([&] { return slow->Done(); });
    EXPECT_EQ(order, "fast packaged slow ");
}

TEST(WebRequest, DecodesPictures) {
    const std::string dot = Texture(3, 2).EncodePng(), shapes = "<svg width='3' height='2'></svg>";
    const TestFiles data{{"dot", dot}, {"shapes", shapes}, {"page", "<p>no picture</p>"}};
    TestHttp http{{"/dot", {.body = dot}}, {"/shapes", {.body = shapes}}};
    TestApp app(100, 100, {.dataFolder = data.Folder()});
    // Shapes are drawn only if they come from the package; the same bytes from a server give no
    // picture, hence the last 0. A null picture counts as width 0.
    const std::pair<std::string, int> widths[] = {
        {"file:dot", 3}, {"file:shapes", 3}, {"file:page", 0}, {http.Address("/dot"), 3}, {http.Address("/shapes"), 0}};
    for (const auto& [address, width] : widths) {
        const auto request = Ask(address);
        app.WaitFor([&] { return request->Done(); });
        const auto picture = request->Picture();
        EXPECT_EQ(picture ? picture->Width() : 0, width) << address;
    }
}

TEST(WebRequest, KeepsEightUnderWayAndTheRestWaiting) {
    TestApp app;
    TestHttp http{{"/", {.held = true}}};
    int answered = 0;
    for (int i = 0; i < 190; ++i)
        Ask(http.Address("/"), [&](WebRequest& request) { answered += request.status == 200; });
    // The server holds its answers, so the requests it has seen are those under way, and the
    // others wait on this side. MostAtOnce then shows that the limit also held while the 190 were
    // worked off.
    app.WaitFor([&] { return http.Requests().size() == 8; });
    http.Release();
    app.WaitFor([&] { return answered == 190; });
    EXPECT_EQ(http.MostAtOnce(), 8);
}

TEST(WebRequest, WritesAFileOnlyWhenAllWentWell) {
    TestFiles folder{{"a", "packaged"}};
    TestApp app(100, 100, {.dataFolder = folder.Folder()});
    TestHttp http{{"/good", {.body = "new"}}, {"/cut", {.body = "new", .cutAfter = 1}}, {"/empty", {}}};
    // A failed request leaves the old content alone, and an empty answer still replaces it with an
    // empty file. A target in a missing folder must fail even when there are no bytes to write.
    const struct {
        std::string address;
        const char* target;
        bool fine;
        std::optional<std::string> content;
    } cases[] = {
        {http.Address("/cut"), "/file", false, "old"},
        {http.Address("/none"), "/file", false, "old"},
        {http.Address("/good"), "/file", true, "new"},
        {http.Address("/empty"), "/file", true, ""},
        {"file:a", "/file", true, "packaged"},
        {http.Address("/good"), "/no/folder", false, std::nullopt},
        {http.Address("/empty"), "/no/folder", false, std::nullopt},
    };
    for (const auto& entry : cases) {
        // Each entry starts from the old content, whatever the one before has written.
        folder.Write("file", "old");
        const auto request = std::make_shared<WebRequest>(entry.address);
        request->file = folder.Folder() + entry.target;
        request->Send();
        app.WaitFor([&] { return request->Done(); });
        EXPECT_EQ(request->error.empty(), entry.fine) << entry.address << ": " << request->error;
        EXPECT_EQ(Files::Read(request->file), entry.content) << entry.address;
        // The answer goes to the file instead of memory. The listing then shows that no partial
        // file is left beside the target.
        EXPECT_EQ(request->bytes, "");
        EXPECT_THAT(Files::List(folder.Folder()), ElementsAre("a", "file"));
    }
}

TEST(WebRequest, IsDroppedWithItsOwnerAndWithTheApplication) {
    // The server is declared before the application and so outlives it: the application ends while
    // the second request is still held.
    TestHttp http{{"/", {}}, {"/never", {.held = true}}};
    TestApp app;
    Node* node = Node::Create();
    // The callback belongs to the node. With the node destroyed the request still completes, but
    // its handler is not called.
    const auto request = Ask(http.Address("/"), Callback<WebRequest&>(node, [](WebRequest&) { ADD_FAILURE(); }));
    Destroy(node);
    app.WaitFor([&] { return request->Done(); });
    Ask(http.Address("/never"), [](WebRequest&) { ADD_FAILURE(); });
    // Waiting until the server has seen both requests makes sure that the held one is really under
    // way when the application ends.
    app.WaitFor([&] { return http.Requests().size() == 2; });
}

TEST(WebRequest, GivesUpAnAnswerThatIsTooLongForMemory) {
    // The body is 65 pieces of 1 MiB each, sent one after the other. What was collected before the
    // limit was reached is given up, not handed over as a short answer.
    TestHttp http{{"/endless", {.body = std::string(1 << 20, 'x'), .times = 65}}};
    TestApp app;
    const auto request = Ask(http.Address("/endless"));
    app.WaitFor([&] { return request->Done(); });
    EXPECT_THAT(request->error, HasSubstr("longer than"));
    EXPECT_EQ(request->bytes.size(), 0u);
}
