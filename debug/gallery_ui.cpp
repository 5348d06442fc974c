/*
 * Fills two demonstration forms, a full screen and a pop-up, from one fixed table of goals. Each
 * InitUI hands the table to its pool, whose items show one goal apiece through BindData. The
 * screen's open button leads to the pop-up.
 */
#include "debug/gallery_ui.h"

#include "engine/base/format.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_stack_mgr.h"

ENG_CLASS(GalleryGoal, eng::Component)
ENG_CLASS(GalleryUI, BaseFullScreen)
ENG_CLASS(GalleryPop, BasePop)

namespace CUI::View {

static const std::vector<GalleryGoalInfo> kGoals{
    {"艺人达到 20 级", 20, 20}, {"通关剧场 2-6", 4, 6},      {"与伙伴约会 3 次", 1, 3}, {"为粉丝办一场见面会", 1, 1},
    {"练习室开灯 7 晚", 3, 7},  {"给猫咪梳毛 10 次", 9, 10}, {"写完一首歌", 0, 1},      {"登上第一张海报", 0, 1},
};

void GalleryGoal::BindData(const GalleryGoalInfo& goal) {
    m_Name->SetText(goal.name);
    m_Count->SetText(Format("{0}/{1}", goal.done, goal.wanted));
    // Cast before dividing, as whole numbers would give 0 for each unfinished goal: 4 of 6 fills
    // about 0.67. The wanted count must not be 0.
    m_Progress->SetFillAmount(static_cast<float>(goal.done) / static_cast<float>(goal.wanted));
}

void GalleryUI::InitUI() {
    m_Back->onClickCustom = [] { UIStackMgr::Instance().PopUIPrevious(UIType::FullScreen); };
    m_OpenBtn->onClickCustom = [] { UIManager::Instance().OpenUI<GalleryPop>(); };
    m_Goals->Create(kGoals);
}

void GalleryPop::InitUI() {
    BasePop::InitUI();
    m_Goals->Create(kGoals);
}

}  // namespace CUI::View
