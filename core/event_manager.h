// Named events between features. Models announce what has changed, forms listen and refresh themselves:
//
//     EventManager::AddListener(EventConstants::RankUI_GetList, Bind<&RankUI::OnList>(this));  // void OnList(const
//     GEvent&) EventManager::Send(EventConstants::RankUI_GetList, rankType);
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/callback.h"
#include "engine/base/value.h"

struct GEvent {
    explicit GEvent(std::string_view type, eng::Value data = {}) : type(type), data(std::move(data)) {}
    GEvent(std::string_view type, std::vector<eng::Value> args)
        : type(type), data(args.empty() ? eng::Value() : args.front()), args(std::move(args)) {}

    // The argument when there is one of exactly that type, else T's default.
    template <class T>
    T GetData(size_t index) const {
        return index < args.size() ? args[index].Get<T>() : T();
    }

    std::string type;
    eng::Value data;  // the first argument, or the only datum
    std::vector<eng::Value> args;
};

class EventManager {
public:
    using callback = eng::Callback<const GEvent&>;

    static void AddListener(std::string_view type, const callback& fn);
    static void RemoveListener(std::string_view type, const callback& fn);
    static void RemoveListenerByType(std::string_view type);
    static bool IsExistsListener(std::string_view type, const callback& fn);

    // Calls those who listen now, in the order in which they were added, before it returns. Who is added meanwhile
    // waits for the next event, who is removed still hears this one. An error of a listener reaches the sender.
    template <class... A>
    static void Send(std::string_view type, const A&... args) {
        SendEvent(GEvent(type, std::vector<eng::Value>{eng::Value(args)...}));
    }
    static void SendEvent(const GEvent& event);

    // From any thread; Update delivers it on the main thread.
    static void SendEventAsync(GEvent event);
    static void Update();

    static void Print();  // how many listen to what, as error lines
};
