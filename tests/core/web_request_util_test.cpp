#include "net/web_request_util.h"

#include <gtest/gtest.h>

#include "engine/base/error.h"
#include "engine/test/test_app.h"
#include "engine/test/test_http.h"

TEST(WebRequestUtil, TellsItsCallerHowItEnded) {
    eng::TestHttp http{{"/list", {.body = "text"}}, {"/empty", {.status = 204}}, {"/unread", {.body = "text"}}};
    eng::TestApp app;
    for (const char* line : {"commonUWRBack error", "status 404", "/missing", "isNetworkError False",
                             "isHttpError True", "responseCode 404", "can't read it"})
        app.ExpectError(line);
    std::map<std::string, std::string> ended;
    for (const std::string path : {"/list", "/empty", "/missing", "/unread"}) {
        const auto read = [&, path](eng::WebRequest& request) {
            if (path == "/unread") throw eng::Error("can't read it");
            ended[path] = request.bytes;
        };
        WebRequestUtil::Get(http.Address(path), read, [&, path] { ended[path] = "failed"; });
    }
    app.WaitFor([&] { return ended.size() == 4; });
    EXPECT_EQ(ended, (std::map<std::string, std::string>{
                         {"/list", "text"}, {"/empty", "failed"}, {"/missing", "failed"}, {"/unread", "failed"}}));
}
