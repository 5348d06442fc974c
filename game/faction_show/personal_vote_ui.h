// One participant of the contest: scores, what the judge says, and a vote in the audition or gifts after it.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/counting_score.h"
#include "game/items/item_toggle.h"
#include "proto/messages_fwd.h"
#include "ui/chrome/help_info_btn.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"
#include "ui/widgets/money_consume.h"

namespace CUI::View {

// Opened through the static OpenUI, which supplies the participant. Until then there is nobody to
// show, and the handlers for events and buttons that need one do nothing.
class PersonalVoteUI final : public BaseFullScreen {
public:
    static void OpenUI(const Velmark::FactionShowPacInfo& info);

private:
    // The Id of a gift, not its position: its toggle is number 0, one less.
    static constexpr int kFreeGift = 1;

    Widget<Image> m_RoleIcon{this, "RoleIcon"};
    Widget<Image> m_Profession{this, "Profession"};
    Widget<Image> m_GuildIcon{this, "GuildIcon"};
    Widget<RawImage> m_RolePic{this, "RolePic"};
    Widget<Text> m_RoleName{this, "RoleName"};
    Widget<Text> m_Signature{this, "Signature"};
    Widget<Text> m_GuildName{this, "GuildName"};

    Widget<Image> m_RatingIcon{this, "RatingIcon"};
    Widget<Text> m_CurRank{this, "CurRank"};
    Widget<Text> m_PlatformRank{this, "PlatformRank"};
    Widget<Text> m_RatingScore{this, "RatingScore"};
    Widget<Text> m_VoteScore{this, "VoteScore"};
    Widget<Text> m_TotalScore{this, "TotalScore"};

    Widget<Node> m_TutorNode{this, "TutorNode"};
    Widget<Image> m_TutorIcon{this, "TutorIcon"};
    Widget<Text> m_TutorName{this, "TutorName"};
    Widget<Text> m_TutorComment{this, "TutorComment"};
    // For the viewer's own page, where neither voting nor giving is offered.
    Widget<Node> m_MyVote{this, "MyVote"};

    // Never shown together with m_GiftNode: this one belongs to the audition, the other to the
    // phases outside it, and both are hidden on the own page.
    Widget<Node> m_VoteNode{this, "OthersVoteNode1"};
    Widget<Text> m_MyTickets{this, "MyTickets"};
    Widget<Text> m_MyVoteVal{this, "MyVoteVal"};
    Widget<Text> m_VoteCondition{this, "VoteCondition"};
    Widget<CustomButton> m_VoteBtn{this, "VoteBtn"};

    Widget<Node> m_GiftNode{this, "OthersVoteNode2"};
    Widget<CustomToggleGroup> m_GiftsList{this, "GiftsList"};
    // The first is the free gift and gets its number from the player's data; the rest show items,
    // bound once in InitGifts and refreshed later.
    WidgetList<ItemToggle> m_Gifts{this, "GiftItem"};
    Widget<Text> m_GiftName{this, "GiftName"};
    Widget<Text> m_GiftDesc{this, "GiftDesc"};
    Widget<Text> m_EffectDesc{this, "EffectDesc"};
    Widget<MoneyConsume> m_MoneyConsume{this, "MoneyConsume"};
    Widget<CustomButton> m_GiveBtn{this, "GiveBtn"};

    Widget<Text> m_Tips{this, "tips"};
    Widget<HelpInfoBtn> m_HelpInfoBtn{this, "HelpInfoBtn"};
    Widget<CustomButton> m_VoteRankBtn{this, "VoteRankBtn"};
    Widget<CustomButton> m_FriendsShardBtn{this, "FriendsShardBtn"};
    Widget<CustomButton> m_GuildShardBtn{this, "GuildShardBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;

    void InitGifts();
    void RefreshGifts();
    // The one way to change or redraw the participant. Calling a Set method alone is right only
    // when m_Info is already set and nothing else has changed.
    void RefreshUI(const ContestEntry& info);
    void SetPlayerInfo();
    void SetScore();
    void SetTutor();
    void SetState(bool isOwn);
    void SetVote();
    void SetTips(int phase, bool isOwn);
    void SetGift();

    void OnSupported(const GEvent& event);
    void OnVotesChanged();
    void OnSelectGift(CustomToggle* toggle);
    void Vote();
    void Give();
    void AskForSupporters();
    void ShareWithFriends();
    void ShareWithGuild();
    void OnChatLine(const GEvent& event);
    void OnFriendTalk();
    // Both kinds of chat end here, so the test for a successful share exists once.
    void OnSaid(uint64_t speaker, const std::string& text);
    std::string ShareLink() const;

    // Null until OpenUI passes somebody in. It is replaced as a whole when newer data comes, never
    // edited in place.
    ContestEntry m_Info;
    // One for each of the two scores, since the support and the total are shown in separate texts.
    CountingScore m_Support, m_Total;
    // Counts from 1 like the Ids in the gift table, so its toggle is one lower. The 0 lasts only
    // until the first display chooses the free gift.
    int m_SelectGiftId = 0;
    bool m_IsSharing = false;  // and nobody has heard it yet
};

}  // namespace CUI::View
