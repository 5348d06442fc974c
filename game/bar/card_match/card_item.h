#pragma once

#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/framework/names.h"

namespace CUI::View {

// A card of the card match.
class CardItem final : public Component {
public:
    void Init(int index);
    void ModiCardFG(int i, int randomIndex);  // the number of its pair, and of its picture from 0
    void ModiClickable(bool clickable) { m_Clickable = clickable; }

    int PairIndex() const { return m_PairIndex; }
    bool IsFaceUp() const { return m_IsFaceUp; }  // or on its way there

    void ShowCardFG();  // if it can be clicked; says "CardMatchCardClick" when it has turned
    void ShowCardBG();
    void ShowEffect();

private:
    Widget<Node> m_CardFGImgTrans{this, "CardFGImgTrans"};
    Widget<Image> m_InnerImg{this, "innerImg"};

    void Turn(bool faceUp);

    Tween m_CardSeq;
    float m_Angle = 0;
    bool m_Clickable = true;
    bool m_IsFaceUp = false;
    int m_Index = 0;
    int m_PairIndex = 0;
};

}  // namespace CUI::View
