// Another player's profile, cards, star videos and bonds:
//
//     if (auto* pop = UIManager::Instance().OpenUI<OtherFormationUI>()) pop->SetData(id, profile);
#pragma once

#include "game/account/player_role_head.h"
#include "game/cards/other_panels.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Opening the page alone shows no player: SetData has to follow, and calling it again switches the
// page to someone else. The profile comes with that call, while cards and videos are fetched by
// their panels.
class OtherFormationUI final : public BasePop {
public:
    void SetData(uint64_t playerId, const Velmark::PlayerCache& profile);

private:
    // The values 0, 1 and 2 are compared with the toggle ids of the tab bar, so their order must
    // match the ids set there.
    enum Tab { kCardsTab, kVideosTab, kPartnersTab };

    Widget<PlayerRoleHead> m_Head{this, "playerRoleHead"};
    Widget<Image> m_FactionIcon{this, "factionIcon"};
    Widget<TextBase> m_Faction{this, "factionText"};
    Widget<TextBase> m_Power{this, "powerText"};
    Widget<TextBase> m_Guild{this, "guildText"};
    Widget<Image> m_Fans{this, "fansImg"};
    Widget<TextBase> m_Grade{this, "gradeText"};
    Widget<Image> m_Cup{this, "cupImg"};
    Widget<TextBase> m_Signature{this, "signatureText"};
    Widget<CustomToggleGroup> m_TabBar{this, "tabBar"};
    Widget<OtherCardsPanel> m_CardsPanel{this, "otherCardsPanel"};
    Widget<OtherVideosPanel> m_VideosPanel{this, "otherVideosPanel"};
    Widget<OtherPartnersPanel> m_PartnersPanel{this, "otherPartnersPanel"};

    void AddListeners() override;
    void InitUI() override;
    void AskServer() override;

    void ShowProfile(const Velmark::PlayerCache& profile);
    void ShowTab(CustomToggle* tab);
    void GetOtherPlayerInfo(const GEvent& event);

    // 0 means that no player has been set, and AskServer then does nothing.
    uint64_t m_PlayerId = 0;
    // Kept from the profile, because the cards panel needs it when the role answer arrives later.
    std::string m_PlayerName;
};

}  // namespace CUI::View
