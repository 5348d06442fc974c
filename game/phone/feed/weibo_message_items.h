// The entries of the feed's messages: who has liked, commented or answered what.
#pragma once

#include "game/phone/feed/weibo_item_base.h"

namespace CUI::View {

// The player's post supplies the quote and the pictures, and the role supplies the head; without
// the post only the role part is filled.
class WeiboLikeItem final : public WeiboItemBase, public IPoolItem<WeiboLikeData> {
    Widget<TextBase> m_ExtraTxt{this, "ExtraTxt"};
    Widget<TextBase> m_RepostTxt{this, "RepostTxt"};
    Widget<ListPool> m_RepostPics{this, "RepostPics"};

    void BindData(const WeiboLikeData& like) override;
};

// Serves both directions, chosen by IsPlayerWeibo on each binding, so widgets that one case uses
// have to be reset for the other.
class WeiboReplyItem final : public WeiboItemBase, public IPoolItem<WeiboReplyData> {
    Widget<CustomButton> m_ReplyBtn{this, "ReplyBtn"};
    Widget<TextBase> m_ReplyContent{this, "ReplyContent"};
    Widget<ListPool> m_ReplyPics{this, "ReplyPics"};
    Widget<Node> m_goSource{this, "Source"};
    Widget<TextBase> m_ReplySourceContent{this, "ReplySource"};
    Widget<WeiboPic> m_SourceWeiboPic{this, "SourceWeiboPic"};

    void AddListeners() override;
    void OnCreate() override;
    void BindData(const WeiboReplyData& data) override;

    void OnClickReply();
    void OnReplied(const GEvent& event);

    void ShowComment();
    void ShowAnswer();
    // Sets only the label and the lock; whether the button shows is decided elsewhere.
    void ShowReplied(bool isReplied);

    // The entry's own copy, whose ReplyId is updated when an answer is confirmed.
    WeiboReplyData m_Data;
};

}  // namespace CUI::View
