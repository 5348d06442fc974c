// A row of a ranking, of a player or a guild, and the titles of its columns.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/shop/rank_model.h"
#include "ui/controls/custom_toggle.h"

namespace CUI::View {

class RankItem final : public CustomToggle, public IPoolItem<RankItemInfo> {
public:
    // Of the name by place, of the platform, and of the stripe behind even and odd places.
    Color oneColor, twoColor, threeColor, otherColor;
    Color DedovurColr = Color::FromBytes(205, 250, 255);
    Color RedarUVColr = Color::FromBytes(255, 200, 128);
    Color XinglanyanyiColr;
    Color maskAlpha1{1, 1, 1, 0.2f};
    Color maskAlpha2{1, 1, 1, 0.01f};

    using CustomToggle::BindData;
    void BindData(const RankItemInfo& info) override { InitData(info); }
    void InitData(const RankItemInfo& info);
    const RankItemInfo& GetCurInfo() const { return m_Info; }

private:
    Widget<Image> m_Stripe{this, "maskBG"};
    Widget<Image> m_MedalFrame{this, "bg"};
    Widget<Image> m_Medal{this, "iconBg"};
    Widget<TextBase> m_Place{this, "txtRank"};
    Widget<TextBase> m_Name{this, "txt2"};
    Widget<Image> m_GradeMark{this, "imgKw"};
    Widget<TextBase> m_Value{this, "txt3"};
    Widget<TextBase> m_GuildLevel{this, "txt4"};
    Widget<TextBase> m_Members{this, "txt5"};
    Widget<TextBase> m_Platform{this, "txt6"};
    Widget<TextBase> m_GuildOrChairman{this, "txt7"};

    void ShowPlace();
    void ShowValue();
    void ShowGrade();

    RankItemInfo m_Info;
};

// Below it stand exactly six texts, as in a row: name, value, guild level, members, platform, guild or chairman.
class RankRightPanelTitle final : public Component {
public:
    void InitTitle(RankDataType type);
};

}  // namespace CUI::View
