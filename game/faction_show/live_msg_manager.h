// The log of the live battles' reports, which hands each new one to the board that shows them.
#pragma once

#include <string>
#include <vector>

#include "core/singleton_class.h"
#include "engine/base/ref.h"

class LiveMsgManager final : public SingletonClass<LiveMsgManager> {
public:
    struct LiveMsg {
        int RType = 0;  // the channel
        std::string Content;
    };

    struct ILiveMsg {
        virtual void PlayReport(const LiveMsg& message) = 0;

    protected:
        ~ILiveMsg() = default;
    };

    eng::Ref<ILiveMsg> LivePlayer;

    void BindPlayer(eng::Ref<ILiveMsg> player) { LivePlayer = player; }
    void PushMsg(const LiveMsg& message);
    void Clear() { MsgList.clear(); }

    std::vector<LiveMsg> GetMsgs(int type) const;  // of that channel; all with 0
    int MsgCount() const { return static_cast<int>(MsgList.size()); }

private:
    std::vector<LiveMsg> MsgList;  // the oldest first
};
