// A long list of goals, each with its progress, its rewards and a button.
#pragma once

#include <array>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/virtual_list.h"

namespace eng::demo {

// One row of the list. It is reached when have is at least need, and need must not be 0, since the
// progress bar divides by it.
struct Goal {
    // Quality chooses the frame: 5 takes the sprite slot_5. The amount is text as shown, so it can
    // read 2万.
    struct Reward {
        int quality;
        std::string icon;
        std::string amount;
    };
    std::string title;
    int have, need;
    std::array<Reward, 2> rewards;
    bool taken;
};

// Joins the cells to their list: a cell raises onTake with its index, and the list listens.
struct GoalContext {
    Event<int> onTake;
};

class GoalCell final : public VirtualCell<Goal, GoalContext> {
public:
    void Initialize() override;
    void UpdateContent(const Goal& goal) override;

private:
    Widget<Text> m_Title{this, "Title"};
    Widget<Image> m_Progress{this, "Progress"};
    Widget<Text> m_Count{this, "Count"};
    WidgetList<Image> m_Rewards{this, "Reward"};
    Widget<Button> m_Take{this, "TakeBtn"};
    Widget<Node> m_Go{this, "GoBtn"};
    Widget<Node> m_Taken{this, "Taken"};
};

class GoalList final : public VirtualList<Goal, GoalContext> {
public:
    void OnCreate() override;

private:
    void Take(int index);
};

}  // namespace eng::demo
