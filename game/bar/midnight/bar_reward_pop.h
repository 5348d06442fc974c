// What the guest thought of the drink, and what was left on the counter.
#pragma once

#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_pop.h"

namespace Velmark::Core::Model {
struct PlayBarEventCfg;
}

namespace CUI::View {

class BarRewardPop final : public BasePop {
public:
    // The server's answer names the guest.
    void SetData(const Velmark::Core::Model::PlayBarEventCfg* eventCfg, const std::string& wineName);

private:
    Widget<TextBase> descTxt{this, "descTxt"};
    Widget<TextBase> descTxt1{this, "descTxt1"};
    Widget<Image> treasureIconImg{this, "treasureIconImg"};
    Widget<TextBase> treasureNameTxt{this, "treasureNameTxt"};
    WidgetList<Node> itemGo{this, "itemGo"};
    WidgetList<Image> itemBgImg{this, "itemBgImg"};
    WidgetList<Image> itemIconImg{this, "itemIconImg"};
    WidgetList<TextBase> itemNumTxt{this, "itemNumTxt"};
    WidgetList<TextBase> itemNameTxt{this, "itemNameTxt"};

    void OnClickCloseBtn(CustomButton* btn) override;

    void SetDesc(int32_t eventId, const std::string& wineName, int32_t fit);
    void SetItem(size_t slot, const Velmark::ItemBaseInfo& item);
    void SetTreasure(int32_t treasureId);
};

}  // namespace CUI::View
