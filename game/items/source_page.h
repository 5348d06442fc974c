#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

enum class Link;

namespace CUI::View {

// A place where a thing is to be had.
class SourcePathItem final : public UIBaseBehaviour {
public:
    void RefreshUI(int channelId, Callback<> onclick);  // a row of ItemSourceCfg

private:
    Widget<TextBase> m_Name{this, "ChannelName"};
    Widget<TextBase> m_Condition{this, "ChannelCondition"};
    Widget<CustomButton> m_GotoBtn{this, "GotoBtn"};

    void OnClickGoto();

    Link m_Link{};
    Callback<> m_OnClick;
};

class SourcePage final : public UIBaseBehaviour {
public:
    void RefreshUI(const std::vector<int>& sourceIds,
                   const Callback<>& onclick);  // runs when the player has gone there

private:
    Widget<ListPool> m_SourcePathPool{this, "SourceList"};
};

}  // namespace CUI::View
