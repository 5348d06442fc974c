// What can be on or off: tabs, choices, check boxes. In a group, mostly one at a time is on:
//
//     m_Auto->onValueChanged.Add(Bind<&GuildUI::SetAuto>(this));  // void SetAuto(bool isOn)
#pragma once

#include "engine/base/value.h"
#include "engine/text/text.h"
#include "engine/ui/selectable.h"
#include "ui/controls/click_event.h"
#include "ui/controls/control_marks.h"
#include "ui/framework/enter_trigger.h"
#include "ui/lists/pool_item.h"

class PlaySoundItem;

namespace CUI::UI {

class CustomToggleGroup;

class CustomToggle : public Selectable,
                     public PointerClickHandler,
                     public SubmitHandler,
                     public View::IEnterTrigger,
                     public IPoolItem<Value> {
public:
    enum class ToggleTransition { None, Fade };

    static inline bool IsClickOn = true;  // for all toggles

    Event<bool> onValueChanged;
    ClickEvent<CustomToggle> OnClickAct;  // runs first with every tap, also when the group refuses the change
    Callback<> OnClickFailed;             // tapped while it can't be used

    Ref<Graphic> graphic;  // the check mark: shown while it is on
    Ref<TextBase> Label;   // gets the colours of the group
    ToggleTransition toggleTransition = ToggleTransition::Fade;
    bool IsHideTargetGraphic = false;  // its own picture is hidden while it is on
    bool IsFindInParents = true;       // joins the group above it

    Value Data;  // tell toggles with one listener apart
    int32_t Uid = 0;

    bool IsOn() const { return m_IsOn; }
    void Set(bool value, bool sendCallback = true);

    // By which its group finds it. Its place among its siblings unless set.
    int ToggleId();
    void SetToggleId(int id) { m_ToggleId = id; }

    CustomToggleGroup* group() const { return m_Group.Get(); }
    void SetGroup(CustomToggleGroup* group);
    void TempInOut(bool isIn);  // leaves its group for a while, and comes back

    void Show(bool isShow) { node->SetActive(isShow); }
    bool IsInteractable() const override;
    void PlayEffect(bool instant);  // looks as it is

    UI_RedTip* RedTip() const { return RedTipOf(node); }
    Node* LockNode() const { return LockNodeOf(node); }

    void SetEnterState(View::EnterTriggerState state, Callback<> clickFailed) override;
    void BindData(const Value&) override {}

    void OnCreate() override;
    void OnEnable() override;
    void OnStart() override { PlayEffect(true); }
    void OnDisable() override;
    void OnAnimated() override;
    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit() override { InternalToggle(); }

private:
    template <class T>
    friend struct eng::ClassMembers;

    void InternalToggle();
    void SetToggleGroup(CustomToggleGroup* newGroup, bool setMemberValue);

    Ref<CustomToggleGroup> m_Group;
    Ref<PlaySoundItem> m_PlaySound;
    Tween m_MarkFade;
    int32_t m_ToggleId = -1;
    bool m_IsOn = false;
};

}  // namespace CUI::UI
