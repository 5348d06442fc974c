/*
 * Takes sent requests, gets their answers and runs their callbacks from Run, in a later frame than
 * the sending. A packaged address goes straight to the finished list and its file is read when its
 * turn comes; other addresses go to the worker, which starts with the first of them. Answer fills
 * in the request and marks it done before the callback, which therefore sees it complete. The job
 * holds the request, so it lives until the callback has returned.
 */
#include <strings.h>

#include "engine/base/error.h"
#include "engine/gfx/texture.h"
#include "engine/host/files.h"
#include "engine/host/web_worker.h"
#include "engine/loop/clock.h"
#include "engine/loop/system.h"

namespace eng {
namespace {

WebAnswer ReadPackaged(const std::string& name, const std::string& target) {
    WebAnswer answer;
    std::optional<std::string> bytes;
    if (const auto path = Files::FindPackaged(name)) bytes = Files::Read(*path);
    // A missing file and a refused name look like a web server's 404, so callers can handle both
    // kinds of address alike.
    if (!bytes) {
        answer.error = "there is no such packaged file";
        answer.status = 404;
        answer.httpError = true;
        return answer;
    }
    answer.status = 200;
    if (target.empty()) {
        answer.bytes = std::move(*bytes);
        return answer;
    }
    try {
        Files::Write(target, *bytes);
    } catch (const std::exception& error) {
        // The status stays 200, as the packaged file was found; only the error text tells that the
        // target couldn't be written.
        answer.error = error.what();
    }
    return answer;
}

}  // namespace

class WebSystem final : public System {
public:
    WebSystem() { s_Instance = this; }
    ~WebSystem() override { s_Instance = nullptr; }

    static WebSystem& Instance() {
        if (!s_Instance) throw Error("there is no application to send requests");
        return *s_Instance;
    }

    void Add(std::unique_ptr<WebJob> job) {
        if (Files::PackagedName(job->request->address)) {
            m_Finished.push_back(std::move(job));
            return;
        }
        if (!m_Worker) m_Worker = std::make_unique<WebWorker>();
        m_Worker->Add(std::move(job));
    }

    void Run() override {
        if (m_Worker) {
            for (auto& job : m_Worker->TakeFinished())
                m_Finished.push_back(std::move(job));
        }
        // Those sent in this frame, by a callback for one, are left for the next.
        const auto isNew = [](const auto& job) { return job->frame == Clock::Frame(); };
        // Splits the list and keeps the order within both parts. With jobs sent in frames 7, 8 and
        // 7 and the clock at 8, the two of frame 7 are due and the other stays.
        const auto firstNew = std::stable_partition(m_Finished.begin(), m_Finished.end(), std::not_fn(isNew));
        // The due jobs leave m_Finished before the first callback runs, because a callback may
        // send a request, and Add could then change the list during the loop.
        std::vector<std::unique_ptr<WebJob>> due(std::make_move_iterator(m_Finished.begin()),
                                                 std::make_move_iterator(firstNew));
        m_Finished.erase(m_Finished.begin(), firstNew);
        for (auto& job : due)
            Answer(std::move(job));
    }

private:
    static void Answer(std::unique_ptr<WebJob> job) {
        WebRequest& request = *job->request;
        const auto packaged = Files::PackagedName(request.address);
        // Assigns the WebAnswer part alone, so the address, headers and other settings of the
        // request stay as they were.
        static_cast<WebAnswer&>(request) = packaged ? ReadPackaged(*packaged, request.file) : std::move(job->answer);
        request.m_Done = true;
        job->done.CallSafely(request);
    }

    static inline WebSystem* s_Instance = nullptr;

    // Packaged jobs from Add and web jobs from the worker, in the order in which they got here.
    std::vector<std::unique_ptr<WebJob>> m_Finished;
    std::unique_ptr<WebWorker> m_Worker;
};

std::unique_ptr<System> MakeWeb(const AppOptions&) {
    return std::make_unique<WebSystem>();
}

void WebRequest::SetHeader(const std::string& name, const std::string& value) {
    // A line break would begin a header of the sender's choice.
    const auto isControl = [](unsigned char c) { return c < ' ' || c == 127; };
    if (std::any_of(name.begin(), name.end(), isControl) || std::any_of(value.begin(), value.end(), isControl))
        throw Error("a header with a control character");
    // Names are compared without regard to case, so "accept" replaces "Accept". The new header
    // goes to the end of the list.
    std::erase_if(m_Headers, [&](const auto& header) { return strcasecmp(header.first.c_str(), name.c_str()) == 0; });
    m_Headers.emplace_back(name, value);
}

void WebRequest::Send(Callback<WebRequest&> done) {
    if (m_Sent) throw Error("a request is sent once");
    m_Sent = true;
    // The request has to belong to a shared_ptr already, or shared_from_this throws. The job's
    // share keeps it alive even if the caller lets go of it.
    WebSystem::Instance().Add(std::unique_ptr<WebJob>(new WebJob{shared_from_this(), std::move(done), Clock::Frame()}));
}

std::shared_ptr<Texture> WebRequest::Picture() const {
    const auto picture = Texture::FromBytes(bytes);
    const bool hasShapes = picture && picture->Source();  // which may take any time to draw
    // A picture that has a Source is given out for a packaged address only; from a web server it
    // counts as none.
    return hasShapes && !Files::PackagedName(address) ? nullptr : picture;
}

}  // namespace eng
