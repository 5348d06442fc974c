/*
 * Checks how chat text with links and emoticons becomes rich text, where a tap counts as one on a
 * link, and what the value of a link then sets off. The reading is tested on plain strings,
 * without the fixture's text. For taps the fixture lays out a text of known size and collects the
 * values that its click event passes on. The actions are started directly, and the client tells
 * which messages were sent and which addresses were opened.
 */
#include "ui/texts/link_image_text.h"

#include <gtest/gtest.h>

#include "engine/assets/assets.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/texts/analytic_link_href.h"

namespace {

struct LinkImageTextTest : testing::Test {
    TestClient client;
    // Needs the UI root, so client has to be declared before it.
    eng::Node* node = eng::Node::Create("Chat", UINodesManager::NormalUIRoot());
    LinkImageText* text = node->Add<LinkImageText>();
    std::string clicked;

    LinkImageTextTest() {
        node->layer = UINodesManager::kLayer;
        node->SetSize({220, 200});
        text->size = 20;
        text->OnHrefClick.Add([this](const std::string& value) { clicked += value + " "; });
    }

    // Taps a place in the text, from its upper left corner.
    std::string TapAt(float x, float y) {
        clicked.clear();
        const eng::Rect area = node->LocalRect();
        // 640 and 360 are the middle of a 1280x720 screen, from where the rectangle of the node is
        // measured. Its y points up, so the distance from the top edge is subtracted.
        client.Tap(eng::Vec2{640 + area.x + x, 360 + area.Top() - y});
        return clicked;
    }
};

}  // namespace

TEST_F(LinkImageTextTest, ReadsLinksAndEmoticons) {
    const auto atlas = eng::Assets::Load<eng::Atlas>("Atlas/ui_chat_Atlas");
    // 80 is the largest size that gets through, so 400 and 500 both come out as 80.
    const auto read = [&](const std::string& content) { return ReadLinkMarkup(content, atlas.get(), 80); };
    // A "<" that doesn't begin accepted markup is followed by U+2060, which is invisible and keeps
    // the rest from being read as a tag. This is also needed where a dropped quad joins the text
    // around it: "<size=5<quad size=0>00>" would otherwise turn into a working size of 500. Links
    // don't nest: the inner one stays text, and the first "</a>" closes the outer one.
    const std::pair<const char*, const char*> cases[] = {
        {"A<a href=Module=GameBeginUI|id=5>B</a>C", "A<color=#939da8>B</color>C"},
        {"<a href=a=1|quality=4>x<quad size=26 width=1 name=3></a>",
         "<color=#f2ac5f>x<size=26><sprite=biaoqing_3></size></color>"},
        {"<quad size=400 width=9 name=3>", "<size=80><sprite=biaoqing_3></size>"},
        {"<quad size=x width=1 name=3><quad size=26 width=1 name=no><quad size=nan name=3>", ""},
        {"<quad size=26", "<\u2060quad size=26"},
        {"<sprite=biaoqing_3>", "<\u2060sprite=biaoqing_3>"},
        {"<a href=x>open, <a href=y z>, </a", "<\u2060a href=x>open, <\u2060a href=y z>, <\u2060/a"},
        {"<a href=x>1<a href=y>2</a>3</a>", "<color=#939da8>1<\u2060a href=y>2</color>3<\u2060/a>"},
        {"1 < 2 <", "1 <\u2060 2 <\u2060"},
        {"<size=500><<quad size=0>sprite=biaoqing_3></size>", "<size=80><\u2060sprite=biaoqing_3></size>"},
        {"<size=5<quad size=0>00>好</size>", "<\u2060size=500>好</size>"},
        {"<size='500'>好</size><b><color=red><size=30>好", "<size=80>好</size><b><color=red><size=30>好"},
    };
    for (const auto& [content, shown] : cases)
        EXPECT_EQ(read(content).text, shown) << content;

    const LinkMarkup markup = read("A<a href=x=1>B</a>C");
    ASSERT_EQ(markup.links.size(), 1u);
    // The range counts in the finished text, leaves out the colour tags around the link, and ends
    // before the character at "to".
    EXPECT_EQ(markup.text.substr(markup.links[0].from, markup.links[0].to - markup.links[0].from), "B");
    EXPECT_EQ(markup.links[0].value, "x=1");
}

TEST_F(LinkImageTextTest, OnlyItsLinksAreTapped) {
    text->align = eng::Align::TopLeft;
    // At size 20 a line of 220 holds eleven of these characters. Eight stand before the first
    // link, so three of its six fill the line from 160 to 220 and three go on below from 0 to 60.
    // Then 完 ends at 80 and the second link at 100, so a tap at 150 meets nothing.
    text->SetText("一二三四五六七八<a href=first>九十九十九十</a>完<a href=next>票</a>");
    client.Frame();
    EXPECT_EQ(TapAt(30, 10), "");
    EXPECT_EQ(TapAt(190, 10), "first ");
    EXPECT_EQ(TapAt(10, 35), "first ");
    EXPECT_EQ(TapAt(90, 35), "next ");
    EXPECT_EQ(TapAt(150, 35), "");
}

TEST_F(LinkImageTextTest, LinksDoWhatTheyName) {
    const auto run = [&](const char* value, LinkFrom from = LinkFrom::Player) {
        AnalyticLinkHref::Analytic(value, from);
        client.Frame();
    };
    run("Module=PersonalVote|id=12345678901");
    // The number is larger than 32 bits can hold and must arrive whole.
    EXPECT_EQ(client.Sent<Velmark::CS_FSHOW_PARTICIPANT_INFO>().player_id(), 12345678901u);
    run("Module=GradeSignResultMailPop");
    client.Sent<Velmark::CS_GRADE_CHALLENGE_RESULT>();

    client.ExpectError("only web addresses");
    run("Module=Https|url=https://example.com/a");
    run("Module=Https|url=file:///etc/passwd", LinkFrom::System);
    EXPECT_TRUE(client.OpenedAddresses().empty());
    // The same address that did nothing in a player's message opens when the system sends it. The
    // file address before it was refused even from the system.
    run("Module=Https|url=https://example.com/a", LinkFrom::System);
    EXPECT_EQ(client.OpenedAddresses().size(), 1u);

    // Missing parts, an id that is empty or no number, and an unknown module must all be passed
    // over: an exception would fail the test.
    for (const char* broken : {"", "|", "=", "Module", "Module=PersonalVote", "Module=PersonalVote|id=x",
                               "Module=GameBeginUI|id=", "Module=StarVideo|a=1", "Module=Unknown|a=1"})
        run(broken);
}
