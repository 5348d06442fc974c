// One of the guild's stages in the row of all. The tabs find the current one among themselves, as they are filled.
#pragma once

#include "config/rows/guild.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_toggle.h"

namespace CUI::View {

class GuildActivityTab final : public CustomToggle {
public:
    enum class GuildStageState { Underway = 1, Done, Lock };

    static inline int CurIndex = 0;  // the current stage: 0 while there is none, one past the last when all are cleared

    using CustomToggle::BindData;
    void BindData(const Velmark::Core::Model::GuildStageCfg& row);

private:
    Widget<TextBase> m_ActivityName{this, "ActivityName"};
    Widget<Image> m_Icon{this, "Icon"};
    Widget<TextBase> m_StateLabel{this, "StateLabel"};
    Widget<Node> m_Lock{this, "Lock"};

    static GuildStageState TakeTurn(int stageId);
    void SetState(GuildStageState state);
};

}  // namespace CUI::View
