// The alerts that the player doesn't want to see again until the next login.
#pragma once

#include <set>

#include "net/base_model.h"

class UIPopEventModel final : public BaseModel {
public:
    static constexpr int NTTID_RefreshDebris = 0;  // new goods in the shop for chips
    static constexpr int NTTID_SellDebris = 1;     // rare chips are sold

    bool GetNeverTipToggleStatus(int id) const { return m_NeverTip.contains(id); }
    void SetTipToggleStatusAsTrue(int id) { m_NeverTip.insert(id); }

    void InitData() override { m_NeverTip.clear(); }
    void Clear() override { m_NeverTip.clear(); }

private:
    std::set<int> m_NeverTip;
};
