/*
 * Opens ten forms in turn while an empty standIn takes what NetManager would send, so the requests
 * made during opening get no answer. The login event is then sent by hand, and the count of
 * visible, non-empty texts must grow. A second, undisturbed opening gives the count to compare
 * with.
 */
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "engine/text/text.h"
#include "net/net_manager.h"
#include "tests/online_client.h"

static size_t ShownTexts(const std::string& form) {
    const auto texts = UIManager::Instance().GetUIIfExist(form)->node->Below<eng::TextBase>();
    return static_cast<size_t>(std::ranges::count_if(
        texts, [](const eng::TextBase* text) { return text->node->ActiveInTree() && !text->GetText().empty(); }));
}

// An answer that is lost with the connection comes after the next login, and the form is as it would have been.
class LostAnswers : public testing::TestWithParam<const char*> {};

TEST_P(LostAnswers, ComeAfterTheNextLogin) {
    const std::string form = GetParam();
    OnlineClient client;
    NetManager::Instance->standIn = [](const auto&) {};
    UIManager::Instance().OpenUI(form);
    NetManager::Instance->standIn = nullptr;
    // The comma operator waits a second before it counts, so a form that fills itself later is not
    // mistaken for one still empty.
    const size_t before = (client.Wait(1), ShownTexts(form));
    EventManager::Send(EventConstants::Reconnect_Login_Success);
    const size_t after = (client.Wait(1), ShownTexts(form));
    EXPECT_GT(after, before);
    EXPECT_FALSE(client.Shows("LoadingTips"));

    UIManager::Instance().GetUIIfExist(form)->ReleaseSelf();
    // Equal counts show that the late answer neither left a text out nor added an entry twice.
    client.Wait(1).Open(form).Wait(1);
    EXPECT_EQ(ShownTexts(form), after);
}

INSTANTIATE_TEST_SUITE_P(, LostAnswers,
                         testing::Values("ActivityUI", "FriendUI", "GradePositionDetailPop", "GuildApplyUI",
                                         "IconInstanceUI", "MailPop", "PlayClimbShopPop", "RankUI", "SevenAchievePop",
                                         "ShopUI"),
                         [](const auto& info) { return std::string(info.param); });
