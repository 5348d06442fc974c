// Work that is spread over frames: one command, a pause, the next command.
//
//     m_Loading = FrameCall<std::string>(Bind<&CardUI::OnAllLoaded>(this));
//     m_Loading.EnqueCommand(Bind<&CardUI::LoadFigure>(this), name);
//     m_Loading.Run(this, 0.02f);
#pragma once

#include <deque>
#include <memory>
#include <utility>

#include "engine/base/callback.h"
#include "engine/loop/routine.h"
#include "engine/scene/component.h"

template <class T>
struct FrameCallCommand {
    void DoAction() const {
        if (!m_Act) return;
        m_Act(m_args);
        m_ActCallBack();
    }

    eng::Callback<const T&> m_Act;
    T m_args{};
    eng::Callback<> m_ActCallBack;
};

template <class T>
class FrameCall {
public:
    explicit FrameCall(eng::Callback<> finalCall = {}) : m_Work(std::make_shared<Work>()) {
        m_Work->finalCall = std::move(finalCall);
    }

    void EnqueCommand(eng::Callback<const T&> fc, T args, eng::Callback<> callback = {}) {
        EnqueCall({std::move(fc), std::move(args), std::move(callback)});
    }
    void EnqueCall(FrameCallCommand<T> fc) { m_Work->queue.push_back(std::move(fc)); }

    // The first command runs at once, the next ones after sec seconds of game time each, but never in the same frame.
    // After the last one and its pause comes the final call. Ends with the behaviour.
    void Run(eng::Component* behaviour, float sec = 0) {
        if (behaviour && !behaviour->Destroyed()) m_Routine = behaviour->Start(StartLoad(m_Work, sec));
    }
    void Stop(eng::Component* behaviour) {
        if (behaviour && !behaviour->Destroyed()) behaviour->Stop(m_Routine);
        Reset();
    }
    void Reset() {
        m_Work->queue.clear();
        m_Work->finalCall = {};
    }

private:
    struct Work {
        std::deque<FrameCallCommand<T>> queue;
        eng::Callback<> finalCall;
    };

    static eng::Routine StartLoad(std::shared_ptr<Work> work, float sec) {
        while (!work->queue.empty()) {
            const FrameCallCommand<T> command = std::move(work->queue.front());
            work->queue.pop_front();
            command.DoAction();
            co_await (sec > 0 ? eng::Seconds(sec) : eng::NextFrame());
        }
        const eng::Callback<> finalCall = work->finalCall;
        finalCall();
    }

    std::shared_ptr<Work> m_Work;
    eng::RoutineHandle m_Routine;
};
