// Loads that take their time. Kinds that allow it are read on two worker threads, everything else on the main thread
// when it is delivered. Belongs to the App; for the engine's own use.
#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/assets/asset_store.h"
#include "engine/base/callback.h"

namespace eng {

using AssetList = std::vector<std::shared_ptr<Asset>>;

class AssetLoader {
public:
    explicit AssetLoader(AssetStore& store);
    ~AssetLoader();
    static AssetLoader& Instance();

    // Reports in a later frame, when all are there. Those that fail are none.
    void Load(const std::vector<AssetSource>& sources, Callback<const AssetList&> loaded);

    // Delivers what is ready, in the order in which it was asked for.
    void Run();

    // Until the workers have read all that was asked for: whoever steps by hand then gets it in the same frame each
    // time.
    void AwaitWorkers();

private:
    struct Job {
        AssetSource source;
        std::shared_ptr<Asset> asset = nullptr;
        std::string error = "";
        bool done = false;  // by a worker
    };
    struct Request {
        int64_t frame;
        std::vector<std::shared_ptr<Job>> jobs;  // for each source; none for those of the main thread
        std::vector<AssetSource> sources;
        Callback<const AssetList&> loaded;
    };

    std::shared_ptr<Job> StartJob(const AssetSource& source);
    bool IsReady(const Request& request);
    std::shared_ptr<Asset> Take(const AssetSource& source, const Job* job);
    void Work();

    AssetStore& m_Store;
    std::vector<Request> m_Requests;
    std::vector<std::thread> m_Workers;

    std::mutex m_Mutex;  // for what follows, and for the results of jobs
    std::condition_variable m_Wake;
    std::condition_variable m_JobDone;
    std::deque<std::shared_ptr<Job>> m_Waiting;
    bool m_Ending = false;
};

}  // namespace eng
