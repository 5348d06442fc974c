/*
 * Checks how chat texts are validated, measured, sent and remembered, and how the mailbox treats
 * unread, new, removed and refused letters. Static functions are tested with tables of inputs,
 * while the rest runs through the models and windows of a test client. Incoming mail is pushed
 * with NewMail, and unread counts are compared with a value read earlier in the same test.
 * Remembered phrases live in the chat model and reach the next login only through local storage,
 * so they must be saved before the model is cleared.
 */
#include "core/data_access.h"
#include "core/local_data_save.h"
#include "game/social/chat/chat_item.h"
#include "game/social/chat/chat_state.h"
#include "game/social/chat/face_content_ui.h"
#include "game/social/chat_model.h"
#include "game/social/mail/mail_pop.h"
#include "game/social/mail_model.h"
#include "proto/game_message.pb.h"
#include "tests/online_client.h"

TEST(Chat, ChecksTheCodesOfEmoticons) {
    TestClient client;
    // 20 is the highest code accepted, and -1 passes as well. Something that is no number, or one
    // too large for an int, is refused. Five openings without an end still pass, but the sixth
    // does not.
    const std::pair<const char*, bool> cases[] = {
        {"你好", true}, {"<%20>", true},   {"<%21>", false},          {"<%-1>", true},      {"<%ab>", false},
        {"<%>", false}, {"<%<%1>", false}, {"<%99999999999>", false}, {"<%<%<%<%<%", true}, {"<%<%<%<%<%<%", false}};
    for (const auto& [text, passes] : cases)
        EXPECT_EQ(FaceContentUI::CheckFaces(text), passes) << text;
}

TEST(Chat, SizesBubblesByTheirCharacters) {
    // An empty text is 15 wide and 24 letters add 16 each: 15 + 384 = 399. Thirty would need 495
    // and are held at 400, and the 31st starts a second line, 35 higher. Codes with one digit and
    // with two give the same width, as a face is measured as a picture and not by its characters.
    const std::tuple<std::string, float, float> cases[] = {{"", 15, 40},
                                                           {std::string(24, 'a'), 399, 40},
                                                           {std::string(30, 'a'), 400, 40},
                                                           {std::string(31, 'a'), 400, 75},
                                                           {"你好<%3>", 95, 40},
                                                           {"你好<%12>", 95, 40},
                                                           {"<%1><%2><%3><%4><%5>", 143, 40}};
    for (const auto& [text, width, height] : cases) {
        EXPECT_EQ(ChatItem::BubbleSize(text).x, width) << text;
        EXPECT_EQ(ChatItem::BubbleSize(text).y, height) << text;
    }
}

TEST(Chat, KeepsASecondTextUntilTheWaitIsOver) {
    OnlineClient client;
    // The spaces around the text are cut off before it is sent.
    client.Open("ChatUI").Type("inputField", " 一 ").Tap("SendButton");
    EXPECT_EQ(client.Sent<Velmark::CS_CHAT_SEND>().send_msg(), "一");
    // Sent too early, the text stays in the input field, so the player need not type it again.
    client.Type("inputField", "二").Tap("SendButton");
    EXPECT_EQ(client.Text("inputField"), "二");
    // The wait is measured by the clock, which is moved forward here. The kept text then goes out
    // with a second tap.
    client.server.Advance(ChatModel::WorldCD);
    client.Wait(1).Tap("SendButton");
    EXPECT_EQ(client.Sent<Velmark::CS_CHAT_SEND>().send_msg(), "二");
}

TEST(Chat, KeepsTheLastPhrasesOverANewLogin) {
    TestClient client;
    ChatModel& chat = *DataAccess::chatModel;
    // Thirteen phrases are kept, so the fourteenth pushes out "1" and the list begins with "2".
    for (int i = 1; i <= 14; ++i)
        chat.CsChatSend(ChatModel::kWorld, std::to_string(i), ChatModel::kText, 0);
    // A phrase that is already there is neither added nor moved, or "3" would stand last. A
    // sticker is not kept at all.
    chat.CsChatSend(ChatModel::kWorld, "3", ChatModel::kText, 0);
    chat.CsChatSend(ChatModel::kWorld, "banban1", ChatModel::kSticker, 0);
    chat.SaveLocalTalk();
    chat.Clear();
    // Clear has emptied the model, so the phrases can only come from storage. A second load must
    // not append them again.
    chat.InitData();
    chat.InitData();  // as after a lost connection
    ASSERT_EQ(chat.GetMySendTalkInfo().size(), 13u);
    EXPECT_EQ(chat.GetMySendTalkInfo().front(), "2");
    EXPECT_EQ(chat.GetMySendTalkInfo().back(), "14");
}

TEST(Chat, ASharedLinkIsNoPhrase) {
    // The link contains the same sign that separates stored phrases, so splitting the saved text
    // cuts the link in two.
    const std::string link = "来投票<a href=Module=PersonalVote|id=7><color=#D46C7F>[点击前往]</color></a>";
    TestClient client;
    // Stored in plain form under the model's key. Loading has to drop both pieces of the link and
    // the empty end, and keep only the greeting.
    LocalDataSave::Instance().SaveData("Chat_UI_SendInfo", link + "|晚上好|", /*encipher=*/false);
    ChatModel& chat = *DataAccess::chatModel;
    chat.Clear();
    chat.InitData();
    // Sending the link must not put it among the phrases either.
    chat.CsChatSend(ChatModel::kGuild, link, ChatModel::kText, 0);
    EXPECT_EQ(chat.GetMySendTalkInfo(), std::vector<std::string>{"晚上好"});
}

static Velmark::NTF_NEW_MAIL NewMail(uint64_t time) {
    Velmark::NTF_NEW_MAIL push;
    push.mutable_mail_info()->set_mail_id(77);
    push.mutable_mail_info()->set_create_time(time);
    push.mutable_mail_info()->set_template_id(987654);
    push.mutable_mail_info()->set_title("新来的信");
    return push;
}

TEST(Mail, StaysUnreadWhileTheBoxIsHidden) {
    OnlineClient client;
    client.Open("MailPop").Wait(1);
    const int unread = DataAccess::mailModel->GetUnReadMailNum();
    // The box is hidden but not closed, so it still exists when the letter arrives and must not
    // mark it as read.
    client.Form<MailPop>("MailPop")->Show(false);
    client.Receive(NewMail(client.server.now)).Wait(1);
    EXPECT_EQ(DataAccess::mailModel->GetUnReadMailNum(), unread + 1);

    client.Open("MailPop").Wait(1);
    EXPECT_EQ(client.Text("Letter"), "新来的信");
    EXPECT_EQ(DataAccess::mailModel->GetUnReadMailNum(), unread);
}

TEST(Mail, ANewOneLeavesTheLetterThatIsRead) {
    OnlineClient client;
    client.Open("MailPop").Wait(1).Tap("MailItem1").Wait(1);
    const std::string letter = client.Text("Letter");
    // Counted after the tap, because opening a letter can lower the number itself.
    const int unread = DataAccess::mailModel->GetUnReadMailNum();
    client.Receive(NewMail(client.server.now)).Wait(1);
    EXPECT_EQ(client.Text("Letter"), letter);
    EXPECT_EQ(DataAccess::mailModel->GetUnReadMailNum(), unread + 1);
    // The new letter has taken the top row without taking over the open text, and is read only
    // when tapped.
    client.Tap("MailItem0").Wait(1);
    EXPECT_EQ(client.Text("Letter"), "新来的信");
}

TEST(Mail, AnEnvelopeThatWentWhileItWasChosenComesBack) {
    OnlineClient client;
    client.Open("MailPop").Wait(1).Tap("MailItem3").Tap("BtnClearReaded").Wait(1);
    // Makes sure the chosen row is really gone, as otherwise nothing would have to come back.
    ASSERT_FALSE(client.Shows("MailItem2"));
    // Two new letters make the list long enough again for a row at the place that was selected
    // when it vanished. It has to react to a tap like any other.
    client.Receive(NewMail(client.server.now)).Receive(NewMail(client.server.now)).Wait(1).Tap("MailItem3").Wait(1);
    EXPECT_EQ(client.Text("LetterTitle"), "谢谢你的外套");
}

TEST(Mail, ARefusedLetterKeepsItsText) {
    OnlineClient client;
    client.server.Refuse<Velmark::CS_SEND_MAIL>(ErrorCode::EcGuildAuthority);
    client.Open("MailSendPop").Type("contentInput", "八点彩排");
    DataAccess::mailModel->CsSendMail("通知", "八点彩排");
    client.Wait(1);
    EXPECT_EQ(client.Text("contentInput"), "八点彩排");
    // Only a successful answer closes the window, so a refusal costs the player no text.
    client.Receive(Velmark::SC_SEND_MAIL()).Wait(1);
    EXPECT_FALSE(client.Shows("contentInput"));
}

TEST(Mail, TheBadgeIsNotThatOfThePlayerBefore) {
    OnlineClient client;
    client.Open("MainUI").Wait(1);
    ASSERT_TRUE(client.Shows("MailUnreadCount"));
    UIManager::Instance().ReleaseAllExcept();
    DataAccess::mailModel->Clear();
    client.Wait(1).Open("MainUI").Wait(1);
    // Shows that the main window is back, so the missing badge cannot be explained by a missing
    // window.
    ASSERT_TRUE(client.Shows("EntranceBtn1"));
    EXPECT_FALSE(client.Shows("MailUnreadCount"));
}

TEST(Chat, AnAddressThatAPlayerHasTypedIsNotOpened) {
    TestClient client;
    ChatState::LastToggleId = 1;
    Velmark::NTF_CHAT_MSG_GET line;
    line.set_channel_id(ChatModel::kWorld);
    line.set_send_msg("<a href=Module=Https|Url=https://example.org>点我</a>");
    client.Receive(line).Open("ChatUI");
    const auto texts = eng::Node::FindAnywhere("talkContentRect")->Below<LinkImageText>();
    ASSERT_EQ(texts.size(), 1u);
    // Calls the click handler directly with the link's content. The address must not be opened.
    texts[0]->OnHrefClick("Module=Https|Url=https://example.org");
    EXPECT_TRUE(client.OpenedAddresses().empty());
    // A link into the game still works from the same line, so it is the kind of link that is
    // refused and not the click.
    texts[0]->OnHrefClick("Module=GameBeginUI|Id=100015");
    EXPECT_TRUE(client.Wait(1).Shows("HelpUI"));
}
