/*
 * Declares a full-screen form for animated text, links, a countdown, progress, number entry,
 * search and a drop-down menu. The widgets are tied to the form by name, and three plain members
 * hold what has to last between calls: the print effect, the countdown and the experience value.
 * Button and input handlers end in the private methods, which write their results into the text
 * widgets.
 */
#pragma once

#include "ui/controls/custom_progress.h"
#include "ui/controls/input_num.h"
#include "ui/controls/search_comp.h"
#include "ui/controls/ui_dropdown_menu.h"
#include "ui/framework/base_full_screen.h"
#include "ui/texts/auto_scroll_text.h"
#include "ui/texts/link_image_text.h"
#include "ui/texts/word_print_effect.h"
#include "ui/widgets/time_count_down.h"

namespace CUI::View {

// Texts that do something, and what players enter, for those who make forms. Opened by name only.
class GalleryWidgetsUI final : public BaseFullScreen {
    Widget<CustomButton> m_Back{this, "BackBtn"};
    Widget<Text> m_Talk{this, "Talk"};
    Widget<CustomButton> m_TalkBtn{this, "TalkBtn"};
    Widget<CustomProgress> m_Exp{this, "Exp"};
    Widget<CustomButton> m_ExpBtn{this, "ExpBtn"};
    Widget<LinkImageText> m_Links{this, "Links"};
    Widget<AutoScrollText> m_Motto{this, "Motto"};
    Widget<Text> m_Rest{this, "Rest"};
    WidgetList<Image> m_Locked{this, "Locked"};
    Widget<InputNum> m_InputNum{this, "InputNum"};
    Widget<Text> m_Price{this, "Price"};
    Widget<SearchComp> m_Search{this, "Search"};
    Widget<Text> m_Found{this, "Found"};
    Widget<UIDropdownMenu> m_Modes{this, "Modes"};

    void InitUI() override;
    void OnDisplay() override;

    void Talk();
    void GainLevel();
    void ShowRest();
    void ShowPrice(int count);
    void Search(bool isOn, const std::string& text);
    void AddModes();

    WordPrintEffect m_Print;
    // Its callback writes to m_Rest, so it is declared after that widget: members are built in
    // this order and destroyed in reverse, which keeps the text alive for as long as the
    // countdown.
    TimeCountDown m_CountDown{125, TimeFormat::MMSS, Bind<&GalleryWidgetsUI::ShowRest>(this)};
    // Out of 100. GainLevel moves it on, and as a member it carries over from one press to the
    // next.
    int m_ExpValue = 64;
};

}  // namespace CUI::View
