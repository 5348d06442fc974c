/*
 * Parses small texts and checks the path from characters to values: ParseText makes nested lines,
 * lines hold parts, and a part holds a value that the As methods convert. Kind and Tree turn the
 * result into short strings, so that a whole line or file can be compared at once. Value gets a
 * single value through the same parser, and Message catches the TextError of a failed parse or
 * conversion. The wording of the errors is checked as well, so a changed message has to be changed
 * here too.
 */
#include "engine/base/text_file.h"

#include <gtest/gtest.h>

using namespace eng;

static std::string Kind(const TextPart& part) {
    // The order of the questions matters: a class keeps its : or + in the key, so it must be
    // recognised before other parts with keys. Those give only their key, whatever their value is.
    if (part.IsClass()) return part.key + "class";
    if (part.time) return "frame";
    if (!part.key.empty()) return part.key + "=";
    if (part.IsNumber()) return "number";
    if (part.IsSize()) return "size";
    if (part.IsColor()) return "color";
    if (part.IsText()) return "text";
    // What is left is a plain word or something with brackets, such as (0,60) or OnPlayEnd(1).
    return part.value.form == TextValue::Form::Word ? "word" : "group";
}

// Writes the lines back with two blanks per level, so that repeated lines show up as separate
// copies. Values come from ToString and not from the source, which is why blanks inside brackets
// are gone in the expected text.
static std::string Tree(std::span<const TextLine> lines, const std::string& indent = "") {
    std::string tree;
    for (const TextLine& line : lines) {
        tree += indent + line.word;
        for (const TextPart& part : line.parts) {
            // A time is followed by a colon, a class or a part without a key by nothing, any other
            // key by an equals sign.
            tree += ' ' + part.key + (part.time ? ":" : part.key.empty() || part.IsClass() ? "" : "=");
            tree += part.value.ToString();
        }
        tree += '\n' + Tree(line.lines, indent + "  ");
    }
    return tree;
}

// Returns a copy, since the parsed lines are gone when the call ends.
static TextValue Value(const std::string& text) {
    return ParseText("a.ui", "x k=" + text).at(0).parts.at(0).value;
}

// The first word belongs to the line itself and is not among the kinds: "clip shake 0.5 loop"
// gives word, number, word. Two slashes begin a comment only outside quotes, so the address in the
// last case stays whole.
TEST(TextFile, ReadsTheLinesOfAllFormats) {
    const std::pair<const char*, const char*> cases[] = {
        {"style Title: Text size=28 align=c", "word :class size= align="},
        {"object Btn 160x56: Image slice=12 + TapButton label=@Label", "word size :class slice= +class label="},
        {"Title Head at=t(0,-16) 400x40 \"出售\"", "word at= size text"},
        {"Text txtPrice _x32", "word size"},
        {"Particles burst=24 size=(12,2) color=[#FFE080,#FFE08000]", "burst= size= color="},
        {"+ TapButton label=@Label", "word label="},
        {"Btn        160x56 #D46C7F round=12 border=(2,#FFFFFF)", "size color round= border="},
        {"Panel 200x200 svg=\"<rect width='200' fill='#FFF6FA'/>\"", "size svg="},
        {"Item_*     96x96 #8090C0 label", "size color word"},
        {"clip shake 0.5 loop", "word number word"},
        {"Panel.alpha   0:0 0.4:-1 ease=quadOut", "frame frame ease="},
        {".color 0:#FFF 1:(1,2) 2:\"a\" step", "frame frame frame word"},
        {"at 1.1 OnPlayEnd(1)", "number group"},
        {"start open     // without it the animator rests", "word"},
        {"when IsShake shake else open", "word word word word"},
        {"bone body (0,60)", "word group"},
        {"layer eyes follow=(ParamEyeBallX*6,ParamEyeBallY*4) blink", "word follow= word"},
        {"expression smile.exp3 eyes=cat_Atlas/eyes_smile", "word eyes="},
        {"S_UI_CLICK_1_1  0.08 click tone=[262,330,392]", "number word tone="},
        {"\"Big Btn\" 7 \"http://a.b/c\" // \"comment\"", "number text"},
    };
    for (const auto& [text, expected] : cases) {
        std::string kinds;
        const TextLine line = ParseText("a.ui", text).at(0);
        for (const TextPart& part : line.parts)
            kinds += (kinds.empty() ? "" : " ") + Kind(part);
        EXPECT_EQ(kinds, expected) << text;
    }
}

// A $ takes the number of its own line's repeat, or else of the nearest one around it. Star{3-4}
// gives 3 and 4 to its own picture, while the text beside it gets 1 or 2 from Stars{1-2}. Outside
// a repeat it stays, as in $5.
TEST(TextFile, NestsAndRepeatsLines) {
    const auto lines = ParseText("a.ui", R"(
// Blank lines and comments may stand anywhere.
form SellPop 600x420
  row Stars{1-2} _x24 gap=$
      // also deeper than the line before
    Image Star{3-4} sprite=ui_common_Atlas/Star$

    Text "No. $ {0}"
  .Label onClick=@Clips.Play( "open", 1 )
object Price: Text "$5"
)");
    EXPECT_EQ(Tree(lines), R"(form SellPop 600x420
  row Stars1 _x24 gap=1
    Image Star3 sprite=ui_common_Atlas/Star3
    Image Star4 sprite=ui_common_Atlas/Star4
    Text "No. 1 {0}"
  row Stars2 _x24 gap=2
    Image Star3 sprite=ui_common_Atlas/Star3
    Image Star4 sprite=ui_common_Atlas/Star4
    Text "No. 2 {0}"
  .Label onClick=@Clips.Play("open",1)
object Price :Text "$5"
)");
    EXPECT_EQ(lines[0].lines[1].lines[2].parts[0].value.where.ToString(), "a.ui:8");
}

// A name is a first part that is a plain word or number without a key. Sizes, colours, quoted
// texts and parts with keys don't count, and neither does an absent part.
TEST(TextFile, TellsNamesFromOtherParts) {
    const std::pair<const char*, const char*> cases[] = {
        {"Text Label fill", "Label"}, {"node 7 24x24", "7"}, {"Text \"出售\"", ""}, {"row gap=8", ""}, {"Text", ""},
        {"Image #FFFFFF", ""},
    };
    for (const auto& [text, name] : cases) {
        const TextLine line = ParseText("a.ui", text).at(0);
        EXPECT_EQ(line.HasName() ? line.Name() : "", name) << text;
        // HasName counts as 1 or 0 here, so exactly one part is left out when there is a name.
        EXPECT_EQ(line.PartsAfterName().size(), line.parts.size() - line.HasName()) << text;
    }
}

TEST(TextFile, ConvertsValues) {
    EXPECT_EQ(Value("-0.5").AsNumber(), -0.5f);
    // This is beyond a signed 32-bit int, which ends at 2147483647.
    EXPECT_EQ(Value("3000000000").AsInteger(0, UINT32_MAX), 3000000000);
    EXPECT_FALSE(Value("off").AsBool());
    EXPECT_EQ(Value(R"("a\n\"b\\")").AsText(), "a\n\"b\\");
    EXPECT_EQ(Value("#FF0000").AsColor(), (Color{1, 0, 0, 1}));
    // The underscore leaves the height open.
    EXPECT_EQ(Value("160x_").AsSize().width, 160);
    EXPECT_FALSE(Value("160x_").AsSize().height);
    EXPECT_EQ(Value("@Panel/Ok").AsPath(), "Panel/Ok");
    // A single value serves as a list of one, here as in AsList below.
    EXPECT_EQ(Value("12").AsNumbers(1, 4), std::vector{12.f});
    EXPECT_EQ(Value("(1,2,3)").AsVec3(), Vec3(1, 2, 3));
    EXPECT_EQ(Value("t(0,-16)").Offset(), (Vec2{0, -16}));
    EXPECT_EQ(Value("t").Offset(), Vec2{});
    EXPECT_EQ(Value("ParamAngleX*-6").AsProduct(), std::pair(std::string("ParamAngleX"), -6.f));
    EXPECT_EQ(Value("[1,2]").AsList().size(), 2u);
    EXPECT_EQ(Value("1").AsList().size(), 1u);
}

// Runs the function and returns what its TextError says. Without an error the result is "none", so
// a case that wrongly succeeds shows up as a difference between texts. Other exceptions pass
// through.
template <class F>
static std::string Message(F function) {
    try {
        function();
    } catch (const TextError& error) {
        return error.what();
    }
    return "none";
}

// A line may be at most one level deeper than the one before: 2 blanks after a line without any, 0
// for the first line. An odd count such as 3 gets the same message as one too deep.
TEST(TextFile, SaysWhatIsWrongAndWhere) {
    const std::pair<const char*, const char*> cases[] = {
        {"a\n\tb", "a.ui:2: expected blanks, found a tab"},
        {"a\n   b", "a.ui:2: expected two blanks per level and at most 2, found 3"},
        {"a\n    b", "a.ui:2: expected two blanks per level and at most 2, found 4"},
        {"  a", "a.ui:1: expected two blanks per level and at most 0, found 2"},
        {"a \xB3\xF6", "a.ui:1: the file is not UTF-8"},
        {"a \"b // c", "a.ui:1: expected a closing quote, found the end of the line"},
        {"a \"b\\", "a.ui:1: expected n, a quote or a backslash after a backslash, found the end of the line"},
        {"a b= c", "a.ui:1: expected a word or a value, found  c"},
        {"a b =c", "a.ui:1: expected a word or a value, found =c"},
        {"a (1,2", "a.ui:1: expected a comma or ), found the end of the line"},
        {"a (1,)", "a.ui:1: expected a word or a value, found )"},
        {"a \"b\"c", "a.ui:1: expected a blank, found c"},
        {"a b:", "a.ui:1: expected a word or a value, found the end of the line"},
        {"a b: (1,2)", "a.ui:1: expected a class after :, found (1,2)"},
        {"a what?", "a.ui:1: expected a blank, found ?"},
        {"a b{5-1}", "a.ui:1: expected numbers such as {1-5}, found {5-1}"},
        {"a b{1-", "a.ui:1: expected numbers such as {1-5}, found {1-"},
    };
    for (const auto& [text, expected] : cases) {
        EXPECT_EQ(Message([&] { ParseText("a.ui", text); }), expected) << text;
    }
}

// These values parse well and fail only when they are converted, yet their messages still begin
// with a place.
TEST(TextFile, SaysWhichValueWasExpected) {
    constexpr std::string_view kSides[] = {"left", "right"};
    const std::pair<std::string, const char*> cases[] = {
        {Message([] { Value("abc").AsNumber(); }), "expected a number, found abc"},
        {Message([] { Value("inf").AsNumber(); }), "expected a number, found inf"},
        {Message([] { Value("\"1\"").AsNumber(); }), "expected a number, found \"1\""},
        {Message([] { Value("1.5").AsInteger(); }), "expected a whole number, found 1.5"},
        {Message([] { Value("32").AsInteger(0, 31); }), "expected a whole number from 0 to 31, found 32"},
        {Message([] { Value("true").AsBool(); }), "expected on or off, found true"},
        {Message([] { Value("#12").AsColor(); }), "expected a colour such as #FFE080 or #FFE08080, found #12"},
        {Message([] { Value("12x").AsSize(); }), "expected a size such as 160x56, found 12x"},
        {Message([] { Value("t(1,2)").AsVec2(); }), "expected 2 numbers in brackets, found t(1,2)"},
        {Message([] { Value("(1)").AsVec3(); }), "expected 2 to 3 numbers in brackets, found (1)"},
        {Message([] { Value("t(1)").Offset(); }), "expected an offset such as t(0,-16), found t(1)"},
        {Message([&] { Value("up").AsOneOf(kSides); }), "expected one of left, right, found up"},
        {Message([] { ParseText("a.ui", "clip \"a\"").at(0).Name(); }), "expected a name after clip"},
        {Message([] { ParseText("a.ui", "at 1").at(0).At(1, "a method"); }),
         "expected a method, found the end of the line"},
        {Message([] { ParseText("a.ui", "at 1 x=[2]").at(0).EndAfter(1); }),
         "expected the end of the line, found x=[2]"},
        {Message([] { ParseText("a.ui", "at 1\n  b").at(0).EndAfter(1); }), "expected no lines below at"},
    };
    // Cuts off the place, which ends at the first blank. "none" has no blank: find gives npos,
    // npos + 1 wraps to 0, and the text stays whole.
    for (const auto& [message, expected] : cases)
        EXPECT_EQ(message.substr(message.find(' ') + 1), expected);
}
