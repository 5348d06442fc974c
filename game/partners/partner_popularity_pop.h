#pragma once

#include "game/partners/popularity_digits.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

struct PopularityInfo {
    std::string Name;  // of an attribute
    int Add = 0;
    int AddNext = 0;
};

class PartnerPopularityItem final : public Component {
public:
    void SetData(int index, const PopularityInfo& info);

private:
    Widget<Node> Bg1{this, "Bg1"};
    Widget<Node> Bg2{this, "Bg2"};
    Widget<TextBase> nameTxt{this, "nameTxt"};
    Widget<TextBase> addTxt{this, "addTxt"};
    Widget<TextBase> addNextTxt{this, "addNextTxt"};
};

// What the level of popularity adds to the cards, and what the next one will.
class PartnerPopularityPop final : public BasePop {
    Widget<PopularityDigits> m_Level{this, "Level"};
    Widget<TextBase> AllTxt{this, "AllTxt"};
    Widget<TextBase> AllNextTxt{this, "AllNextTxt"};
    Widget<ListPool> ItemListPool{this, "ItemListPool"};

    void OnDisplay() override;

    void SetInfo();
    void SetPopularityCfg();

    std::vector<PopularityInfo> popularityList;
};

}  // namespace CUI::View
