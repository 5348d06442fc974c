/*
 * Declares the upgrade page, whose numbers are stored by RefreshUI and drawn either at once or
 * when the item effects have landed. That is why the values are members: the delayed drawing has
 * no other source for them.
 */
#pragma once

#include "engine/loop/calls.h"
#include "game/cards/role_redtip_model.h"
#include "game/items/item_list.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_progress.h"
#include "ui/framework/sub_base_forms.h"

namespace CUI::View {

// Raises a card's level with experience items.
class RoleUpgradePage final : public SubBaseForms {
public:
    RoleUpgradePage();
    ~RoleUpgradePage() override;

    enum BarTiming { kAtOnce, kAfterEffect };  // when the bar and the two levels follow
    void RefreshUI(uint64_t uid, BarTiming timing);
    // Updates the item widgets alone and leaves the bar, levels and attributes as they are.
    void RefreshStuffList();

private:
    Widget<TextBase> m_LvBf{this, "LvBf"};
    Widget<TextBase> m_LvAf{this, "LvAf"};
    Widget<CustomProgress> m_ExpProgress{this, "ExpProgress"};
    Widget<ListPool> m_AttrList{this, "AttrList"};
    Widget<ItemList> m_StuffList{this, "StuffList"};
    Widget<CustomButton> m_FastUpgradeBtn{this, "FastUpgradeBtn"};
    Widget<CustomButton> m_NormalUpgradeBtn{this, "NormalUpgradeBtn"};

    void AddListeners() override;
    void InitUI() override;

    void InitStuffList();
    void SetAttribute(const RoleBase& card);
    void SetLevel();

    void OnClickNormalUpgrade() { DoUpgrade(false); }
    void OnClickFastUpgrade() { DoUpgrade(true); }
    void DoUpgrade(bool isfast);
    static bool IsCanUpgrade(RoleRedtipModel::UpgradeLimit limittype);  // says why not

    void OnNormalRoleExpUpdate(const GEvent& event);
    void PlayEffect();
    void DoEffect(size_t kind);
    void OnEffectEnd();

    uint64_t m_Uuid = 0;
    int m_LastLevel = 0;  // that the bar showed last
    int m_CurLevel = 0;
    // True when the level table has no row for the next level; the page then shows the same level
    // twice.
    bool m_IsMaxLevel = false;
    int m_Exp = 0;
    // Equal to m_Exp at the maximum level, which fills the bar.
    int m_NeedExp = 0;
    std::vector<Velmark::ItemBaseInfo> m_Stuffs;  // of the last request
    // Tested before a new wait is begun, so that just one is pending at a time.
    CallId m_EffectEnd = 0;
};

}  // namespace CUI::View
