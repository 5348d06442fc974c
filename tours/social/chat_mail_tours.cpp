#include "tours/tour.h"

TOUR(Channels) {
    tour.Begin().Tap("ChatBG").Expect("talkContentRect", "排班表").Tap("SendButton").Expect(Saying("输入不能为空"));
    tour.Type("inputField", "我也来占个座").Tap("FaceButton").Tap("faceLittleUI/3").Stop("ChatEmoticons");
    tour.Tap("SendButton").Expect("ChatMyItem", "我也来占个座");
    tour.Tap("FaceTab1").Tap(RowOf("Stickers", 1)).Expect("ChatUI").Stop("ChatStickers");
    tour.PassTime(15).Tap(RowOf("Stickers", 1)).Expect("ChatMyItem/imgFace");
    tour.Tap("FaceTab2").Tap(RowOf("Phrases", 0)).Expect("inputField", "我也来占个座").Stop("ChatPhrases");
    tour.Tap("FaceButton").Tap("UnLockBtn").Expect("LockBtn").Stop("ChatUI");
    tour.Tap("Station0").Expect("SystemPanelList", "灯光秀").Stop("ChatSystem");
    tour.Tap("Station2").Expect("BtnAddFG", "加入协会").Stop("ChatWithoutGuild");
    tour.TapAt({0.95f, 0.5f}).ExpectNo("ChatUI").Tap("EntranceBtn2").Expect("BtnAddFG").Tap("Station1");
}

TOUR(MailBox) {
    tour.Begin().Expect("MailUnreadCount", "2").Tap("EntranceBtn1").Expect("Letter", "停电补偿").Stop("MailPop");
    tour.Tap("BtnGet").Expect("RewardsUI").BackTo("MailPop").Expect("ImgFinished").Stop("MailClaimed");
    tour.Tap("BtnWrite1").Expect(Saying("请先加入协会！"));
    tour.Tap("BtnOneKeyGet").Expect("RewardsUI").BackTo("MailPop");
    tour.Tap("BtnClearReaded").Expect("emptyUI").Stop("MailEmpty").Back().ExpectNo("MailUnreadCount");
}

TOUR(GuildLetter) {
    tour.Begin().Open("MailSendPop").Tap("BtnSend").Expect(Saying("标题不能为空"));
    tour.Type("titleInput", "今晚八点彩排").Type("contentInput", "请大家带好话筒，准时到场。").Stop("MailSendPop");
}
