/*
 * Reads small SVG texts into textures and checks single pixels. Shapes are wrapped in a picture of
 * 40 x 40 units, drawn at 80 x 80 and looked at in two places, one that must be painted and one
 * that must stay empty. The rest checks how opacities combine and that broken texts give no
 * texture.
 */
#include <gtest/gtest.h>

#include "engine/gfx/texture.h"

using namespace eng;

namespace {

std::string Wrap(std::string_view shapes) {
    // The comment with a > inside and the two kinds of quotes are there to be read over on the way
    // to the shapes.
    return "<?xml version='1.0'?><!-- a > picture --><svg xmlns=\"x\" width='40' height='40' viewBox='0 0 40 40'>" +
           std::string(shapes) + "</svg>";
}

// Red at the first place, nothing at the second.
struct Case {
    const char* shapes;
    Vec2 inside, outside;
};

}  // namespace

TEST(Svg, DrawsWhatItKnows) {
    // Places are chosen where a likely mistake would show. The two paths with a hole get it in
    // different ways, one by the evenodd rule, the other by an inner square that runs the opposite
    // way. A mitred corner at (10, 10) reaches (6, 6), while a round one of radius 5 leaves (5, 5)
    // empty.
    const Case cases[] = {
        {"<rect x='5' y='5' width='30' height='30' rx='12' fill='#F00'/>", {20, 6}, {6, 6}},
        {"<circle cx='20' cy='20' r='15' fill='red'/>", {20, 33}, {32, 32}},
        {"<ellipse cx='20' cy='20' rx='19' ry='5' fill='rgb(255,0,0)'/>", {2, 20}, {20, 10}},
        {"<polygon points='0,0 40,0 0,40' fill='#FF0000'/>", {5, 5}, {35, 35}},
        {"<path d='M0 0h40v40H0zM10 10h20v20H10z' fill-rule='evenodd' fill='#F00'/>", {5, 5}, {20, 20}},
        {"<path d='M0 0h40v40H0zM10 10v20h20V10z' fill='#F00'/>", {5, 5}, {20, 20}},
        {"<path d='M10 20a10 10 0 0110-10 10 10 0 1 1-10 10z' fill='#F00'/>", {28, 20}, {11, 11}},
        {"<path d='M5 35Q20-25 35 35' fill='none' stroke='#F00' stroke-width='6'/>", {20, 5}, {20, 20}},
        {"<path d='M10 20h10' stroke='#F00' stroke-width='10' stroke-linecap='round'/>", {6, 20}, {5, 15}},
        {"<path d='M10 30V10H30' fill='none' stroke='#F00' stroke-width='10'/>", {6, 6}, {20, 20}},
        {"<path d='M10 30V10H30' fill='none' stroke='#F00' stroke-width='10' stroke-linejoin='round'/>",
         {8, 8},
         {5, 5}},
        {"<line x1='0' y1='20' x2='40' y2='20' stroke='#F00' stroke-width='4' stroke-dasharray='10'/>",
         {5, 20},
         {15, 20}},
        {"<g transform='translate(20 20) rotate(90)' fill='#F00'><rect width='20' height='5'/></g>",
         {18, 30},
         {30, 22}},
        {"<defs><linearGradient id='a' x2='0%' y2='100%'><stop offset='50%' stop-color='#F00'/><stop offset='.5' "
         "stop-color='#000' stop-opacity='0'/></linearGradient></defs><rect width='40' height='40' fill='url(#a)'/>",
         {20, 10},
         {20, 30}},
        {"<radialGradient id='a' cx='10' cy='10' r='10' gradientUnits='userSpaceOnUse'><stop offset='.9' "
         "stop-color='#F00'/><stop offset='1' stop-opacity='0'/></radialGradient><rect width='40' height='40' "
         "fill='url(#a)'/>",
         {10, 5},
         {30, 10}},
    };
    for (const Case& entry : cases) {
        const auto texture = Texture::FromBytes(Wrap(entry.shapes));
        ASSERT_TRUE(texture) << entry.shapes;
        // At twice the size, so that the pictures have to follow it.
        std::vector<Rgba> pixels(80 * 80);
        texture->Source()->Draw(80, 80, pixels.data());
        // Two pixels a unit and 80 a row: (20, 6) is row 12, column 40, or index 1000.
        const auto at = [&](Vec2 place) { return pixels[static_cast<size_t>(place.y * 2 * 80 + place.x * 2)]; };
        EXPECT_EQ(at(entry.inside), (Rgba{255, 0, 0, 255})) << entry.shapes;
        EXPECT_EQ(at(entry.outside).a, 0) << entry.shapes;
    }
}

TEST(Svg, MultipliesOpacityDownTheGroups) {
    const auto texture =
        Texture::FromBytes(Wrap("<g opacity='.5'><rect width='9' height='9' opacity='.5' fill='#00F'/></g>"));
    // 0.5 * 0.5 * 255 is about 64. The blue stays at 255, as colours are not multiplied by their
    // alpha.
    EXPECT_EQ(texture->Pixels()[0], (Rgba{0, 0, 255, 64}));
}

TEST(Svg, RefusesWhatIsNone) {
    // In turn: a tag that never ends, a value without quotes, a picture without a size, and a
    // comment left open.
    for (const char* text : {"<svg", "<svg><rect width=5/></svg>", "<svg></svg>", "<svg width='1' height='1'><!--"})
        EXPECT_FALSE(Texture::FromBytes(text)) << text;
}
