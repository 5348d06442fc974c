/*
 * Runs the transfers of all web requests on one thread. Add queues a job and wakes the thread,
 * which makes transfers of waiting jobs, lets curl move them on and puts finished jobs where
 * TakeFinished fetches them. The mutex guards the two queues and the ending flag; the transfers
 * belong to the thread alone until it has been joined.
 */
#include "engine/host/web_worker.h"

#include <curl/curl.h>

#include "engine/host/web_transfer.h"

namespace eng {
namespace {
constexpr size_t kConnections = 8;
}

WebWorker::WebWorker() {
    // A static local, so the library is set up once however many workers are made.
    static const CURLcode s_Ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    static_cast<void>(s_Ready);
    m_Multi = curl_multi_init();
    // Started last, because Run uses m_Multi at once.
    m_Thread = std::thread(&WebWorker::Run, this);
}

WebWorker::~WebWorker() {
    {
        const std::lock_guard lock(m_Mutex);
        m_Ending = true;
    }
    // Otherwise the thread could sleep for up to a second before it sees the flag.
    curl_multi_wakeup(m_Multi);
    m_Thread.join();
    // The join comes first, as the thread uses this list without a lock. Each handle has to leave
    // m_Multi before its transfer destroys it.
    for (const auto& transfer : m_Transfers)
        curl_multi_remove_handle(m_Multi, transfer->Handle());
    m_Transfers.clear();
    curl_multi_cleanup(m_Multi);
}

void WebWorker::Add(std::unique_ptr<WebJob> job) {
    {
        const std::lock_guard lock(m_Mutex);
        m_Waiting.push_back(std::move(job));
    }
    curl_multi_wakeup(m_Multi);
}

std::vector<std::unique_ptr<WebJob>> WebWorker::TakeFinished() {
    const std::lock_guard lock(m_Mutex);
    return std::exchange(m_Finished, {});
}

void WebWorker::Run() {
    constexpr int kLongestWait = 1000;  // milliseconds; a new request ends it
    while (BeginWaiting()) {
        int running = 0;
        curl_multi_perform(m_Multi, &running);
        // After a finished transfer the loop goes round without a pause, so that a waiting job
        // gets the free place.
        if (!CollectFinished()) curl_multi_poll(m_Multi, nullptr, 0, kLongestWait, nullptr);
    }
}

// False when the application ends.
bool WebWorker::BeginWaiting() {
    const std::lock_guard lock(m_Mutex);
    // With eight under way, a ninth job waits until CollectFinished has removed one.
    while (!m_Waiting.empty() && m_Transfers.size() < kConnections) {
        m_Transfers.push_back(std::make_unique<WebTransfer>(std::move(m_Waiting.front())));
        m_Waiting.pop_front();
        curl_multi_add_handle(m_Multi, m_Transfers.back()->Handle());
    }
    return !m_Ending;
}

// Answers whether there were any, which leaves room for others.
bool WebWorker::CollectFinished() {
    bool any = false;
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(m_Multi, &left)) {
        const auto done = std::find_if(m_Transfers.begin(), m_Transfers.end(), [&](const auto& transfer) {
            return transfer->Handle() == message->easy_handle;
        });
        // The message is no longer valid once the handle is removed, so its result is read before
        // that.
        auto job = (*done)->End(message->data.result);
        curl_multi_remove_handle(m_Multi, (*done)->Handle());
        m_Transfers.erase(done);
        const std::lock_guard lock(m_Mutex);
        m_Finished.push_back(std::move(job));
        any = true;
    }
    return any;
}

}  // namespace eng
