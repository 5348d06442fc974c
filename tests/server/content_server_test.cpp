/*
 * Checks that the content server still answers other requests with the right status while one
 * client has asked for a large file and reads none of it.
 */
#include "server/content_server.h"

#include "engine/host/web_request.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"
#include "tests/server/wire_client.h"

TEST(ContentServer, AnswersOnWhateverClientsDo) {
    const eng::TestFiles folder{{"list", "text"}, {"long", std::string(12'000'000, 'a')}};
    const server::ContentServer server(0, folder.Folder());
    const SocketHandle sleeper = ConnectTo(server);
    send(sleeper, "GET /long ", 10, 0);  // more than fits into a connection whose other end doesn't read

    eng::TestApp app;
    // A query after the path is ignored, a missing file is 404, and so is a name of 300 letters,
    // longer than common file systems take.
    const std::pair<std::string, int> answers[] = {
        {"/list?17", 200}, {"/none", 404}, {"/" + std::string(300, 'a'), 404}};
    for (const auto& [path, status] : answers) {
        const auto request =
            std::make_shared<eng::WebRequest>(eng::Format("http://127.0.0.1:{}{}", server.Port(), path));
        request->Send();
        app.WaitFor([&] { return request->Done(); });
        EXPECT_EQ(request->status, status) << path;
    }
}
