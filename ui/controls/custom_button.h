// The button of every form. It acts when the finger goes down, unless it also knows a long press:
//
//     m_Confirm->onClickCustom = Bind<&ShopUI::Buy>(this);  // void Buy(), or void Buy(CustomButton* btn)
#pragma once

#include <string>

#include "core/timer_heap.h"
#include "engine/base/value.h"
#include "engine/text/text.h"
#include "engine/ui/selectable.h"
#include "ui/controls/click_event.h"
#include "ui/controls/control_marks.h"
#include "ui/framework/enter_trigger.h"
#include "ui/lists/pool_item.h"

namespace CUI::UI {

class CustomButtonGroup;

class CustomButton : public Selectable, public SubmitHandler, public View::IEnterTrigger, public IPoolItem<Value> {
public:
    static inline bool IsClickOn = true;         // for all buttons
    static inline Ref<CustomButton> WhoseClick;  // runs now

    ClickEvent<CustomButton> onClickCustom;
    Callback<> onClickNewGuide;  // of the tutorial; runs first
    ClickEvent<CustomButton> onLongPress;
    ClickEvent<CustomButton> onPressDown;
    ClickEvent<CustomButton> onPressUp;
    Callback<> OnClickFailed;  // pressed while it can't be clicked

    Ref<TextBase> txtLabel;
    int32_t btnIndex = 0;          // tells buttons with one handler apart
    Value Data;                    // the same for anything else
    uint32_t ClickInterval = 0;    // milliseconds for which it rests after a click, and until what it asked is answered
    uint32_t LongPressTime = 0;    // milliseconds; with it, the button acts when the finger lifts before
    bool isFindInParents = false;  // joins the CustomButtonGroup above it
    bool IsNormalSound = true;     // clicks are heard
    float pressedDrop = 0;         // units by which the label sinks under the finger

    void Show(bool isShow) { node->SetActive(isShow); }
    const std::string& goName() const { return node->name; }

    void SetLabel(const std::string& text);
    void SetIcon(std::shared_ptr<Sprite> sprite);

    void SetLock(bool lock) { SetInteractable(!lock); }
    bool IsLock() const { return m_IsLock; }  // it rests after a click
    bool IsInteractable() const override;

    void Press();  // as if a finger did

    // For what a click leads to later, behind a question: the button, if any, rests until all that is asked in this
    // call is answered.
    static void ActFor(const Ref<CustomButton>& button, const Callback<>& act);

    void SetGroup(CustomButtonGroup* group);

    UI_RedTip* RedTip() const { return RedTipOf(node); }
    Node* LockNode() const { return LockNodeOf(node); }

    void SetEnterState(View::EnterTriggerState state, Callback<> clickFailed) override;
    void BindData(const Value& data) override;

    void OnCreate() override;
    void OnDestroy() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnSubmit() override;

protected:
    void DoClickAction();
    void OnStateChange(ControlState state, bool instantly) override;

private:
    struct Requests {
        size_t first, last;  // by NetManager::SentCount
    };
    static Requests Act(const Ref<CustomButton>& button, const Callback<>& act);
    void Rest(Requests asked);
    void RestUntilAnswered(Requests asked);

    Ref<CustomButtonGroup> m_Group;
    Timer m_LongPressTimer, m_RestTimer;
    bool m_IsLock = false;
    bool m_IsSunk = false;
};

}  // namespace CUI::UI
