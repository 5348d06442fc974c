// The goals of the first seven days. Their feathers earn three gifts, and the last one ends with a pop-up.
#pragma once

#include "engine/ui/image.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class SevenAchievePop final : public BaseFullScreen {
    Widget<Image> m_Backdrop{this, "imgBG"};
    Widget<Image> m_Shade{this, "imgShade"};
    Widget<RawImage> m_Portrait{this, "rawImgRole"};
    WidgetList<Image> m_Heads{this, "imgRole"};
    Widget<Node> m_Finished{this, "imgFinished"};
    Widget<Image> m_ScoreBar{this, "ScoreBar"};
    Widget<TextBase> m_Feathers{this, "txtMaoCount"};
    WidgetList<TextBase> m_GiftScores{this, "txtScore"};
    WidgetList<CustomButton> m_Gifts{this, "BtnGift"};
    WidgetList<Node> m_GiftsClaimed{this, "giftGetted"};
    Widget<CustomToggleGroup> m_TabNav{this, "tabNav"};
    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;

    void SetDayTabUI();
    void SetTopUI();
    void OnTabLeftSelected(CustomToggle* toggle);
    void ReturnToOpenDay();
    void BtnGiftHandler(int gift);

    int m_LastToggleId = -1;  // none until today is known
};

class SevenAchieveFinishPop final : public BasePop {
    Widget<CustomButton> m_BtnGo{this, "BtnGo"};

    void InitUI() override;

    void GotoTuiBian();
};

}  // namespace CUI::View
