#pragma once

#include "engine/input/pointer.h"
#include "engine/scene/widget.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// What forms and their parts have in common: they are set up once, and shown and hidden any number of times.
class BaseFormsBehaviour : public UIBaseBehaviour, public HitFilter {
public:
    // Nothing happens when it is so already.
    void Show(bool isShow, bool isAnim = false);
    bool IsVisible() const { return m_IsVisible; }
    bool IsAnimOpen() const { return m_IsAnimOpen; }  // as the last Show wanted it

    // Shows or locks widgets by the player's level.
    void RefreshWidget();

    bool UILock = false;      // the form must not be closed now
    bool UIAnimLock = false;  // it can't be touched, since it is coming or going
    bool m_IsInitUI = false;  // InitUI has run

    Ref<Node> ParentNode;  // where it is shown
    std::string TemplateName;

    void OnCreate() override { AwakeBase(); }
    bool Accepts(Vec2, const Camera*) override { return !UIAnimLock; }

protected:
    virtual void Preprocessing() {}  // gives it its name and place; runs before anything else
    virtual void InitData() {}       // both once, when it is shown for the first time
    virtual void InitUI() {}
    virtual void OnDisplay() {}  // whenever it is shown
    virtual void AskServer() {}  // for what it shows: after OnDisplay, after a lost connection, and at midnight
    virtual void OnHide() {}     // whenever it is hidden, not when it is destroyed

    // For a form that shows something else now, as another tab does. One that is still opening asks anyway.
    void AskAgain();

    // Put it in place and take it away.
    virtual void Display();
    virtual void Hide();

    // Animations of coming and going. They call `done` at their end.
    virtual void DisplayAnim(Callback<> done) { done(); }
    virtual void HideAnim(Callback<> done) { done(); }

    void AwakeBase();

private:
    void ExecuteDisplay();
    void ExecuteHide();
    void SetVisible(bool visible);

    bool m_IsVisible = false;
    bool m_IsOnDisplay = false;
    bool m_IsOpening = false;
    bool m_IsAnimOpen = true;
};

}  // namespace CUI::View
