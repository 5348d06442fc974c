#pragma once

#include "engine/ui/dropdown.h"
#include "game/phone/my_phone_model.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Publishes one of the posts that wait, with or without a mention.
class WeiboPostPop final : public BasePop {
public:
    static void OpenUI();

    // Offers nobody, and then those whom the player follows, who are returned.
    static WeiboRoleList OfferMentions(Dropdown& selection);

private:
    Widget<Dropdown> m_Selection1{this, "Selection1"};  // the post
    Widget<Dropdown> m_Selection2{this, "Selection2"};  // the mention
    Widget<TextBase> m_ContentTxt{this, "ContentTxt"};
    Widget<ListPool> m_Pics{this, "Pics"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;

    void SetUI();
    void SetPrePost();
    void Publish();

    const Velmark::Core::Model::WeiboMessageCfg* ChosenPost() const;
    const Velmark::Core::Model::WeiboRoleInfoCfg* ChosenRole() const;

    std::vector<const Velmark::Core::Model::WeiboMessageCfg*> m_TempPosts;
    WeiboRoleList m_TempAtRoles;
};

}  // namespace CUI::View
