// Puppets: characters of layered pictures that shift and change with parameters. From *.puppet files:
//
//     puppet cat: Sleeper naps=on               // further components of its node, with their fields
//       layer body  sprite=cat_Atlas/body
//       layer head  at=(0,120) joint=(0,80) sprite=cat_Atlas/head follow=(ParamAngleX*2,ParamAngleY*2)
//       layer eyes  at=(0,120) on=head sprite=cat_Atlas/eyes follow=(ParamEyeBallX*6,ParamEyeBallY*4) blink
//       layer mouth at=(0,90) on=head sprite=cat_Atlas/mouth talk=cat_Atlas/mouth_open
//       area Head   (0,140) 120x90                // what a finger can hit, by its middle
//       expression smile.exp3 eyes=cat_Atlas/eyes_smile
//       motion idle 2.0
//         body.y 0:0 1:3 2:0                      // x, y, turn, scale and active, away from rest; or ParamAngleX.value
//
// Layers are drawn in their order. A layer turns about its joint and moves with the one that it is `on`. `blink`
// squeezes it while the eyes close, `talk` while the mouth closes; with a picture, that one is shown instead while the
// eyes are closed or the mouth is open.
//
// From one file x.puppet come the template x and, beside it, x.fadeMotionList, x.expressionList and motions/<name>.
#pragma once

#include <map>

#include "engine/anim/clip.h"
#include "engine/figures/figure_picture.h"

namespace eng {

struct PuppetLayer {
    // How it follows the eyes or the mouth.
    struct Reaction {
        bool squeezes = false;
        FigurePictureRef picture;
    };
    struct Shift {
        int parameter = -1;
        float factor = 0;
    };

    std::string name;
    FigurePictureRef picture;
    Vec2 at;
    Vec2 joint;   // `at`, unless given
    int on = -1;  // the layer that carries it
    Shift followX, followY;
    Reaction blink, talk;
};

class PuppetData final : public Asset {
public:
    struct Area {
        std::string name;
        Rect area;
    };
    struct Expression {
        std::string name;
        std::map<int, FigurePictureRef> pictures;  // by layer
    };

    std::vector<TextPart> components;  // of its own, behind the name
    std::vector<PuppetLayer> layers;
    std::vector<std::string> parameters;
    std::vector<Area> areas;
    std::vector<Expression> expressions;
    std::vector<std::shared_ptr<Clip>> motions;

    int FindLayer(std::string_view layer) const;  // -1 when there is none
};

// Raises TextError.
std::shared_ptr<PuppetData> ReadPuppet(std::span<const TextLine> lines);

// The motions of a puppet by name, each with a number that code gives it.
class PuppetMotionList final : public Asset {
public:
    struct Motion {
        std::string name;  // "idle.fade" for the clip "idle"
        int32_t number = 0;
    };
    std::vector<Motion> motions;
};

class PuppetExpressionList final : public Asset {
public:
    std::vector<std::string> expressions;  // "smile.exp3"
};

}  // namespace eng
