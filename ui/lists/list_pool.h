// Any number of like items: made a few per frame, kept when the list shrinks, and used again. It stands on the node
// that holds them, which places them when it is a row, column or grid:
//
//     col Rewards + ListPool temp_templatename=RewardRow
//
//     m_Rewards->Create(rewards);                       // each row gets its own: RewardRow is an IPoolItem<RewardInfo>
//     m_Rewards->Create(rewards, [](Node* row) { … });  // and there is more to do with each
//     m_Rewards->Create(3, [this](int index) { m_Rewards->GetItemComponent<RewardRow>(index)->Show(index); });
#pragma once

#include <algorithm>
#include <ranges>
#include <string>
#include <vector>

#include "engine/scene/node.h"
#include "ui/lists/pool_item.h"

namespace CUI::UI {

// Where the next line of the list lies.
enum class ListDir { Right, Down, Left, Up };

class ListPool : public Component {
public:
    static constexpr int MAX = 100;

    // What items are made of: a node inside the form, best stored inactive, or else a template.
    Ref<Node> temp;
    std::string temp_templatename;
    void SetItem(const std::string& name) { temp_templatename = name; }

    // The callback runs for each item when it is there. Asking again begins anew.
    void Create(int num, Callback<int> loadSuccess = {});
    template <std::ranges::input_range R>
    void Create(const R& datas, Callback<Node*> callback = {});

    void Clear() { Create(0); }  // hides them all
    void Release();              // destroys them all

    std::vector<Ref<Node>> Items;  // the hidden ones, too
    template <class T>
    T* GetItemComponent(int index) const;

    // How quickly they come: items at a time, up to MAX, and seconds between; every frame with 0.
    int LoadNumberFrame() const { return std::clamp(mLoadNumberFrame, 1, MAX); }
    void SetLoadNumberFrame(int number) { mLoadNumberFrame = number; }
    float LoadInterval = 0;
    bool isAnimation = false;  // they fade in

    // Places, for containers that don't see to that themselves. All items of a line lie on each other.
    ListDir Dir = ListDir::Down;
    int lineContainNum = 1;
    float spacing = 1;  // from line to line
    float padding = 1;  // before the first one
    Vec2 offsets;
    bool isAutoCalcalateLayout = false;
    void SetContentSize(int num);  // makes room for that many items, if isAutoCalcalateLayout is set

    int mNum = 0;    // wanted
    int mIndex = 0;  // the next one to come
    void HideRedundance();

    void OnCreate() override { HideTemp(); }
    void OnStart() override { HideTemp(); }
    void OnFrame() override;

private:
    template <class T>
    friend struct eng::ClassMembers;

    void HideTemp();
    void LoadNext();
    Node* Make(int index);
    Vec2 GetPos(int index) const;

    Callback<int> m_LoadSuccess;
    int mLoadNumberFrame = MAX;
    float mDeltaTime = 0;
};

template <std::ranges::input_range R>
void ListPool::Create(const R& datas, Callback<Node*> callback) {
    using T = std::ranges::range_value_t<R>;
    std::vector<T> kept(std::ranges::begin(datas), std::ranges::end(datas));
    const int num = static_cast<int>(kept.size());
    Create(num, [this, kept = std::move(kept), callback = std::move(callback)](int index) {
        Node* item = Items[static_cast<size_t>(index)].Get();
        if (auto* bound = item->Get<IPoolItem<T>>()) bound->BindData(kept[static_cast<size_t>(index)]);
        callback(item);
    });
}

template <class T>
T* ListPool::GetItemComponent(int index) const {
    const Node* item = index >= 0 && index < std::ssize(Items) ? Items[static_cast<size_t>(index)].Get() : nullptr;
    return item ? item->Get<T>() : nullptr;
}

}  // namespace CUI::UI
