// A work of another player, only to look at.
#pragma once

#include "game/star_video/work_widgets.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class StarVideoBeginCreatOfOthersPop final : public BasePop {
public:
    void SetDataOfOthers(const std::shared_ptr<const Velmark::AVWorkInfo>& info);
    void ReleaseSelf() override;

private:
    WorkFaceWidgets m_Face{this, "attrPool"};
    WorkScriptWidgets m_Script{this};

    void OnDisplay() override;
    void OnHide() override;

    void HideBackground();

    bool m_ShowsBackground = false;  // not while the screen below needs its own
};

}  // namespace CUI::View
