#pragma once

#include <deque>

#include "config/rows/cards.h"
#include "engine/ui/image.h"
#include "ui/framework/base_event_pop.h"

namespace CUI::View {

// Presents the cards that the player has just got, one for each tap. It is locked while a card comes in.
class RoleDisplayPop final : public BaseEventPop {
public:
    static void OpenUI(int roleid, int index = -1);  // a row of CardCfg
    static void OpenQueued(const GEvent& event);

private:
    Widget<Node> m_EffectNode{this, "EffectNode"};
    Widget<Node> m_Darkness{this, "Darkness"};  // until the card comes
    Widget<RawImage> m_CardBg{this, "CardBg"};  // behind the effects, which are behind the card
    Widget<Node> m_Card{this, "Node"};
    Widget<RawImage> m_CardPic{this, "CardPic"};
    Widget<Node> m_NodeL{this, "NodeL"};
    Widget<Node> m_NodeR{this, "NodeR"};
    Widget<Node> m_CardPicEnd{this, "CardPic_End"};
    Widget<Node> m_NodeLEnd{this, "NodeL_End"};
    Widget<Node> m_NodeREnd{this, "NodeR_End"};
    Widget<Image> m_Quality{this, "Quality"};
    Widget<Image> m_NameBg{this, "NameBg"};
    Widget<TextBase> m_Name{this, "Name"};
    Widget<TextBase> m_Cv{this, "CV"};
    Widget<TextBase> m_DescName{this, "DescName"};
    Widget<TextBase> m_Height{this, "Height"};
    Widget<TextBase> m_Company{this, "Company"};
    Widget<TextBase> m_Profession{this, "Profession"};
    Widget<Node> m_TapHint{this, "TapHint"};  // while a tap counts

    void InitUI() override;
    void OnClickCloseBtn(CustomButton* btn) override;

    void RevealNext();
    void Reveal();
    void ShowCard(bool isShow);
    void FillCard();
    void SlideIn();
    void OnSettled();
    void ClearEffects();
    void Finish();

    std::deque<int> RoleQue;
    const Velmark::Core::Model::CardCfg* cardCfg = nullptr;  // that is shown
    Vec2 NodeLBeginVec, NodeMBeginVec, NodeRBeginVec;        // where the three wait outside of the screen
};

}  // namespace CUI::View
