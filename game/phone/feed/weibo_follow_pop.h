/*
 * Declares a form with one instance for both lists, which are told apart by a type that is passed
 * on opening.
 */
#pragma once

#include "engine/ui/scroll_view.h"
#include "game/phone/my_phone_model.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/search_comp.h"
#include "ui/framework/sub_base_forms.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Whom the player follows, or who follows the player. It covers the feed.
class WeiboFollowPop final : public SubBaseForms {
public:
    // BindData and OnSearch test for kFollows alone, so any other value shows the fans.
    static constexpr int kFollows = 0, kFans = 1;
    // Lets the form be reused, and lets the page hide it when it clears itself.
    static inline Ref<WeiboFollowPop> Instance;

    static void OpenUI(int type);

private:
    Widget<CustomButton> m_BackBtn{this, "BackBtn"};
    Widget<TextBase> m_Caption{this, "Caption"};
    Widget<SearchComp> m_SearchComp{this, "SearchComp"};
    Widget<ScrollView> m_RoleView{this, "Roles"};
    Widget<ListPool> m_RoleList{this, "ContentList"};
    Widget<Node> m_NoRoles{this, "NoRoles"};

    void InitUI() override;

    void BindData(int type);
    void OnSearch(bool isOn, const std::string& text);

    int m_Type = kFollows;
    // The full list from the last BindData, which searches leave unchanged.
    WeiboRoleList m_Roles;
};

}  // namespace CUI::View
