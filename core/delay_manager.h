// The delayed calls that are pending, by their ids. Features ask for them through ToolKit.
#pragma once

#include <map>
#include <string>

#include "core/delegate_enums.h"
#include "core/singleton_class.h"
#include "engine/loop/calls.h"

class DelayManager final : public SingletonClass<DelayManager> {
public:
    // Each ends an earlier call with the same id. An empty one asks for an id of its own.
    std::string AddDelay(float t, const DelegateEnums::NoneParam& fn, const std::string& ID, bool realTimeMode);
    std::string AddDelay(float t, const DelegateEnums::DataParam& fn, const eng::Value& data, const std::string& ID,
                         bool realTimeMode);

    void StopDelay(const std::string& ID);
    void StopDelay(const DelegateEnums::NoneParam& fn);
    void StopDelay(const DelegateEnums::DataParam& fn);

private:
    struct Caller {
        DelegateEnums::NoneParam none;
        DelegateEnums::DataParam withData;
        eng::Value data;
        eng::CallId call = 0;
    };

    std::string Add(float t, Caller caller, std::string ID, bool realTimeMode);
    template <class Match>
    void StopAll(Match match);
    void Finish(const std::string& ID);

    std::map<std::string, Caller> m_Pending;
    int m_AutoId = 10000;
};
