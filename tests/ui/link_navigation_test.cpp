#include "ui/framework/link_navigation.h"

#include <gtest/gtest.h>

#include "engine/test/test_files.h"
#include "game/account/player_role_info.h"
#include "tests/test_client.h"
#include "ui/framework/base_full_screen.h"

namespace {

class ShopScreen : public BaseFullScreen {
public:
    void SetTabOn(int id) override { tab = id; }
    void SetHeaderUI() override {}
    int tab = 0;
};

}  // namespace

ENG_CLASS(ShopScreen, BaseFullScreen)

TEST(LinkNavigation, LeadsToFormsAndTheirTabs) {
    const eng::TestFiles files{{"res/UI/a.ui", "form ShopUI: ShopScreen\nform GuildUI: ShopScreen"}};
    TestClient client(1280, 720, files.Folder());
    PlayerRoleInfo::Level = 30;
    int tabBefore = -1;
    LinkNavigation::UILink(17003, [&](BaseForms* form) { tabBefore = dynamic_cast<ShopScreen*>(form)->tab; });
    EXPECT_EQ(tabBefore, 0);
    EXPECT_EQ(client.Form<ShopScreen>("ShopUI")->tab, 3);

    bool isAsked = false;
    LinkNavigation::Instance().RegisterUILink(16002, [&](const auto&) { isAsked = true; });
    LinkNavigation::UILink(16002);
    EXPECT_TRUE(isAsked);
    EXPECT_FALSE(client.Shows("GuildUI"));

    client.ExpectError("界面Id错误:5");
    LinkNavigation::UILink(5);
    PlayerRoleInfo::Clear();
}
