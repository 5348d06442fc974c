// The steps of one story, and how far it has come.
#pragma once

#include <map>
#include <string>

namespace Velmark::Core::Model {
struct PlotMain2Cfg;
}

enum class PlotPlayState { STOP, PLAYING, PUSE, END };  // PUSE: another story plays on top of it

class PlotData {
public:
    using Step = Velmark::Core::Model::PlotMain2Cfg;

    // What follows a story. Any other number is the story to go on with.
    static constexpr int kEndChain = -1, kResumePaused = 0;

    PlotData(int id, int gobackId);

    const int PlotId;
    const int GoBackPlotID;
    PlotPlayState State = PlotPlayState::STOP;
    std::string CurBg;  // comes back when it goes on after another story

    bool IsEmpty() const { return m_stepDatas.empty(); }
    bool IsEnd() const { return m_stepDatas.contains(m_stepIndex + 1); }  // in spite of its name: more steps follow
    std::string NextBg() const;                                           // of the steps to come

    // None when there is no such step.
    const Step* NextStepDataList();
    const Step* GotoStepDataList(int index);

    void Release() { m_stepDatas.clear(); }

private:
    void AddStepData(const Step& row);
    const Step* StepAt(int index) const;

    std::map<int, const Step*> m_stepDatas;
    int m_stepIndex = 0;
};
