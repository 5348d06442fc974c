// The red dots: which are on, and who shows them. Models tell what waits for the player:
//
//     RedTipManager::Instance().Notice(TipType::GuildApplyTab, !applicants.empty());
//     RedTipManager::Instance().Notice(TipType::PropItem, true, itemId);
//
// Key 0 stands for the type as a whole, others for one thing of it. Each notice goes up to what the type belongs to.
#pragma once

#include <map>
#include <set>

#include "core/singleton_class.h"
#include "engine/base/ref.h"
#include "ui/reddot/tip_type.h"

class UI_RedTip;

struct RedTipData {
    TipType Type = TipType::None;
    int Index = 0;
};

class RedTipManager final : public SingletonClass<RedTipManager> {
public:
    using TipType = ::TipType;

    void Init();

    // Switched off, it stays on while something that belongs to it is on.
    void Notice(TipType type, bool active, int key = 0);

    bool IsActiveTip(TipType type) const;  // with any key
    bool IsActiveTip(TipType type, int id) const;
    bool IsActiveTip(const std::vector<RedTipData>& redTipDatas) const;  // any of them
    bool IsActiveTip(TipType type, int startIndex, int lenth) const;     // any key behind the first, to start + length
    void Clear();                                                        // the player leaves: all go out

    // Dots register themselves, and show at once what holds.
    void AddTipUI(UI_RedTip* redTip);
    void DeleteTipUI(UI_RedTip* redTip);

private:
    std::map<TipType, std::set<int>> m_TipDatas;                    // the keys that are on
    std::map<TipType, std::vector<eng::Ref<UI_RedTip>>> m_RedTips;  // who shows it; their keys may change
};
