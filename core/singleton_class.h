// Gives a class one shared instance, made on first use. For any thread.
//
//     class UIPopEventManager final : public SingletonClass<UIPopEventManager> { … };
//     UIPopEventManager::Instance().Next();
#pragma once

#include <atomic>
#include <mutex>

#include "engine/loop/app.h"

template <class T>
class SingletonClass {
public:
    static T& Instance() {
        if (T* made = s_Instance) return *made;
        const std::lock_guard lock(s_Lock);
        if (!s_Instance) {
            s_Instance = new T;
            if (eng::App::Exists()) eng::App::OnShutdown(&Release);
        }
        return *s_Instance;
    }

    static bool Exists() { return s_Instance; }

protected:
    SingletonClass() = default;

private:
    // Instances hold things of the engine, so they go before it does, the last one first.
    static void Release() { delete s_Instance.exchange(nullptr); }

    static inline std::mutex s_Lock;
    static inline std::atomic<T*> s_Instance = nullptr;
};
