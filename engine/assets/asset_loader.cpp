/*
 * Loads lists of assets without holding up the frame. Load notes a request and queues jobs for the
 * sources that a worker may read; Run later picks the finished requests, passes their results to
 * the store and calls back. Workers take jobs from the queue and fill in results under the mutex,
 * while requests and the store stay with the thread that calls Load and Run.
 */
#include "engine/assets/asset_loader.h"

#include "engine/base/log.h"
#include "engine/loop/clock.h"

namespace eng {
namespace {
AssetLoader* s_Loader = nullptr;
}

AssetLoader::AssetLoader(AssetStore& store) : m_Store(store) {
    s_Loader = this;
}

AssetLoader::~AssetLoader() {
    {
        // Set under the lock, so that a worker about to wait can't miss it. A read under way is
        // finished before the join; jobs still waiting are dropped.
        const std::lock_guard lock(m_Mutex);
        m_Ending = true;
    }
    m_Wake.notify_all();
    for (std::thread& worker : m_Workers)
        worker.join();
    s_Loader = nullptr;
}

AssetLoader& AssetLoader::Instance() {
    if (!s_Loader) throw Error("there is no application: assets need one");
    return *s_Loader;
}

void AssetLoader::Load(const std::vector<AssetSource>& sources, Callback<const AssetList&> loaded) {
    Request request{Clock::Frame(), {}, sources, std::move(loaded)};
    for (const AssetSource& source : sources)
        request.jobs.push_back(StartJob(source));
    m_Requests.push_back(std::move(request));
}

std::shared_ptr<AssetLoader::Job> AssetLoader::StartJob(const AssetSource& source) {
    // No job means that Take gets the asset from the store, which reads it then if needed.
    if (!source.kind || source.kind->thread == AssetThread::Main || m_Store.IsLoaded(source)) return nullptr;
    for (const Request& request : m_Requests) {
        for (const auto& job : request.jobs) {
            // An earlier request for the same asset shares its job, so the file is read once.
            if (job && job->source.Key() == source.Key()) return job;
        }
    }
    auto job = std::make_shared<Job>(Job{source});
    {
        const std::lock_guard lock(m_Mutex);
        m_Waiting.push_back(job);
    }
    constexpr size_t kWorkers = 2;
    if (m_Workers.size() < kWorkers) m_Workers.emplace_back([this] { Work(); });
    m_Wake.notify_one();
    return job;
}

void AssetLoader::Work() {
    std::unique_lock lock(m_Mutex);
    while (true) {
        m_Wake.wait(lock, [this] { return m_Ending || !m_Waiting.empty(); });
        if (m_Ending) return;
        const std::shared_ptr<Job> job = m_Waiting.front();
        m_Waiting.pop_front();
        // Reading goes on without the lock, so the other worker and the main thread aren't held
        // up.
        lock.unlock();
        std::shared_ptr<Asset> asset;
        // Set in advance for a function that gives none without raising an error.
        std::string error = job->source.file.name + " can't be read";
        try {
            asset = job->source.kind->read(job->source.file);
        } catch (const std::exception& raised) {
            error = raised.what();
        }
        lock.lock();
        job->asset = std::move(asset);
        job->error = std::move(error);
        job->done = true;
        m_JobDone.notify_one();
    }
}

void AssetLoader::AwaitWorkers() {
    std::unique_lock lock(m_Mutex);
    for (const Request& request : m_Requests) {
        // Waiting gives up the mutex, which the workers need to store their results.
        for (const auto& job : request.jobs)
            m_JobDone.wait(lock, [&] { return !job || job->done; });
    }
}

bool AssetLoader::IsReady(const Request& request) {
    const std::lock_guard lock(m_Mutex);
    // The frame test delays even a request whose assets are all loaded, so a callback never runs
    // inside Load.
    return request.frame < Clock::Frame() &&
           std::all_of(request.jobs.begin(), request.jobs.end(), [](const auto& job) { return !job || job->done; });
}

std::shared_ptr<Asset> AssetLoader::Take(const AssetSource& source, const Job* job) {
    // Another request may have put the asset into the store meanwhile; then that one is used. A
    // failed job is kept as none.
    if (job && !m_Store.IsLoaded(source)) {
        if (!job->asset) LogError("{}", job->error);
        return m_Store.Keep(source, job->asset);
    }
    try {
        return m_Store.Load(source);
    } catch (const std::exception& error) {
        LogError("{}", error.what());
        return nullptr;
    }
}

void AssetLoader::Run() {
    // What a callback asks for waits for the next frame.
    std::vector<Request> ready;
    for (size_t i = 0; i < m_Requests.size();) {
        if (!IsReady(m_Requests[i])) {
            ++i;
            continue;
        }
        // Requests leave the list before any callback runs, since a callback may call Load and so
        // change m_Requests.
        ready.push_back(std::move(m_Requests[i]));
        m_Requests.erase(m_Requests.begin() + static_cast<ptrdiff_t>(i));
    }
    for (const Request& request : ready) {
        // With the receiver gone, nothing is put into the store for it.
        if (request.loaded.Gone()) continue;
        AssetList assets;
        for (size_t i = 0; i < request.sources.size(); ++i)
            assets.push_back(Take(request.sources[i], request.jobs[i].get()));
        request.loaded.CallSafely(assets);
    }
}

}  // namespace eng
