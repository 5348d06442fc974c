#pragma once

#include "engine/text/text.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Brings idle earnings at once: a few times a day for free, then for diamonds.
class HookSpeedPop final : public BasePop {
public:
    void SetData(const Velmark::IdlePlayInfo& info);

private:
    Widget<CustomButton> m_BtnAddSpeed{this, "btnAddSpeed"};
    Widget<Node> m_NoTimes{this, "NoTimes"};
    Widget<Node> m_Free{this, "Free"};
    Widget<Node> m_Cost{this, "Cost"};
    Widget<Text> m_Content2{this, "Content2"};  // the price
    Widget<Text> m_Content3{this, "Content3"};  // times for free
    Widget<Text> m_Content4{this, "Content4"};  // times for diamonds

    void AddListeners() override;
    void InitUI() override;

    void AddSpeedHandler();
    void IdleInfoAddHandler() { OnClickCloseBtn(nullptr); }

    int m_FreeNum = 0;
    int m_FeeNum = 0;
    int m_UseGem = 0;
};

}  // namespace CUI::View
