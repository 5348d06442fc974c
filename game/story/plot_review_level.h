// The map of a chapter: its parts, and the places where the story forks.
#pragma once

#include <vector>

#include "engine/scene/component.h"
#include "ui/framework/names.h"

namespace CUI::View {

class PlotReviewItemInBtn;
class PlotReviewItemInSelect;

class PlotReviewLevel final : public Component {
public:
    void InitData(const std::vector<int>& finished);

private:
    void OnCreate() override { InitCfg(); }

    void InitCfg();
    void JudgeWeakGuide() const;

    std::vector<Ref<PlotReviewItemInBtn>> btnList;
    std::vector<Ref<PlotReviewItemInSelect>> selectList;
};

}  // namespace CUI::View
