// Every part of the look, for those who make forms: a screen with tabs and a list, and a pop-up. Opened by name only.
#pragma once

#include "engine/ui/image.h"
#include "ui/framework/base_full_screen.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

struct GalleryGoalInfo {
    std::string name;
    int done = 0;
    int wanted = 1;
};

class GalleryGoal final : public Component, public IPoolItem<GalleryGoalInfo> {
    Widget<Text> m_Name{this, "Name"};
    Widget<Image> m_Progress{this, "Progress"};
    Widget<Text> m_Count{this, "Count"};

    void BindData(const GalleryGoalInfo& goal) override;
};

class GalleryUI final : public BaseFullScreen {
    Widget<CustomButton> m_Back{this, "BackBtn"};
    Widget<CustomButton> m_OpenBtn{this, "OpenBtn"};
    Widget<ListPool> m_Goals{this, "Goals"};

    void InitUI() override;
};

class GalleryPop final : public BasePop {
    Widget<ListPool> m_Goals{this, "Goals"};

    void InitUI() override;
};

}  // namespace CUI::View
