/*
 * Keeps the keys that are on for each type and passes changes to the dots registered for it.
 * Notice updates one type, then climbs to its parents, which are worked out anew from their
 * children. Init has to build the tree before that, or a notice stops at its own type.
 */
#include "ui/reddot/red_tip_manager.h"

#include "ui/reddot/ui_red_tip.h"

using eng::Ref;

void RedTipManager::Init() {
#define TIP(name, number, parent) TipTypeTree::SetParent(TipType::name, TipType::parent);
#include "ui/reddot/tip_types.inc"
#undef TIP
    // What they belong to stands in a list, where each item has a dot of its own.
    for (TipType tip : {TipType::StarVideoBeginCreatUI_Activated, TipType::StarVideoBeginCreatUI_Upgrade,
                        TipType::StarVideoBeginCreatUI_Advertising, TipType::StarVideoDone_Advertising,
                        TipType::IconInstanceTimesItem1, TipType::IconInstanceTimesItem2})
        TipTypeTree::SetParent(tip, TipTypeTree::GetParent(tip), true);
}

void RedTipManager::Notice(TipType type, bool active, int key) {
    while (type != TipType::None) {
        const std::vector<TipType> children = TipTypeTree::GetAllChild(type);
        const bool flag = active || std::any_of(children.begin(), children.end(), [&](TipType child) {
                              // For key 0 any key of a child will do; otherwise the child must
                              // have that same key on.
                              return key == 0 ? IsActiveTip(child) : IsActiveTip(child, key);
                          });
        if (flag) {
            m_TipDatas[type].insert(key);
        } else {
            m_TipDatas[type].erase(key);
        }
        // A copy, since a node that wakes up may bring further dots.
        const auto shown = m_RedTips.find(type);
        const auto redTips = shown == m_RedTips.end() ? std::vector<Ref<UI_RedTip>>() : shown->second;
        for (const Ref<UI_RedTip>& redTip : redTips) {
            // Checked again for each dot, since waking one may have rebound or destroyed another.
            const bool isBound = redTip && redTip->tipType == type && redTip->key == key;
            if (isBound) redTip->SetActiveTip(flag);
        }
        // A notice for key 7 reaches the parent as 7 if this type hands up its key, else as 0.
        // From there on active is false, so a parent is on only while one of its children is.
        if (!TipTypeTree::IsWithId(type)) key = 0;
        type = TipTypeTree::GetParent(type);
        active = false;
    }
}

bool RedTipManager::IsActiveTip(TipType type) const {
    const auto found = m_TipDatas.find(type);
    return found != m_TipDatas.end() && !found->second.empty();
}

bool RedTipManager::IsActiveTip(TipType type, int id) const {
    const auto found = m_TipDatas.find(type);
    return found != m_TipDatas.end() && found->second.contains(id);
}

bool RedTipManager::IsActiveTip(const std::vector<RedTipData>& redTipDatas) const {
    return std::any_of(redTipDatas.begin(), redTipDatas.end(),
                       [this](const RedTipData& data) { return IsActiveTip(data.Type, data.Index); });
}

bool RedTipManager::IsActiveTip(TipType type, int startIndex, int lenth) const {
    const auto found = m_TipDatas.find(type);
    if (found == m_TipDatas.end()) return false;
    // The start is left out and the end is included: 100 with a length of 5 matches 101 to 105.
    const auto first = found->second.upper_bound(startIndex);
    return first != found->second.end() && *first <= startIndex + lenth;
}

// What outlives the player, such as the header bar, is there for the next one.
void RedTipManager::Clear() {
    m_TipDatas.clear();
    for (const auto& [type, redTips] : m_RedTips) {
        for (const Ref<UI_RedTip>& redTip : redTips) {
            if (redTip && redTip->IsActive) redTip->SetActiveTip(false);
        }
    }
}

void RedTipManager::AddTipUI(UI_RedTip* redTip) {
    if (!redTip || redTip->Destroyed()) return;
    auto& redTips = m_RedTips[redTip->tipType];
    // A dot that registers again is moved to the end, not entered twice, and destroyed ones are
    // dropped on the way.
    std::erase_if(redTips, [&](const Ref<UI_RedTip>& known) { return !known || known == redTip; });
    redTips.emplace_back(redTip);
    redTip->FlushState();
}

void RedTipManager::DeleteTipUI(UI_RedTip* redTip) {
    // Looks in the list of the dot's present type, so it has to be called before tipType changes.
    std::erase(m_RedTips[redTip->tipType], Ref<UI_RedTip>(redTip));
}
