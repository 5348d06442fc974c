/*
 * Declares the promotion page and the state it keeps between refreshes. RefreshUI is the one entry
 * that fills the widgets, and the Set methods are its steps. It leaves behind the quality-up row,
 * the task flags and the attribute list, which the click handlers read later. A handler therefore
 * acts on what was last drawn, not on a fresh lookup.
 */
#pragma once

#include "config/rows/cards.h"
#include "game/cards/role_attr.h"
#include "game/cards/skill_item.h"
#include "ui/framework/base_full_screen.h"
#include "ui/widgets/stuff_item_ui.h"

namespace CUI::View {

// The next quality of the player's own card: what it brings, and the three tasks before it.
class PlayerPromotionUI final : public BaseFullScreen {
public:
    using CardCfg = Velmark::Core::Model::CardCfg;

    // Static and free of widgets, so it can be used without an open page. The vector is
    // overwritten, not appended to.
    static void TryGetGrowAttrs(int level, const CardCfg& card1, const CardCfg& card2,
                                std::vector<GrowData>& tempGrowDatas);

private:
    using CardQualityUpCfg = Velmark::Core::Model::CardQualityUpCfg;

    Widget<RawImage> m_Bg2{this, "Bg2"};
    Widget<Image> m_Bg{this, "Bg"};
    Widget<RawImage> m_RolePic{this, "RolePic"};
    Widget<Image> m_Q1{this, "Q1"};
    Widget<Image> m_Q2{this, "Q2"};
    Widget<TextBase> m_MaxLabel{this, "MaxLabel"};
    Widget<Node> m_InfoPanel{this, "InfoPanel"};
    Widget<TextBase> m_Desc{this, "Desc"};
    Widget<Image> m_Label1{this, "Label1"};
    Widget<Image> m_Label2{this, "Label2"};
    Widget<CustomButton> m_AttrDetailBtn{this, "AttrDetailBtn"};
    Widget<Node> m_DetailPosNode{this, "DetailPosNode"};
    Widget<SkillItem> m_SkillItem1{this, "SkillItem1"};
    Widget<SkillItem> m_SkillItem2{this, "SkillItem2"};
    Widget<TextBase> m_PlotCompLabel{this, "PlotCompLabel"};
    Widget<TextBase> m_BattleCompLabel{this, "BattleCompLabel"};
    Widget<TextBase> m_StuffCompLabel{this, "StuffCompLabel"};
    Widget<CustomButton> m_PlotCompBtn{this, "PlotCompBtn"};
    Widget<CustomButton> m_BattleCompBtn{this, "BattleCompBtn"};
    Widget<CustomButton> m_StuffCompBtn{this, "StuffCompBtn"};
    WidgetList<Node> m_Stamps{this, "Done"};  // in place of the three buttons
    // Hidden once the materials have been submitted, even though the row still names them.
    Widget<StuffItemUI> m_Item1{this, "Item1"};
    Widget<StuffItemUI> m_Item2{this, "Item2"};
    Widget<CustomButton> m_PromotionBtn{this, "PromotionBtn"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;

    // Can be called repeatedly; without a card or a next quality it stops early.
    void RefreshUI();
    void SetStuffs(const CardQualityUpCfg& row);
    void SetSkills(const CardCfg& nextCfg);
    void SetTasks(const CardQualityUpCfg& row);
    void SetBgTexture(int sex);

    void OnClickGotoPlotBtn();
    void OnClickBattleBtn();
    void OnClickStuffBtn();
    void OnClickPromotionBtn();
    void OnClickAttrDetailBtn();

    // The promotion needs the plot, battle and material tasks together; one missing flag is enough
    // to block it.
    bool IsReady() const { return m_IsPlotComp && m_IsBattleComp && m_IsStuffComp; }

    // Points into the config tables and is not owned here. It is null before the first refresh,
    // and when there is no card or no row for it, so handlers must check it.
    const CardQualityUpCfg* m_QualityUpCfg = nullptr;
    bool m_IsPlotComp = false;
    bool m_IsBattleComp = false;
    bool m_IsStuffComp = false;
    // Rebuilt by RefreshUI and kept for the attribute detail tips.
    std::vector<GrowData> m_tempGrowDatas;
};

}  // namespace CUI::View
