/*
 * Sends requests through WebRequestUtil to a test server and compares what arrives there with what
 * the callbacks receive. Answers come while the app runs frames, so the tests wait on a variable
 * that a callback sets. These variables are captured by reference and have to outlive the
 * requests.
 */
#include "net/web_request_util.h"

#include <gtest/gtest.h>

#include "engine/base/error.h"
#include "engine/media/sound_file.h"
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
        // path is copied, since the callbacks run after the loop has gone on.
        const auto read = [&, path](eng::WebRequest& request) {
            // An error thrown by the reader leads to the failure callback, as do the 404 and the
            // empty 204.
            if (path == "/unread") throw eng::Error("can't read it");
            ended[path] = request.bytes;
        };
        WebRequestUtil::Get(http.Address(path), read, [&, path] { ended[path] = "failed"; });
    }
    app.WaitFor([&] { return ended.size() == 4; });
    EXPECT_EQ(ended, (std::map<std::string, std::string>{
                         {"/list", "text"}, {"/empty", "failed"}, {"/missing", "failed"}, {"/unread", "failed"}}));
}

TEST(WebRequestUtil, SendsFormsTextsAndPictures) {
    eng::TestHttp http{{"/form", {}}, {"/json", {}}, {"/picture", {}}};
    eng::TestApp app;
    int answers = 0;
    const auto count = [&](eng::WebRequest&) { ++answers; };
    const auto waitFor = [&](int wanted) { app.WaitFor([&, wanted] { return answers == wanted; }); };
    WebRequestUtil::Post(http.Address("/form"), {{"a b", "星&"}, {"c", "1"}}, count);
    // Waiting for one answer before the next request fixes their order, on which the indices below
    // rest.
    waitFor(1);
    WebRequestUtil::Post2(http.Address("/json"), "{}", count);
    waitFor(2);
    WebRequestUtil::UploadPic(http.Address("/picture"), eng::Texture(8, 8), count, {{"extName", "png"}, {"id", "7"}});
    waitFor(3);
    const auto requests = http.Requests();
    // The & inside the value becomes %26, so it can't be taken for the one between fields.
    EXPECT_EQ(requests[0].body, "a%20b=%E6%98%9F%26&c=1");
    EXPECT_EQ(requests[1].body, "{}");
    EXPECT_EQ(requests[2].method, "PUT");
    EXPECT_TRUE(eng::Texture::FromBytes(requests[2].body));
    // The caller gave png, but the picture goes out marked as jpeg.
    EXPECT_NE(requests[2].headers.find("extName: jpeg"), std::string::npos);
    EXPECT_NE(requests[2].headers.find("id: 7"), std::string::npos);
}

TEST(WebRequestUtil, HandsOverSounds) {
    // A quarter of a second of silence.
    std::string wave("RIFF\x64\x08\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x40\x1F\0\0\x40\x1F\0\0\1\0\x08\0data\xD0\7\0\0", 44);
    wave.append(2000, '\x80');
    eng::TestHttp http{{"/sound", {.body = wave}}, {"/text", {.body = "text"}}};
    eng::TestApp app;
    app.ExpectError("/text is no sound");
    size_t samples = 0;
    const auto play = [&](std::unique_ptr<eng::SoundFile>& clip) {
        // The buffer holds a full second, so one Read can take in the whole quarter.
        std::vector<eng::StereoSample> heard(eng::kSampleRate);
        samples = clip->Read(heard);
    };
    WebRequestUtil::GetAudioClip(http.Address("/text"), play);
    app.WaitFor([&] { return app.Logged("is no sound"); });
    WebRequestUtil::GetAudioClip(http.Address("/sound"), play);
    app.WaitFor([&] { return samples > 0; });
    EXPECT_NEAR(static_cast<double>(samples), eng::kSampleRate / 4.0, 100);
}
