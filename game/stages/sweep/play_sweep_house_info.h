#pragma once

#include "config/rows/tower.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// A chapter on the board. It is locked until it gets one.
class PlaySweepHouseInfo final : public UIBaseBehaviour {
public:
    static constexpr int kStages = 5;  // of every chapter; their ids run on from 1 without gaps

    int Index = 0;  // in the template, the number in its button's name

    void UpdateInfo(int index, const Velmark::Core::Model::SweepMainCfg& row);
    void SelectShow(bool isShow);
    void UpdateSpecialItem(const std::vector<Velmark::SweepStageInfo>& stages);

private:
    Widget<Node> m_Lock{this, "LockImg"};
    Widget<Node> m_Completed{this, "StateImg"};
    Widget<Image> m_Special{this, "SpecialImg"};
    Widget<Image> m_Select{this, "SelectImg"};
    Widget<Text> m_Title{this, "Name"};

    void OnCreate() override;

    void OnEnterBtn();

    const Velmark::Core::Model::SweepMainCfg* curSweepMainCfg = nullptr;
    bool isLock = true;
};

}  // namespace CUI::View
