// Named events between features. Models announce what has changed, forms listen and refresh themselves:
//
//     EventManager::AddListener(EventConstants::RankUI_GetList, Bind<&RankUI::OnList>(this));  // gets the GEvent
//     EventManager::Send(EventConstants::RankUI_GetList, rankType);
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/callback.h"
#include "engine/base/value.h"

struct GEvent {
    // An argument that is read as another type than it has gives that type's default. Tests want an error line, too.
    static inline bool reportsWrongTypes = false;

    class Datum : public eng::Value {
    public:
        Datum(eng::Value value, std::string_view event)
            : Value(std::move(value)), m_Event(reportsWrongTypes ? event : "") {}

        template <class T>
        T Get() const {
            return Read<T>(*this, m_Event, 0);
        }

    private:
        std::string m_Event;
    };

    explicit GEvent(std::string_view type, eng::Value data = {}) : type(type), data(std::move(data), type) {}
    GEvent(std::string_view type, std::vector<eng::Value> args)
        : type(type), data(args.empty() ? eng::Value() : args.front(), type), args(std::move(args)) {}

    // The argument when there is one of that type (see Value::Get), else T's default.
    template <class T>
    T GetData(size_t index) const {
        return index < args.size() ? Read<T>(args[index], type, index) : T();
    }

    std::string type;
    Datum data;  // the first argument, or the only datum
    std::vector<eng::Value> args;

private:
    template <class T>
    static T Read(const eng::Value& argument, std::string_view event, size_t index) {
        if (reportsWrongTypes && argument.IsOtherThan<T>()) ReportWrongType(argument, event, index, typeid(T));
        return argument.Get<T>();
    }
    static void ReportWrongType(const eng::Value& argument, std::string_view event, size_t index,
                                const std::type_info& wanted);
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
    static void DropQueued(std::string_view type);  // those that wait for Update and are no longer true

    static void Print();  // how many listen to what, as error lines
};
