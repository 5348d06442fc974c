// A work as a poster: one of the player's, one of another player's, or only what its row says.
#pragma once

#include "game/star_video/work_widgets.h"
#include "ui/controls/custom_button.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::View {

// A dot that also lets the poster's frame glow.
class StarVideoCreatUIItemRedTip final : public UI_RedTip {
public:
    Ref<Node> redTipFrame;

    void SetActiveTip(bool value) override;
};

class StarVideoCreatUIItem final : public Component, public IPoolItem<AVWorkPtr> {
public:
    void InitData(const AVWorkPtr& info);
    void InitDataOfOthers(const std::shared_ptr<const Velmark::AVWorkInfo>& info);
    void SetCfgIDWhenNoInfoProvided(int cfgId);
    void SetTitle(const std::string& title);

    void BindData(const AVWorkPtr& info) override { InitData(info); }

private:
    Widget<Image> m_Cover{this, "coverImg"};
    Widget<TextBase> m_Title{this, "titleText", kOptional};
    Widget<Image> m_Quality{this, "qualityIcon"};
    Widget<Image> m_Type{this, "typeIcon"};
    Widget<CustomButton> m_TotalButton{this, "totalButton", kOptional};
    WidgetList<Node> m_Stars{this, "stars"};
    WidgetList<Node> m_GreyStars{this, "greyStars"};
    Widget<Node> m_LockPanel{this, "lockPanel", kOptional};
    Widget<UI_RedTip> m_RedTip{this, "redTip", kOptional};

    void RefreshUI(int cid, const std::string& title, int stars);
    void ShowItemUI();
    void ShowItemUIOfOthers();

    AVWorkPtr m_Own;
    std::shared_ptr<const Velmark::AVWorkInfo> m_Others;
};

}  // namespace CUI::View
