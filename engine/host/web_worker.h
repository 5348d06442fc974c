// Carries requests out on a thread of its own, eight at once. Belongs to the application; for the engine's own use.
#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/host/web_request.h"

namespace eng {

// Travels to the worker and back as a whole, so that nothing is shared: the worker reads the request and writes the
// answer, everything else is left to the main thread.
struct WebJob {
    std::shared_ptr<WebRequest> request;
    Callback<WebRequest&> done;
    int64_t frame = 0;  // in which it was sent
    WebAnswer answer;
};

class WebTransfer;

class WebWorker {
public:
    WebWorker();
    ~WebWorker();  // drops what is under way

    void Add(std::unique_ptr<WebJob> job);
    std::vector<std::unique_ptr<WebJob>> TakeFinished();

private:
    void Run();
    bool BeginWaiting();
    bool CollectFinished();

    void* m_Multi;  // the web library's side of it
    std::vector<std::unique_ptr<WebTransfer>> m_Transfers;

    std::mutex m_Mutex;  // of all below
    std::deque<std::unique_ptr<WebJob>> m_Waiting;
    std::vector<std::unique_ptr<WebJob>> m_Finished;
    bool m_Ending = false;

    std::thread m_Thread;
};

}  // namespace eng
