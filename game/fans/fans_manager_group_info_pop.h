/*
 * Declares the pop-up for a group and the item for one of its letters. The pop-up keeps no data of
 * its own between calls: SetType has to be called after opening, and the items remember their
 * rows.
 */
#pragma once

#include "config/rows/fans.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/names.h"
#include "ui/lists/list_pool.h"
#include "ui/reddot/ui_red_tip.h"

namespace CUI::View {

// A group of the club: who leads it, and the letters that it writes as the player's level rises.
class FansManagerGroupInfoPop final : public BasePop {
public:
    // The number is the key of the group's config row and also part of the icon's name.
    void SetType(int type);  // from 1

private:
    Widget<Text> m_Title{this, "Title"};
    Widget<Image> m_ImgGroup{this, "ImgGroup"};
    Widget<Text> m_TxtGroupName{this, "TxtGroupName"};
    Widget<Text> m_TxtGroupDesc{this, "TxtGroupDesc"};
    Widget<Image> m_ImgHead{this, "ImgHead"};
    Widget<Text> m_TxtFansLeaderName{this, "TxtFansLeaderName"};
    Widget<Image> m_ImgLeaderTitle{this, "ImgLeaderTitle"};
    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};
};

// One letter in the list, either open or locked. InitData can be called again with another row, as
// it sets both states in full.
class FansManagerGroupInfoPopItem final : public Component {
public:
    using Letter = Velmark::Core::Model::FansClassLetterCfg;

    void InitData(const Letter& cfg);

private:
    Widget<Text> m_Subject{this, "TxtDesc1"};
    // Shown in place of m_Subject while the player's level is too low.
    Widget<Text> m_LockedHint{this, "TxtDesc2"};
    Widget<CustomButton> m_Btn{this, "btn"};
    Widget<UI_RedTip> m_RedTip{this, "redTip"};

    void ClickHandler();

    // Points into the config table and isn't owned; InitData sets it before it binds the click
    // that reads it.
    const Letter* m_Letter = nullptr;
};

}  // namespace CUI::View
