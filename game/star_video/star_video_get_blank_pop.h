// What the main screen shows when the player has got a new work, or one that became debris.
#pragma once

#include "game/items/item_toggle.h"
#include "game/star_video/star_video_creat_ui_item.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class StarVideoGetBlankPop final : public BasePop {
public:
    void SetStatus(int status);
    void SetInfo(const AVWorkPtr& info);
    void SetCfgID(int cfgID);
    // Call it after SetInfo or SetCfgID, since both write the row's ThemeName as the title.
    void SetItemName(const std::string& name) { m_Item->SetTitle(name); }

private:
    Widget<Node> m_EffectNode{this, "EffectNode"};
    Widget<TextBase> m_Desc{this, "txtDesc"};
    Widget<StarVideoCreatUIItem> m_Item{this, "starVideoCreatUIItem"};
    Widget<CustomButton> m_Btn{this, "btn"};

    void InitUI() override;

    void OnClickCustom();

    // Null until SetInfo; a pop-up filled through SetCfgID alone has no work to open.
    AVWorkPtr m_Work;
    // The click compares it with Created, so SetStatus must run before the button can lead to the
    // work.
    int m_Status = 0;
};

class StarVideoGetBlankDebrisPop final : public BasePop {
public:
    // An unknown cfgID leaves text and item unchanged.
    void SetCfgID(int cfgID);

private:
    Widget<TextBase> m_Desc{this, "txtDesc"};
    Widget<ItemToggle> m_Debris{this, "bagItemUI"};
    Widget<CustomButton> m_Btn{this, "btn"};

    void InitUI() override;

    void OnClickCustom() { OnClickCloseBtn(nullptr); }
};

}  // namespace CUI::View
