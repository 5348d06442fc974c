/*
 * Gathers the config rows of one story in a map by step id and walks through them by number. The
 * ids must follow each other without a gap, as the next step is looked up at the current index
 * plus one.
 */
#include "game/story/plot_data.h"

#include "config/config_service.h"

using Velmark::Core::XProto::ConfigService;

PlotData::PlotData(int id, int gobackId) : PlotId(id), GoBackPlotID(gobackId) {
    for (const Step& row : ConfigService::Instance().PlotMain2CfgList) {
        if (row.PlotId == id) AddStepData(row);
    }
}

void PlotData::AddStepData(const Step& row) {
    // The first row wins when a step id occurs twice. The map keeps pointers, so the rows must
    // outlive it.
    m_stepDatas.try_emplace(row.StepID, &row);
}

const PlotData::Step* PlotData::StepAt(int index) const {
    const auto found = m_stepDatas.find(index);
    return found == m_stepDatas.end() ? nullptr : found->second;
}

const PlotData::Step* PlotData::NextStepDataList() {
    // The index moves on even when no step is found, unlike in GotoStepDataList.
    return StepAt(++m_stepIndex);
}

const PlotData::Step* PlotData::GotoStepDataList(int index) {
    const Step* step = StepAt(index);
    if (step) m_stepIndex = index;
    return step;
}

std::string PlotData::NextBg() const {
    for (int index = m_stepIndex + 1; const Step* step = StepAt(index); ++index) {
        if (!step->BgResourceID.empty()) return step->BgResourceID;
    }
    return "";
}
