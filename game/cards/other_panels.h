// The three tabs of OtherFormationUI. Those that need the server ask it when they are shown for the first time.
#pragma once

#include "game/cards/other_cards_role_item.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Each has a line on how much the player has collected.
class OtherPanel : public Component {
public:
    void Disable() { node->SetActive(false); }

protected:
    void ShowCollection(const char* icon, const char* label, const std::string& amount);

private:
    Widget<Image> m_CollectionIcon{this, "collectionIcon"};
    Widget<TextBase> m_CollectionLabel{this, "collectionLabelText"};
    Widget<TextBase> m_CollectionAmount{this, "collectionAmountText"};
};

class OtherCardsPanel final : public OtherPanel {
public:
    void Reset();
    void Enable(uint64_t playerId);
    void Init(const Velmark::PlayerRoleCache& cache, const std::string& playerName);

private:
    Widget<Node> m_ContentPanel{this, "contentPanel"};
    WidgetList<OtherCardsRoleItem> m_ItemArr{this, "item"};  // both by place, as FormationData counts them
    WidgetList<Node> m_SlotArr{this, "slot"};

    void RefreshCollection();
    void ShowPlaces(const Velmark::PlayerRoleCache& cache, const std::string& playerName);

    bool m_HasAnswer = false;
    int m_CollectionNum = 0;
};

class OtherVideosPanel final : public OtherPanel {
public:
    void Reset();
    void Enable(uint64_t playerId);
    void Init(const Velmark::PlayerAVWorksCache& cache);

    // The best of the activated ones, as many as the tab has room for.
    const std::vector<std::shared_ptr<const Velmark::AVWorkInfo>>& ShownWorks() const { return m_ShownWorks; }

private:
    Widget<ListPool> m_VideosListPool{this, "videosListPool"};
    Widget<Node> m_EmptyHint{this, "EmptyHint"};

    void RefreshCollection();

    bool m_HasAnswer = false;
    int m_CollectionNum = 0;
    std::vector<std::shared_ptr<const Velmark::AVWorkInfo>> m_ShownWorks;
};

// The server tells nothing of another player's bonds.
class OtherPartnersPanel final : public OtherPanel {
public:
    int bondageNum = 0;

    void Enable();

private:
    Widget<Node> m_PlayerAndRoles{this, "playerAndRolesContentPanel"};
    Widget<Node> m_RolesAndRoles{this, "rolesAndRolesContentPanel"};
};

class OtherPartnerItem final : public Component {
public:
    Widget<Image> roleHead{this, "roleHead"};
    Widget<TextBase> bondageNumText{this, "bondageNumText"};
    Widget<TextBase> bondageExplanationText{this, "bondageExplanationText"};
    Widget<Image> targetRoleHeadFrame{this, "targetRoleHeadFrame"};
    Widget<Image> targetRoleHeadIcon{this, "targetRoleHeadIcon"};
};

}  // namespace CUI::View
