#pragma once

#include "config/rows/cards.h"
#include "engine/ui/scroll_view.h"
#include "game/cards/skill_item.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// All that the tables say of a card, which the player may not have yet.
class CardDetailUI final : public BasePop {
public:
    static constexpr int kOfDebris = 1;  // the number is that of the card's debris
    static constexpr int kOfCard = 2;

    static void OpenUI(int cid, int flag);  // nothing happens when there is no such card

private:
    using CardCfg = Velmark::Core::Model::CardCfg;

    Widget<Image> m_PhotoCard{this, "PhotoCard"};
    Widget<RawImage> m_RoleRawImg{this, "RoleRawImg"};
    Widget<Image> m_RarityIcon{this, "RarityIcon"};
    Widget<TextBase> m_RoleName{this, "RoleName"};
    Widget<Node> m_Debris{this, "Debris"};
    Widget<Image> m_DebrisIcon{this, "DebrisIcon"};
    Widget<TextBase> m_CountLabel{this, "CountLabel"};
    Widget<CustomToggleGroup> m_Navs{this, "Navs"};
    Widget<ScrollView> m_ScrollView{this, "ScrollView"};
    Widget<Node> m_Content1{this, "Content1"};
    Widget<Image> m_ProfIcon{this, "ProfIcon"};
    Widget<TextBase> m_ProfIntro{this, "ProfIntro"};
    Widget<TextBase> m_ProfDesc{this, "ProfDesc"};
    Widget<TextBase> m_RoleDesc{this, "RoleDesc"};
    Widget<ListPool> m_AttrList{this, "AttrList"};
    Widget<CustomButton> m_AttrsMaxLv{this, "AttrsMaxLv"};
    WidgetList<SkillItem> m_SkillItems{this, "SkillItem"};  // normal, ultimate, passive
    Widget<CustomButton> m_SkillMaxLv{this, "SkillMaxLv"};
    Widget<Node> m_Content2{this, "Content2"};
    Widget<Node> m_Awaken{this, "Awaken"};
    Widget<Node> m_NoAwaken{this, "NoAwaken"};
    Widget<Node> m_AwakenList{this, "AwakenList"};
    Widget<Node> m_Breakth{this, "Breakth"};  // a child for each grade, from 1

    void InitUI() override;
    void OnDisplay() override;

    void ShowTab(CustomToggle* tab);
    void RefreshUI(const CardCfg& card, int debrisId);
    void ShowDebris();
    void ShowSkills(const CardCfg& card);
    void ShowAwakenings(const CardCfg& card);
    void ShowBreakthroughs(const CardCfg& card);

    int m_CardId = 0;
    int m_DebrisId = 0;
};

}  // namespace CUI::View
