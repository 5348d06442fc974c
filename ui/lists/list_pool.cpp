/*
 * Fills its node with items over several frames. Create only notes the number and the callback,
 * sets mIndex back to 0 and hides what is too many. OnFrame then drives mIndex up to mNum, and
 * LoadNext makes or reuses the item at each index, shows it and reports it. Callbacks and hooks
 * may call back into the pool or destroy it, so the loops check their state again at each step.
 */
#include "ui/lists/list_pool.h"

#include "engine/anim/tween.h"
#include "engine/assets/template.h"
#include "engine/loop/clock.h"
#include "engine/ui/group.h"
#include "engine/ui/layout.h"
#include "ui/framework/ui_tool.h"

// The words stand in the order of ListDir's members.
ENG_ENUM(ListDir, "right", "down", "left", "up")
ENG_CLASS(ListPool, eng::Component, FIELD(temp), FIELD(temp_templatename), FIELD_AS(LoadNumberFrame, mLoadNumberFrame),
          FIELD(LoadInterval), FIELD(isAnimation), FIELD(Dir), FIELD(lineContainNum), FIELD(spacing), FIELD(padding),
          FIELD(offsets), FIELD(isAutoCalcalateLayout))

namespace CUI::UI {

constexpr float kFadeInSeconds = 0.5f;

static Vec2 WayOf(ListDir dir) {
    switch (dir) {
        case ListDir::Right:
            return {1, 0};
        case ListDir::Left:
            return {-1, 0};
        case ListDir::Up:
            return {0, 1};
        default:
            return {0, -1};
    }
}

void ListPool::HideTemp() {
    if (temp) temp->SetActive(false);
}

void ListPool::Create(int num, Callback<int> loadSuccess) {
    m_LoadSuccess = std::move(loadSuccess);
    mNum = std::max(num, 0);
    mIndex = 0;
    HideRedundance();
}

void ListPool::HideRedundance() {
    // Hiding can run hooks that change Items, so the loop goes over a copy.
    const std::vector<Ref<Node>> items = Items;
    for (size_t i = static_cast<size_t>(mNum); i < items.size(); ++i) {
        if (items[i]) items[i]->SetActive(false);
    }
}

void ListPool::Release() {
    mNum = 0;
    // Items is emptied before the first item is destroyed, so a hook that looks at the list
    // meanwhile finds nothing half gone.
    for (const Ref<Node>& item : std::exchange(Items, {})) {
        if (item) DestroyNow(item.Get());
    }
}

// What is still shown since the last time changes at once, so that nothing old stands beside something new.
void ListPool::OnFrame() {
    // With an interval, items still shown wait their turn as well. At 0.1 seconds and frames of
    // 0.04, the third frame passes with 0.12, and counting restarts from 0.
    if (LoadInterval > 0) {
        mDeltaTime += Clock::Delta();
        if (mDeltaTime <= LoadInterval) return;
        mDeltaTime = 0;
    } else {
        // These don't count towards the number per frame. With 5 shown, 8 wanted and 2 per frame,
        // the first frame handles 5 + 2 and the next one the last.
        while (!Destroyed() && mIndex < mNum && mIndex < std::ssize(Items) && Items[static_cast<size_t>(mIndex)] &&
               Items[static_cast<size_t>(mIndex)]->ActiveSelf())
            LoadNext();
    }
    for (int left = LoadNumberFrame(); left > 0 && mIndex < mNum && !Destroyed(); --left)
        LoadNext();
}

// One that fails is left out: the error ends this frame's work, and the next frame goes on behind it.
void ListPool::LoadNext() {
    const int index = mIndex++;
    if (index >= std::ssize(Items)) Items.resize(static_cast<size_t>(index) + 1);
    // Only an empty place gets a new item; a kept one is shown again where it was.
    if (!Items[static_cast<size_t>(index)]) Items[static_cast<size_t>(index)] = Make(index);
    Node* item = Items[static_cast<size_t>(index)].Last();
    item->SetActive(true);
    if (item->Destroyed()) return;  // one of its hooks has closed the form
    if (isAnimation) {
        auto* group = item->GetOrAdd<Group>();
        // Set on each showing, so that reused items fade in again, too.
        group->alpha = 0;
        FadeTo(group, 1, kFadeInSeconds);
    }
    m_LoadSuccess(index);
}

Node* ListPool::Make(int index) {
    // temp goes before the template's name when both are set. The item stays unshown here, since
    // LoadNext shows it once it is named and placed.
    Node* made = temp ? UiTool::AddChild(node, temp.Get(), false) : UiTool::LoadTemplate(temp_templatename)->Make(node);
    const std::string& name = temp ? temp->name : temp_templatename;
    UiTool::SetParent(node, made, false, name + std::to_string(index));
    // Has to follow SetParent, which puts the item in the middle. Places are set only on making,
    // so a later change of spacing or Dir doesn't move kept items.
    if (!node->Get<LayoutGroup>()) made->SetAnchoredPosition(GetPos(index));
    return made;
}

Vec2 ListPool::GetPos(int index) const {
    const auto line = static_cast<float>(index / std::max(lineContainNum, 1));
    return WayOf(Dir) * (spacing * line + padding) + offsets;
}

void ListPool::SetContentSize(int num) {
    if (!isAutoCalcalateLayout) return;
    const int perLine = std::max(lineContainNum, 1);
    // Rounded up, so a line that is begun counts in full: 7 items at 3 per line make 3 lines.
    const auto lines = static_cast<float>((num + perLine - 1) / perLine);
    const Vec2 way = WayOf(Dir);
    // Left and Down have negative ways, hence the absolute values. The axis across the lines gets
    // 0.
    node->SetSizeDelta(Vec2{std::abs(way.x), std::abs(way.y)} * (lines * spacing));
}

}  // namespace CUI::UI
