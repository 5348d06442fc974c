#pragma once

#include "config/rows/lessons.h"
#include "engine/ui/image.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// The quiz: one question after the other, until the course has had all its lessons.
class ExpInstanceFAQPop final : public BasePop {
public:
    void SetData(int lessonID, int subLessonID);

private:
    Widget<Text> m_Question{this, "txtDesc"};
    WidgetList<CustomButton> m_Answers{this, "CustomBtn"};
    Widget<Image> m_Mark{this, "askImage"};
    Widget<Node> m_ScoreGroup{this, "goScore"};
    Widget<Text> m_Score{this, "txtScore"};

    void AddListeners() override;
    void InitUI() override;

    void Answer(int number);
    void ShowVerdict();
    void GoOn();

    const Velmark::Core::Model::CourseLessonCfg* courseLessonCfg = nullptr;
    int m_LessonID = 0, m_SubLessonID = 0;
    int maxFAQ = 0;              // questions of the course
    int trueID = 0;              // the right answer, from 1
    bool NoClickStatue = false;  // an answer is given
    std::string delayID;
};

}  // namespace CUI::View
