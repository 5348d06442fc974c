#pragma once

#include "config/rows/fans.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// A letter from the leader of a group.
class FansManagerGroupLetterPop final : public BasePop {
public:
    void SetCfg(const Velmark::Core::Model::FansClassLetterCfg& cfg);

private:
    Widget<Text> m_Subject{this, "TxtNickName"};
    Widget<Text> m_Letter{this, "TxtDesc"};
    Widget<Text> m_Author{this, "TxtFansLeaderName"};
};

}  // namespace CUI::View
