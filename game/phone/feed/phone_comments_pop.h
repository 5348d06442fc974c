/*
 * Joins a post entry to a list of comment entries, both drawn from the one post held here.
 */
#pragma once

#include "game/phone/feed/weibo_post_item.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// A post with all its comments.
class PhoneCommentsPop final : public BasePop {
public:
    static void OpenUI(const WeiboPostPtr& post);

private:
    Widget<WeiboPostItem> m_WeiboPostItem{this, "WeiboPostItem"};
    Widget<ListPool> m_CommentList{this, "CommentList"};
    Widget<CustomButton> m_CommentBtn{this, "CommentBtn"};

    void AddListeners() override;
    void InitUI() override;

    void OnPostChanged(const GEvent& event);
    void OnClickCommentBtn();
    void OnClickReplyBtn(int commentId);

    void RefreshUI(WeiboPostPtr post);
    // An ownComment of 0 adds no line for the player; with an empty callback no row offers an
    // answer.
    void ShowComments(int ownComment, const std::vector<int>& comments, const Callback<int>& onClickReply);

    // Empty until the first RefreshUI, so the handlers check it.
    WeiboPostPtr m_CommentInfo;
};

}  // namespace CUI::View
