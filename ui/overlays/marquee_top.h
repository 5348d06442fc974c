#pragma once

#include "engine/ui/group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Announcements that run across the top of the screen, one after another. Open it with MsgCenter::ShowMarquee.
class MarqueeTop final : public BasePop {
public:
    // Waits for its turn behind those of the same or a higher priority.
    void ShowInfo(const std::string& str, int pri);

    void OnFrame() override;

private:
    Widget<Group> m_Bar{this, "Bar"};
    Widget<TextBase> m_Text{this, "Text"};

    void ShowUI();

    struct MarqueeMsg {
        std::string msgInfo;
        int priority;
    };
    std::vector<MarqueeMsg> m_MarqueeList;
    Tween m_Tweener;
    float m_Outside = 0;  // how far from the middle a text is out of sight
};

}  // namespace CUI::View
