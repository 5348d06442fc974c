/*
 * Checks that a link opens the form in its table row and switches it to the tab given there, that
 * an entry registered in code goes before the table, and that an unknown number is reported. For
 * this the test swaps the shared table for two rows of its own and puts the old content back at
 * the end.
 */
#include "ui/framework/link_navigation.h"

#include <gtest/gtest.h>

#include "config/config_service.h"
#include "config/links.h"
#include "config/text_table.h"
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

bool s_IsAsked = false;
// A static object, so the entry is there before the first test starts and stays for the whole
// program.
const LinkNavigation::Entry s_OwnEntry(Link::DebrisShop, [](const auto&) { s_IsAsked = true; });

}  // namespace

ENG_CLASS(ShopScreen, BaseFullScreen)

TEST(LinkNavigation, LeadsToFormsAndTheirTabs) {
    const eng::TestFiles files{{"res/UI/a.ui", "form ShopScreen"}};
    TestClient client(1280, 720, files.Folder());
    auto& links = Velmark::Core::XProto::ConfigService::Instance().UIFormsTableCfgList;
    // Later tests use the same table, so its content is kept here and loaded again below.
    const std::string packaged = links.Save();
    Velmark::Core::XProto::ReadTextTable(
        "Id\tName\tSystemID\tTabId\n17003\tShopScreen\t20001\t3\n17004\tShopScreen\t20001\t4\n", links);
    PlayerRoleInfo::Level = 30;
    // Not 0, so the check also shows that the callback ran. It gets the form before the tab is set
    // and still sees 0; the 3 from the table comes after it.
    int tabBefore = -1;
    LinkNavigation::UILink(Link::ArenaShop, [&](BaseForms* form) { tabBefore = dynamic_cast<ShopScreen*>(form)->tab; });
    EXPECT_EQ(tabBefore, 0);
    EXPECT_EQ(client.Form<ShopScreen>("ShopScreen")->tab, 3);

    LinkNavigation::UILink(Link::DebrisShop);
    EXPECT_TRUE(s_IsAsked);
    // Still 3: the entry in code ran instead of opening the form by the table.
    EXPECT_EQ(client.Form<ShopScreen>("ShopScreen")->tab, 3);

    client.ExpectError("界面Id错误:5");
    LinkNavigation::UILink(Link{5});
    links.Load(packaged);
    PlayerRoleInfo::Clear();
}
