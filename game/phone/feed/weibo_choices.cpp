/*
 * Turns the reply ids of a row into texts, lets the player pick one in a pop and sends the
 * matching request. Both public choosers go through Offer and differ in the row they read and the
 * request they send.
 */
#include "game/phone/feed/weibo_choices.h"

#include "core/data_access.h"
#include "game/phone/my_phone_model.h"
#include "game/phone/phone_selection_pop.h"
#include "proto/game_message.pb.h"

namespace WeiboChoices {

static void Offer(const std::string& title, const std::vector<int>& replyIds, const eng::Callback<int>& send) {
    std::vector<std::string> texts;
    MyPhoneModel::ReplyToSelection(replyIds, texts);
    // The pop answers with an index into the texts, so these must match replyIds one to one and in
    // order. Ids and callback are copied, as the answer may come after this call has returned.
    PhoneSelectionPop::OpenUI(title, texts, [=](int index) { send(replyIds[static_cast<size_t>(index)]); });
}

bool CanComment(const Velmark::WeiboMessageInfo& post) {
    const auto* row = MyPhoneModel::GetNPCWeiboCfg(post.npc_weibo_id());
    return row && !row->ReplyID.empty();
}

void ChooseComment(const Velmark::WeiboMessageInfo& post) {
    if (!CanComment(post)) return;
    Offer("选择评论", MyPhoneModel::GetNPCWeiboCfg(post.npc_weibo_id())->ReplyID,
          [uid = post.weibo_uuid()](int replyId) { DataAccess::myPhoneModel->SendCommentReq(uid, replyId); });
}

void ChooseReply(uint64_t postUid, int commentId, const eng::Callback<>& onChosen) {
    const auto* row = MyPhoneModel::GetNpcCommentCfg(commentId);
    if (!row || row->ReplyID.empty()) return;
    Offer("选择回复", row->ReplyID, [=](int replyId) {
        onChosen();
        DataAccess::myPhoneModel->SendReplyCommentReq(postUid, commentId, replyId);
    });
}

}  // namespace WeiboChoices
