/*
 * Sends web requests and sorts their outcomes into the callers' callbacks. Most requests are a
 * shared WebRequest whose callback first asks ReportUWRException whether it failed; bundles go
 * through eng::Bundle::Open instead. What is sent with a body passes through Upload. Post and
 * DownloadFile hand done on unfiltered, so it must check for failure itself, while Post2 and
 * UploadByPut wrap it in WhenTaken, after which a failure shows only in the log.
 */
#include "net/web_request_util.h"

#include <cctype>

#include "engine/assets/bundle.h"
#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/gfx/texture.h"
#include "engine/host/files.h"
#include "engine/media/sound_file.h"

using eng::WebRequest;

// One of the three signs is enough for a failure. The status is logged but doesn't decide, so a
// caller that cares about it has to compare it, as Get does.
bool WebRequestUtil::ReportUWRException(const WebRequest& uwr) {
    if (uwr.error.empty() && !uwr.networkFailure && !uwr.httpError) return false;
    const auto flag = [](bool set) { return set ? "True" : "False"; };
    eng::LogError("commonUWRBack error {}", uwr.error);
    eng::Log(eng::LogLevel::Error, uwr.error);
    eng::Log(eng::LogLevel::Error, uwr.address);
    eng::LogError("uwr.isNetworkError {}", flag(uwr.networkFailure));
    eng::LogError("uwr.isHttpError {}", flag(uwr.httpError));
    eng::LogError("uwr.responseCode {}", uwr.status);
    return true;
}

void WebRequestUtil::Get(const std::string& url, const Done& done, const eng::Callback<>& failed) {
    std::make_shared<WebRequest>(url)->Send([done, failed](WebRequest& request) {
        // Only 200 will do: a 204 without an error goes to failed too, and then nothing is logged
        // here.
        const bool arrived = !ReportUWRException(request) && request.status == 200;
        // done isn't tried unless the answer arrived. When CallSafely reports false, failed runs
        // after done has begun, so done may have left part of its work behind.
        if (!arrived || !done.CallSafely(request)) failed();
    });
}

void WebRequestUtil::GetTexture(const std::string& url, const eng::Callback<const std::shared_ptr<eng::Texture>&>& done,
                                const eng::Callback<>& failed) {
    std::make_shared<WebRequest>(url)->Send([done, failed](WebRequest& request) {
        // A failed request and an answer that gives no picture both end as null, and so in failed;
        // only the first is logged here.
        const auto texture = ReportUWRException(request) ? nullptr : request.Picture();
        texture ? done(texture) : failed();
    });
}

void WebRequestUtil::GetAssetBundle(const std::string& url, const eng::Callback<eng::Ref<eng::Bundle>>& done) {
    // The wrapper takes over the owner of done, so that it is bound to the same object. A bundle
    // that can't be had leads to no call at all.
    eng::Bundle::Open(url, {done.GetOwner(), [done](eng::Ref<eng::Bundle> bundle) {
                                if (bundle) done(bundle);
                            }});
}

// It is decoded as it plays, from a file that is gone once the clip has it open.
void WebRequestUtil::GetAudioClip(const std::string& url, const eng::Callback<std::unique_ptr<eng::SoundFile>&>& done) {
    // Numbers the files clip1, clip2 and so on, so that two downloads under way at once don't
    // write into the same one.
    static int last = 0;
    const std::string file = eng::Files::WritableFolder() + "/clip" + std::to_string(++last);
    DownloadFile(url, file, [done, file](WebRequest& request) {
        if (ReportUWRException(request)) return;
        std::unique_ptr<eng::SoundFile> clip;
        try {
            clip = std::make_unique<eng::SoundFile>(file, false);
        } catch (const eng::Error& error) {
            eng::LogError("{} is no sound: {}", request.address, error.what());
        }
        // After the attempt to open, since the clip finds the file by its name, and outside the
        // try, so that a file that is no sound is removed as well.
        eng::Files::Delete(file);
        if (clip) done(clip);
    });
}

void WebRequestUtil::DownloadFile(const std::string& url, const std::string& downloadFilePathAndName,
                                  const Done& done) {
    const auto request = std::make_shared<WebRequest>(url);
    request->file = downloadFilePathAndName;
    request->Send(done);
}

static void Upload(const std::string& url, const char* method, std::string body, const WebRequestUtil::Texts& headers,
                   const WebRequestUtil::Done& done) {
    const auto request = std::make_shared<WebRequest>(url);
    request->method = method;
    request->body = std::move(body);
    for (const auto& [name, value] : headers)
        request->SetHeader(name, value);
    request->Send(done);
}

// What is neither a letter, a digit nor one of "-_.~" becomes the number of its byte.
static std::string UrlEncoded(const std::string& text) {
    static constexpr char kDigits[] = "0123456789ABCDEF";
    std::string encoded;
    for (const char c : text) {
        // A char may be negative for bytes above 127. isalnum isn't defined for such values, and
        // the divisions below would give indexes before the start of kDigits.
        const auto byte = static_cast<unsigned char>(c);
        if (std::isalnum(byte) || std::string_view("-_.~").find(c) != std::string_view::npos) {
            encoded += c;
        } else {
            // The high half of the byte comes first: a space is 32, so 2 and 0, and becomes %20. A
            // letter outside ASCII becomes one such group for each of its bytes.
            encoded += {'%', kDigits[byte / 16], kDigits[byte % 16]};
        }
    }
    return encoded;
}

void WebRequestUtil::Post(const std::string& serverURL, const Texts& form, const Done& done) {
    std::string body;
    // The "=" is added even for empty texts, so body is empty only before the first pair and each
    // later one gets its "&". With a = 1 and b = "x y" this gives a=1&b=x%20y.
    for (const auto& [name, value] : form)
        body += (body.empty() ? "" : "&") + UrlEncoded(name) + "=" + UrlEncoded(value);
    Upload(serverURL, "POST", body, {{"Content-Type", ""}}, done);
}

static WebRequestUtil::Done WhenTaken(const WebRequestUtil::Done& done) {
    return {done.GetOwner(), [done](WebRequest& request) {
                if (!WebRequestUtil::ReportUWRException(request)) done(request);
            }};
}

void WebRequestUtil::Post2(const std::string& serverURL, const std::string& jsonStr, const Done& done) {
    Upload(serverURL, "POST", jsonStr, {{"Content-Type", ""}}, WhenTaken(done));
}

void WebRequestUtil::UploadPic(const std::string& serverURL, const eng::Texture& tex, const Done& done,
                               const Texts& headerParams) {
    UploadByPut(serverURL, tex.EncodeJpeg(85), done, headerParams);
}

void WebRequestUtil::UploadByPut(const std::string& url, const std::string& contentBytes, const Done& done,
                                 const Texts& headerParams) {
    Texts headers = headerParams;
    // Set after the copy, so it replaces an extName that the caller passed. Whatever the bytes
    // are, they are announced as jpeg.
    headers["extName"] = "jpeg";
    Upload(url, "PUT", contentBytes, headers, WhenTaken(done));
}
