/*
 * Declares the list item for a post, which is redrawn whole from one stored pointer: BindData, the
 * model's events and each enabling all end in RefreshUI.
 */
#pragma once

#include "game/phone/feed/phone_comment_item.h"
#include "game/phone/feed/weibo_item_base.h"

namespace CUI::View {

// A post: of a character, of the player, or the player's repost of a character's.
class WeiboPostItem final : public WeiboItemBase, public IPoolItem<WeiboPostPtr> {
public:
    void BindData(const WeiboPostPtr& post) override;

private:
    Widget<Node> m_HotSign{this, "HotSign"};
    Widget<ListPool> m_PostPics{this, "PostPics"};
    Widget<Node> m_goRepost{this, "RepostContent"};
    Widget<TextBase> m_RepostContent{this, "RepostTxt"};
    Widget<ListPool> m_RepostPics{this, "RepostPics"};
    Widget<CustomButton> m_RepostBtn{this, "RepostBtn"};
    Widget<CustomButton> m_CommentBtn{this, "CommentBtn"};
    Widget<CustomButton> m_LikeBtn{this, "LikeBtn"};
    // The image on the same node as m_LikeBtn.
    Widget<Image> m_LikeIcon{this, "LikeBtn"};
    // Holds the player's comment or a character's, depending on whose post it is.
    Widget<PhoneCommentItem> m_CommentItem{this, "CommentItem"};
    Widget<TextBase> m_SimpleCom{this, "SimpleCom"};
    Widget<CustomButton> m_ComBtn{this, "ComBtn"};
    Widget<CustomButton> m_MoreBtn{this, "MoreBtn"};

    void AddListeners() override;
    void OnCreate() override;
    // Enabling redraws and disabling empties the picture lists, so the two belong together:
    // without the redraw an item shown again would lack its pictures.
    void OnEnable() override { RefreshUI(); }
    void OnDisable() override { ClearPictures(); }

    void OnPostChanged(const GEvent& event);
    void OnClickRepost();
    void OnClickComments(CustomButton* button);
    void OnClickLike();

    void RefreshUI();
    void Reset();
    void ClearPictures();
    void ShowNpcPost();
    void ShowPlayerRepost();
    void ShowPlayerPost();
    void SetContentWithRepost(const Velmark::Core::Model::WeiboNPCMessageCfg* source, std::string text);
    void SetCounts(int reposts, int comments, int likes);
    void ShowCommentArea();
    bool IsLiked() const;

    // Null until the first BindData, which OnEnable may precede; RefreshUI then does nothing.
    WeiboPostPtr m_PostInfo;
};

}  // namespace CUI::View
