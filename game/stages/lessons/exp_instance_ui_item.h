/*
 * Declares a card of the course board that can be filled again with another course. Its state is
 * held in courseInfo, which BindData sets and the button handlers read.
 */
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_event_listener.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::View {

// A course on the board.
class ExpInstanceUIItem final : public BaseEventListener, public IPoolItem<CourseInfoPtr> {
    Widget<Text> m_Level{this, "txtLevel"};
    Widget<Text> m_Name{this, "txtName"};
    Widget<Text> m_Exp{this, "txtExp"};
    Widget<Text> m_OpenTime{this, "txtOpenTime"};
    Widget<Image> m_Picture{this, "imgType"};
    // As many are lit as the lesson's difficulty, counted from the first.
    WidgetList<Node> m_Stars{this, "imgNDlist"};
    Widget<Node> m_UnLockUI{this, "unLockUI"};
    Widget<Node> m_LockUI{this, "lockUI"};
    // This and the next three groups exclude each other; ShowOnly switches them together.
    Widget<Node> m_Select{this, "goSelect"};
    Widget<Node> m_Doing{this, "goDoing"};
    Widget<Node> m_See{this, "goSee"};
    Widget<Node> m_Get{this, "goGet"};
    Widget<CustomButton> m_UpgradeBtn{this, "btnUpgrade"};
    Widget<CustomButton> m_SelectBtn{this, "btnSelectClass"};
    Widget<CustomButton> m_GoBtn{this, "btnGo"};
    Widget<CustomButton> m_GiveUpBtn{this, "btnGiveUp"};
    Widget<CustomButton> m_SeeBtn{this, "btnSee"};
    Widget<CustomButton> m_GetBtn{this, "btnGet"};
    Widget<UI_RedTip> m_RedTip{this, "redTip"};

    void AddListeners() override;
    void BindData(const CourseInfoPtr& info) override;

    void ShowActions();
    // Takes one of the four groups, or null to hide them all.
    void ShowOnly(const Node* actions);
    void OnUpgraded(const GEvent& event);

    // Defined in the .cpp, so it can be used only there unless the body moves here.
    template <class Pop>
    void Open();
    void Select();
    void GoOn();
    void GiveUp();

    // Null until the first BindData with a course; a null passed later leaves the previous one in
    // place.
    CourseInfoPtr courseInfo;
};

}  // namespace CUI::View
