/*
 * Plays the chat and the mail box, with and without a guild. What other players say is sent to the
 * client straight from the server's side by HearInTheWorld, so tours can choose any text, tags and
 * links included. The player's own lines go through the interface. Where a guild would change the
 * outcome, WithoutGuild comes before Begin.
 */
#include "engine/base/format.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "tours/guild/without_guild.h"
#include "tours/social/links.h"
#include "tours/tour.h"

// Speaks as another player, not as the one on tour, so the line must show up among those of
// others. It returns the tour so that an expectation can follow.
static Tour& HearInTheWorld(Tour& tour, const std::string& text, int emojiType = 0) {
    Velmark::NTF_CHAT_MSG_GET line;
    line.set_channel_id(2);
    line.set_send_msg(text);
    line.set_emoji_type(emojiType);
    *line.mutable_sender_info() = server::ChatEntityOf(server::OtherPlayer(tour.Me(), 2100));
    tour.Me().Send(line);
    return tour;
}

TOUR(Channels) {
    tour.NotOn({"lost-answer", "lost-request"}, "nothing answers what is said, so it has to be said again");
    tours::WithoutGuild(tour);
    tour.Begin().Tap("ChatBG").Expect("talkContentRect", "排班表").Tap("SendButton").Expect(Saying("输入不能为空"));
    tour.Type("inputField", "我也来占个座").Tap("FaceButton").Tap("faceLittleUI/3").Stop("ChatEmoticons");
    tour.Tap("SendButton").Expect("ChatMyItem", "我也来占个座");
    tour.Tap("FaceTab1").Tap(RowOf("Stickers", 1)).Expect("ChatUI").Stop("ChatStickers");
    // The sticker is tapped twice. Right after the spoken line only the open chat is checked; once
    // time has passed, the sticker itself must appear.
    tour.PassTime(15).Tap(RowOf("Stickers", 1)).Expect("ChatMyItem/imgFace");
    tour.Tap("FaceTab2").Tap(RowOf("Phrases", 0)).Expect("inputField", "我也来占个座").Stop("ChatPhrases");
    tour.Tap("FaceButton").Tap("UnLockBtn").Expect("LockBtn").Stop("ChatUI");
    tour.Tap("Station0").Expect("SystemPanelList", "灯光秀").Stop("ChatSystem");
    tour.Tap("Station2").Expect("BtnAddFG", "加入协会").Stop("ChatWithoutGuild");
    tour.TapAt({0.95f, 0.5f}).ExpectNo("ChatUI").Tap("EntranceBtn2").Expect("BtnAddFG").Tap("Station1");
}

TOUR(WhatOthersSay) {
    tour.Begin().Tap("ChatBG").Tap(RowOf("talkContentRect", 2) / "head").Expect("PlayerInteractionPop", "添加好友");
    tour.Tap(Saying("添加好友")).Tap("confirmBtn").Expect(Saying("申请已发送")).ExpectNo("PlayerInteractionPop");
    for (int line = 1; line <= 60; ++line)
        HearInTheWorld(tour, eng::Format("第{0}句", line));
    // Sixty more lines are too many for the list, which has to settle at 51 rows instead of
    // growing on.
    tour.Await("the oldest to go", [&] { return tour.Rows("talkContentRect") == 51; });
    tour.Wait(1).Tap("UnLockBtn");
    // A line marked as an emoji whose text names no sticker must still appear, with its text.
    HearInTheWorld(tour, "没有这张贴纸", 1).Expect("talkContentRect", "没有这张贴纸").Tap("LockBtn");
    HearInTheWorld(tour, "<%1><%2><%3>").Wait(1).Stop("Emoticons");
    HearInTheWorld(tour, "<size=500>看我看我</size><quad size=900 width=1 name=3>");
    HearInTheWorld(tour, "<a href=Module=GameBeginUI|Id=100015>[什么是咖位]</a>").Wait(1).Stop("ChatOfOthers");
    // The link inside the text and the head beside it are separate targets in one row: the first
    // opens the help, the second the player.
    tours::TapLink(tour, RowWith("talkContentRect", "什么是咖位") / "imageText").Expect("HelpUI").Back();
    tour.Tap(RowWith("talkContentRect", "什么是咖位") / "head").Expect("PlayerInteractionPop", "查看阵容").Back();
    tour.Back().ExpectNo("ChatUI");
}

TOUR(MailBox) {
    tours::WithoutGuild(tour);
    tour.Begin().Expect("MailUnreadCount", "2").Tap("EntranceBtn1").Expect("Letter", "停电补偿").Stop("MailPop");
    tour.Tap("BtnGet").Expect("RewardsUI").BackTo("MailPop").Expect("ImgFinished").Stop("MailClaimed");
    // Without a guild the button answers with a notice and opens no letter; GuildLetter below
    // shows the other case.
    tour.Tap("BtnWrite1").Expect(Saying("请先加入协会！"));
    tour.Tap("BtnOneKeyGet").Expect("RewardsUI").BackTo("MailPop");
    // The letters have to be claimed before this, as only read ones are cleared. With none left,
    // the number on the main screen disappears too.
    tour.Tap("BtnClearReaded").Expect("emptyUI").Stop("MailEmpty").Back().ExpectNo("MailUnreadCount");
}

TOUR(GuildLetter) {
    tour.Begin().Tap("EntranceBtn1").Tap("BtnWrite1").Tap("BtnSend").Expect(Saying("标题不能为空"));
    // The finished letter is only looked at and never sent.
    tour.Type("titleInput", "今晚八点彩排").Type("contentInput", "请大家带好话筒，准时到场。").Stop("MailSendPop");
}
