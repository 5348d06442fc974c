#pragma once

#include <utility>
#include <vector>

#include "core/event_manager.h"
#include "game/cards/role_upgrade_page.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_presenter.h"

class RoleBase;

namespace CUI::View {

class RolesUI;

// Which position of the cards screen is selected, and what has to be shown anew when. Only pages that are shown are
// refreshed: the others are when their tab is chosen.
class RolesPresenter final : public BasePresenter {
public:
    static constexpr int MAX_ROLE_QUALITY = 6;

    explicit RolesPresenter(RolesUI& view);

    int CurIndex() const { return m_curIndex; }
    const RoleBase* CurRoleInfo() const;
    const Velmark::RolePosInfo* CurPosInfo() const;

    void RefreshRoleSlots();
    void RefreshRole();
    void RefreshEquip();

private:
    void EventsBind() override;
    void AddListeners() override;
    void RemoveListeners() override;

    void OnSelectRole(int index);
    void OnSelectMainTab(int tabIndex);
    void OnFormationChange(const GEvent& event);
    void OnCardChange(const GEvent& event);
    void OnCardsUpdate();

    void RefreshRoleUI();
    void RefreshPage(RoleUpgradePage::BarTiming timing = RoleUpgradePage::kAtOnce);
    void RefreshAttribute();
    void RefreshUpgrade(RoleUpgradePage::BarTiming timing);
    void RefreshBreakthrough();
    void RefreshAwaken();
    void RefreshStock();
    void RefreshStrenEquips();

    RolesUI& m_View;
    int m_curIndex = 0;
    int m_mainTabId = 0;
    std::vector<std::pair<const char*, EventManager::callback>> m_Listening;
};

}  // namespace CUI::View
