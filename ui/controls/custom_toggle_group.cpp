/*
 * Keeps a set of toggles consistent: one that goes on is reported to NotifyToggleOn, which
 * switches the others off unless MultiOn is set, then shows the linked page and calls the
 * listeners. Toggles register themselves, and once MaxRegisterNum are there, Changed picks the one
 * for SetOnIndex. Fill makes toggles from a pool and holds that automatic choice back until the
 * last has its data.
 */
#include "ui/controls/custom_toggle_group.h"

#include "engine/base/error.h"
#include "engine/base/format.h"

ENG_CLASS(CustomToggleGroup, eng::Component, FIELD(E_OnNotifyToggleOn), FIELD(GroupLock), FIELD(allowSwitchOff),
          FIELD(MultiOn), FIELD(LabelSelectColor), FIELD(LabelNormalColor), FIELD(MaxRegisterNum), FIELD(SetOnIndex),
          FIELD(IsAutoSetOn), FIELD(LinkPagesRoot))

namespace CUI::UI {

constexpr int kItemsPerStep = 5;
constexpr float kStepSeconds = 0.02f;

void CustomToggleGroup::RegisterToggle(CustomToggle* toggle) {
    if (std::ranges::find(m_Toggles, toggle) != m_Toggles.end()) return;
    m_Toggles.push_back(toggle);
    Changed();
}

void CustomToggleGroup::UnregisterToggle(CustomToggle* toggle) {
    if (std::erase(m_Toggles, toggle)) Changed();
}

void CustomToggleGroup::Changed() {
    // Runs after leaving as well as joining. With MaxRegisterNum at 0 an emptied list matches too,
    // but SetToggleOn then finds no id in range.
    if (IsAutoSetOn && std::ssize(m_Toggles) == MaxRegisterNum) SetToggleOn(SetOnIndex);
}

void CustomToggleGroup::NotifyToggleOn(CustomToggle* toggle) {
    if (std::ranges::find(m_Toggles, toggle) == m_Toggles.end()) {
        throw Error(Format("CustomToggle {0} is not part of ToggleGroup {1}", toggle->node->Path(), node->Path()));
    }
    if (!MultiOn) {
        // The caller is on already, so AnyTogglesOn is true and the others can go off without
        // being put back.
        TogglesMap([=](CustomToggle* other) {
            if (other != toggle) other->Set(false);
        });
    }
    SetLinkPagesActive(toggle->ToggleId());
    showPage.CallSafely(toggle->ToggleId());
    E_OnNotifyToggleOn(toggle);
}

// Asked for taps only; Set from code ignores GroupLock and SelectValidate.
bool CustomToggleGroup::AllowsClick(const CustomToggle& toggle) const {
    if (GroupLock || (toggle.IsOn() && !allowSwitchOff)) return false;
    return !SelectValidate || SelectValidate(!toggle.IsOn());
}

void CustomToggleGroup::SetLinkPagesActive(int index) {
    if (!LinkPagesRoot || LinkPagesRoot->ChildCount() < index) return;
    for (int i = 0; i < LinkPagesRoot->ChildCount(); ++i)
        LinkPagesRoot->Child(i)->SetActive(i == index);
}

std::vector<CustomToggle*> CustomToggleGroup::FindAll(const Filter& filter) const {
    std::vector<CustomToggle*> found;
    for (const Ref<CustomToggle>& toggle : m_Toggles) {
        if (toggle && (!filter || filter(*toggle))) found.push_back(toggle.Get());
    }
    return found;
}

// Unlike in FindAll, an empty filter finds nothing here.
CustomToggle* CustomToggleGroup::Find(const Filter& filter) const {
    const auto found = filter ? FindAll(filter) : std::vector<CustomToggle*>();
    return found.empty() ? nullptr : found.front();
}

std::vector<CustomToggle*> CustomToggleGroup::ActiveToggles() const {
    return FindAll([](const CustomToggle& toggle) { return toggle.IsOn(); });
}

bool CustomToggleGroup::AnyTogglesOn() const {
    return !ActiveToggles().empty();
}

void CustomToggleGroup::TogglesMap(const std::function<void(CustomToggle*)>& action) const {
    if (!action) return;
    // Works on a copy of the list, so an action may make toggles join or leave.
    for (CustomToggle* toggle : FindAll())
        action(toggle);
}

void CustomToggleGroup::SetAllTogglesOff() {
    // Without this, Set would put the last one back on.
    const bool allowed = std::exchange(allowSwitchOff, true);
    TogglesMap([](CustomToggle* toggle) { toggle->Set(false); });
    allowSwitchOff = allowed;
}

void CustomToggleGroup::SetToggleOn(int id) {
    // Everything goes off first, so a toggle that was already on gets onValueChanged with false
    // and then true. An id out of range, such as 3 among 3 toggles, leaves all off.
    SetAllTogglesOff();
    if (id < 0 || id >= std::ssize(m_Toggles)) return;
    SetToggleOn([=](CustomToggle& toggle) { return toggle.ToggleId() == id; });
}

void CustomToggleGroup::SetToggleOn(const Filter& filter) {
    TogglesMap([&](CustomToggle* toggle) { toggle->Set(filter(*toggle)); });
}

void CustomToggleGroup::Create(int count, Callback<CustomToggle*> each, Callback<> end,
                               const std::string& itemTemplate) {
    if (!itemTemplate.empty()) {
        ItemsPool()->SetLoadNumberFrame(kItemsPerStep);
        ItemsPool()->LoadInterval = kStepSeconds;
    }
    Fill(
        count, [each = std::move(each)](CustomToggle* toggle, int) { each(toggle); }, std::move(end), itemTemplate);
}

// Toggles join the group as they appear, so the first one may only be switched on when the last one knows its datum.
void CustomToggleGroup::Fill(int count, Callback<CustomToggle*, int> prepare, Callback<> end,
                             const std::string& itemTemplate) {
    if (!itemTemplate.empty()) ItemsPool()->SetItem(itemTemplate);
    MaxRegisterNum = 0;
    ItemsPool()->Create(count, [=, this](int index) {
        auto* toggle = ItemsPool()->GetItemComponent<CustomToggle>(index);
        if (!toggle) throw Error(Format("{0} makes items that are no toggles", node->Path()));
        // Data and id must be there before joining, as registering the last toggle may switch one
        // on at once.
        prepare(toggle, index);
        const bool isLast = index == count - 1;
        // For 3 items the limit stays 0 until index 2. SetGroup then takes the toggle out and
        // registers it again, so the count reaches 3 and Changed can pick SetOnIndex.
        if (isLast) MaxRegisterNum = count;
        toggle->SetGroup(this);
        if (isLast) end();
    });
}

}  // namespace CUI::UI
