// Toggles of which one is on: tabs, choices in a list. They join the group above them as long as they are shown.
//
//     m_Tabs->E_OnNotifyToggleOn = Bind<&ShopUI::ShowTab>(this);  // in InitUI; void ShowTab(CustomToggle* tab)
//     m_Tabs->SetToggleOn(0);                                     // in OnDisplay: during InitUI none has joined yet
//
// A group can also make its toggles, by the items that its ListPool knows or those of a template:
//
//     m_Guilds->Create(guilds, {}, "GuildToggle");  // each is an IPoolItem<GuildInfo>; its ToggleId is its place
#pragma once

#include <functional>

#include "ui/controls/click_event.h"
#include "ui/controls/custom_toggle.h"
#include "ui/lists/list_pool.h"

namespace CUI::UI {

class CustomToggleGroup : public Component {
public:
    using Filter = std::function<bool(CustomToggle&)>;

    ClickEvent<CustomToggle> E_OnNotifyToggleOn;  // with every toggle that is switched on
    std::function<bool(bool)> SelectValidate;     // may refuse the state that a tap would give

    bool GroupLock = false;       // taps change nothing
    bool allowSwitchOff = false;  // a tap on the one that is on switches it off
    bool MultiOn = false;         // several may be on
    Color LabelSelectColor;
    Color LabelNormalColor;

    // When this many toggles are there, the one of that id is switched on.
    int32_t MaxRegisterNum = 0;
    int32_t SetOnIndex = 0;
    bool IsAutoSetOn = true;

    // Its children are the pages: the one with the number of the toggle that is on is shown.
    Ref<Node> LinkPagesRoot;
    void SetLinkPagesActive(int index);
    Callback<int> showPage;  // for pages that are sub-forms; see BaseForms::BindTabsWithPages

    bool AnyTogglesOn() const;
    std::vector<CustomToggle*> ActiveToggles() const;  // those that are on
    CustomToggle* Find(const Filter& filter) const;
    std::vector<CustomToggle*> FindAll(const Filter& filter = nullptr) const;
    void TogglesMap(const std::function<void(CustomToggle*)>& action) const;

    void SetAllTogglesOff();
    void SetToggleOn(int id);  // and all others off
    void SetToggleOn(const Filter& filter);

    // The last callback runs when all are there.
    void Create(int count, Callback<CustomToggle*> each, Callback<> end = {}, const std::string& itemTemplate = "");
    template <std::ranges::input_range R>
    void Create(const R& datas, Callback<> end = {}, const std::string& itemTemplate = "");
    ListPool* ItemsPool() const { return node->GetOrAdd<ListPool>(); }

    // For the toggles.
    void RegisterToggle(CustomToggle* toggle);
    void UnregisterToggle(CustomToggle* toggle);
    void NotifyToggleOn(CustomToggle* toggle);
    bool AllowsClick(const CustomToggle& toggle) const;

private:
    void Changed();
    void Fill(int count, Callback<CustomToggle*, int> prepare, Callback<> end, const std::string& itemTemplate);

    std::vector<Ref<CustomToggle>> m_Toggles;
};

template <std::ranges::input_range R>
void CustomToggleGroup::Create(const R& datas, Callback<> end, const std::string& itemTemplate) {
    using T = std::ranges::range_value_t<R>;
    std::vector<T> kept(std::ranges::begin(datas), std::ranges::end(datas));
    const int count = static_cast<int>(kept.size());
    const auto prepare = [kept = std::move(kept)](CustomToggle* toggle, int index) {
        if (auto* bound = toggle->node->Get<IPoolItem<T>>()) bound->BindData(kept[static_cast<size_t>(index)]);
        toggle->SetToggleId(index);
    };
    Fill(count, prepare, std::move(end), itemTemplate);
}

}  // namespace CUI::UI
