/*
 * Plays phone chats the way a player does and checks both ends: the screen and model on the
 * client, and the requests and records on the server. A server command makes a topic ready, the
 * phone button opens it, and taps lead through its lines and answers to the gift, where the chat
 * reports its end and asks for the reward. Other tests call the model directly to stand for a
 * topic that ends elsewhere or for answers the screen doesn't offer. The helpers build on one
 * another, and ChatToGift starts from the main screen that the constructor opens.
 */
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "game/phone/chat/main_phone_chat_ui.h"
#include "game/phone/my_phone_model.h"
#include "proto/game_message.pb.h"
#include "server/commands.h"
#include "server/items/items.h"
#include "tests/online_client.h"

using namespace Velmark;

namespace {

constexpr int kCatsTopic = 812001;    // two choices and a gift
constexpr int kRadioTopic = 812008;   // five lines, nothing else
constexpr int kEncoreTopic = 812012;  // of the company's group

struct PhoneChat : testing::Test {
    OnlineClient client;
    // Members are initialised in the order of their declaration, so the client is built before
    // this pointer is dereferenced.
    MyPhoneModel& model = *DataAccess::myPhoneModel;

    PhoneChat() { client.Open("MainUI"); }

    server::Player& Me() { return *client.server.RealPlayers().front(); }
    void Ring(int topic) {
        server::Command::Run(Me(), "addtopic " + std::to_string(topic));
        client.Settle();
    }
    void TapChat() { client.Tap(eng::Vec2{300, 360}); }
    // Makes no tap when the name is already on screen and gives up quietly after ten, so the
    // caller's next step has to notice a name that didn't come.
    void ChatUntil(const std::string& name) {
        for (int taps = 0; taps < 10 && !client.Shows(name); ++taps)
            TapChat();
    }
    // Stops with the gift on offer and answers 2 and 3 chosen, but nothing reported to the server
    // yet.
    void ChatToGift() {
        Ring(kCatsTopic);
        client.Tap("BtnPhone");
        for (const char* answer : {"Selection2", "Selection3"}) {
            ChatUntil(answer);
            client.Tap(answer);
        }
        ChatUntil("PickLabel");
    }
    // Keeps the order of arrival and any repeats, so comparing the whole list checks sequence and
    // count at once.
    std::vector<std::string> PhoneRequests() {
        std::vector<std::string> names;
        for (const auto& message : client.server.received) {
            if (message->GetDescriptor()->name().starts_with("CS_PHONE"))
                names.push_back(message->GetDescriptor()->name());
        }
        return names;
    }
    // Every text ends with a line break, the last one too, which the check for the end of a replay
    // counts on. The chat history must be open, because the view is dereferenced unchecked.
    std::string Replayed() {
        client.Wait(2);
        std::string all;
        for (const auto* text : eng::Node::FindAnywhere("MsgView")->Below<eng::TextBase>())
            all += text->GetText() + "\n";
        return all;
    }
};

TEST_F(PhoneChat, SendsTheAnswersAndThenAsksForTheGiftOnce) {
    constexpr int kScores = 160002;
    const int before = server::CountOf(Me(), kScores);
    ChatToGift();
    // A tap beside the gift must not end the chat: the requests wait for the gift's own button.
    TapChat();
    EXPECT_TRUE(PhoneRequests().empty());

    auto* gift = eng::Node::FindAnywhere("PhoneChatRewardLine")->Find("Content")->Get<CustomButton>();
    // Two presses with no wait between them, so the second comes before the first has been
    // answered. Together they may cause just one set of requests.
    gift->Press();
    gift->Press();
    client.Wait(1);
    EXPECT_EQ(PhoneRequests(),
              (std::vector<std::string>{"CS_PHONE_FINISH_TOPIC", "CS_PHONE_REWARD_TOPIC", "CS_PHONE_INFO"}));
    const auto answers = client.Sent<CS_PHONE_FINISH_TOPIC>().chat_option_id();
    EXPECT_EQ(std::vector<int>(answers.begin(), answers.end()), (std::vector{2, 3}));
    EXPECT_TRUE(model.ReadyTopics.empty());
    EXPECT_TRUE(model.IsTopicFinished(kCatsTopic));

    // Asks for the same gift again past the screen. The score must still have risen by 5 in all,
    // not by 10.
    model.SendRewardReq(kCatsTopic);
    client.Settle();
    EXPECT_EQ(server::CountOf(Me(), kScores), before + 5);
}

TEST_F(PhoneChat, ARefusedEndLeavesTheTopicToBePlayedAgain) {
    ChatToGift();
    client.server.Refuse<CS_PHONE_FINISH_TOPIC>(ErrorCode::EcPhoneHold);
    // The gift button also sends the end of the topic, and that is what gets refused here. The
    // topic therefore has to stay in the ready list and start again from the phone button.
    client.Tap("PhoneChatRewardLine/Content");
    TapChat();
    client.Wait(1);
    EXPECT_FALSE(MainPhoneChatUI::Instance);
    EXPECT_EQ(model.ReadyTopics, std::vector{kCatsTopic});
    client.Tap("BtnPhone");
    EXPECT_TRUE(MainPhoneChatUI::Instance->Playing());
}

TEST_F(PhoneChat, OnlyTopicsThatCanBePlayedKeepThePhoneShut) {
    Ring(kRadioTopic);
    model.SendFinishTopicReq(kRadioTopic, {});
    // Checked before any wait: the model drops the topic on sending, without waiting for the
    // server's word.
    EXPECT_TRUE(model.ReadyTopics.empty()) << "told, though the reply is still to come";
    NTF_PHONE_TOPIC_STATUS unknown;
    // Id 1 stands for a topic that can't be played. If it counted as ready, the button would try
    // to start a chat instead of opening the phone.
    unknown.set_ready_topics(1);
    client.Receive(unknown).Tap("BtnPhone");
    EXPECT_TRUE(client.Shows("MyPhoneUI"));
}

TEST_F(PhoneChat, ARefusedGiftIsOfferedAgain) {
    ChatToGift();
    client.server.Refuse<CS_PHONE_REWARD_TOPIC>(ErrorCode::EcPhoneHold);
    client.Tap("PhoneChatRewardLine/Content").Wait(1);
    EXPECT_EQ(client.Text("PickLabel"), "点击领取");
    client.Tap("PhoneChatRewardLine/Content").Wait(1);
    // The first press sends the end and the refused reward, the second just the reward. One end
    // request and one reward on record show that neither was doubled.
    EXPECT_EQ(std::ranges::count(PhoneRequests(), "CS_PHONE_FINISH_TOPIC"), 1);
    EXPECT_EQ(std::ranges::count(Me().Get<PlayerPhoneInfo>().reward_topic(), kCatsTopic), 1);
}

TEST_F(PhoneChat, GoesOnAfterAnotherScreenHasComeBetween) {
    Ring(kRadioTopic);
    client.Tap("BtnPhone").Open("BackpackUI").Wait(1).Open("MainUI").Wait(1);
    ASSERT_TRUE(client.Shows("MainPhoneChatUI"));
    // Taps until the chat reports its end. The tap after the loop starts the closing, and the
    // change of screens then falls into the fade, after which no chat may be left.
    for (int taps = 0; taps < 10 && PhoneRequests().empty(); ++taps)
        TapChat();
    TapChat();
    client.Open("BackpackUI").Wait(1).Open("MainUI").Wait(1);  // while it fades
    EXPECT_FALSE(MainPhoneChatUI::Instance);
}

TEST_F(PhoneChat, TheServerTakesOnlyAnswersThatLeadToAnEnd) {
    Ring(kCatsTopic);
    // Two answers end this topic, as {2, 3} and {1, 1} do in other tests. Here there are too few,
    // too many, or a pair with a number that leads nowhere. All cases share one topic, which stays
    // open as long as each is turned down.
    for (const std::vector<int>& answers : {std::vector<int>{}, {1}, {0, 1}, {1, 4}, {1, 1, 1}, {-7, 1}}) {
        model.SendFinishTopicReq(kCatsTopic, answers);
        client.Wait(1);
        EXPECT_FALSE(model.IsTopicFinished(kCatsTopic)) << testing::PrintToString(answers);
    }
}

TEST_F(PhoneChat, PlaysTheTopicThatWasPickedThoughAnotherHasGone) {
    Ring(kCatsTopic);
    Ring(kRadioTopic);
    client.Tap("BtnPhone");
    model.SendFinishTopicReq(kCatsTopic, {1, 1});
    // Item 0 stood for the cats, which have ended since the list was drawn. Read as a position in
    // the shrunken list, 0 would wrongly start the radio topic.
    client.Wait(1).Tap("PhoneSelectionItem0");
    EXPECT_FALSE(client.Shows("MainPhoneChatUI"));

    Ring(kEncoreTopic);
    client.Tap("BtnPhone");
    model.SendFinishTopicReq(kRadioTopic, {});
    // The same from the other side: one topic is left, so position 1 would lie past the end, yet
    // item 1 must still open the group's chat.
    client.Wait(1).Tap("PhoneSelectionItem1");
    EXPECT_EQ(client.Text("PhoneChatTitlelLine"), "小夜灯全员群(12)");
}

TEST_F(PhoneChat, AGroupReplaysAllItsTopicsAndAPersonTheFirst) {
    client.Tap("BtnPhone");
    const std::string group = Replayed();  // pinned, though the cat wrote first
    EXPECT_LT(group.find("群建好啦"), group.find("还是温的"));
    EXPECT_NE(group.find("我在下面托着"), group.npos);

    client.Tap("ChatContactItem2");
    const std::string person = Replayed();
    EXPECT_NE(person.find("记得给它浇水"), person.npos);
    // A line of the person's later topic must be missing, and so must the group's lines, which
    // filled this same view a moment ago.
    EXPECT_EQ(person.find("第两千零一封"), person.npos);
    EXPECT_EQ(person.find("群建好啦"), person.npos);
}

TEST_F(PhoneChat, AContactStaysChosenWhenTheContactsComeAgain) {
    client.Open("MyPhoneUI").Wait(1);
    const std::string first = client.Text("ContactName");
    client.Tap("ChatContactItem1");
    const std::string chosen = client.Text("ContactName");
    // Without this difference the last check couldn't tell a kept choice from a fall back to the
    // first contact.
    EXPECT_NE(chosen, first);
    model.SendPhoneInfoReq();
    client.Wait(1);
    EXPECT_EQ(client.Text("ContactName"), chosen);
}

TEST_F(PhoneChat, AReplayEndsAtAnAnswerThatIsNone) {
    client.Tap("BtnPhone").Wait(1);
    NTF_PHONE_INFO info;
    PhoneTopic& topic = *info.mutable_phone_info()->add_finish_topics();
    topic.set_topic_id(kCatsTopic);
    // No answer has the number 0, so the replay must stop at the line before the choice. The
    // second topic, with id 1, must not add lines or break the replay either.
    topic.add_chat_option_id(0);
    info.mutable_phone_info()->add_finish_topics()->set_topic_id(1);
    client.ExpectError("has no answer 0");
    client.Receive(info);
    EXPECT_TRUE(Replayed().ends_with("肉垫很灵敏。\n"));
}

}  // namespace
