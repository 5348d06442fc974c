#pragma once

#include "ui/framework/base_pop.h"

namespace CUI::View {

// Announcements that run across the top of the screen, one after another. Open it with MsgCenter::ShowMarquee.
class MarqueeTop final : public BasePop {
public:
    // Waits for its turn behind those of the same or a higher priority.
    void ShowInfo(const std::string& str, int pri);

private:
    Widget<TextBase> m_Text{this, "Text"};

    void Preprocessing() override;

    void ShowUI();

    struct MarqueeMsg {
        std::string msgInfo;
        int priority;
    };
    std::vector<MarqueeMsg> m_MarqueeList;
    Tween m_Tweener;
};

}  // namespace CUI::View
