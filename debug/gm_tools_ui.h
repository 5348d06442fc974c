// The debug panel: commands for the server and the client, the log, and the device's data. Where the log is enabled,
// Escape opens it, and so do two fingers that slide up over more than half the screen.
#pragma once

#include <array>

#include "debug/debug_texts.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// An entry of the catalogue, data/res/GMInfo.xml.
struct GMInfo {
    // The part from the bracket on is a hint for the reader and is cut off when the command goes
    // into the input field.
    std::string commandStr;  // "setlevel [等级]"
    std::string explStr;
    // Compared for equality with the tab names, so an entry with another spelling appears only
    // under the tab for all.
    std::string type;  // the name of its tab
};

// A pooled row of the catalogue. BindData sets both texts and the click action, which passes the
// command up to the panel that contains the row.
class GMInfoItem final : public Component, public IPoolItem<GMInfo> {
    Widget<Text> m_CommandText{this, "commandText"};
    Widget<Text> m_ExplText{this, "explText"};

    void BindData(const GMInfo& gmInfo) override;
};

class GMToolsUI final : public BasePop {
public:
    // The slider's 0 stands for minFontSize and its 1 for this. The two must differ, as their
    // difference is a divisor when the slider is first placed.
    int maxFontSize = 24;  // of the log
    int minFontSize = 16;

    static void CheckPerFrame();
    // Public because the catalogue's rows call it when clicked.
    void OnAutofillGM(const std::string& commandStr);

private:
    // The values double as toggle ids of m_TabBar.
    enum Page { kGMPage, kLogPage, kPhoneInfoPage };

    Widget<CustomButton> m_HideButton{this, "hideButton"};
    Widget<CustomToggleGroup> m_TabBar{this, "tabBar"};

    Widget<Node> m_GMPanel{this, "gmPanel"};
    Widget<InputField> m_GMInputField{this, "gmInputField"};
    Widget<CustomButton> m_SendToServerButton{this, "sendToServerButton"};
    Widget<CustomButton> m_SendToLocalGMButton{this, "sendToLocalGMButton"};
    Widget<ListPool> m_ButtonListPool{this, "buttonListPool"};
    Widget<Text> m_GMLogText{this, "gmLogText"};
    Widget<CustomToggleGroup> m_GMInfoTabBar{this, "gmInfoTabBar"};
    Widget<ListPool> m_GMInfoListPool{this, "gmInfoListPool"};
    Widget<CustomButton> m_PrintGMLogButton{this, "printGMLogButton"};
    Widget<CustomButton> m_CopyGMLogButton{this, "copyGMLogButton"};

    Widget<Node> m_LogPanel{this, "logPanel"};
    Widget<CustomToggleGroup> m_LogTabBar{this, "logTabBar"};
    // These four filters work independently: any combination may be on, and RefreshLog reads them
    // anew for each line.
    Widget<CustomToggle> m_InfoLogTab{this, "infoLogTab"};
    Widget<CustomToggle> m_NetLogTab{this, "netLogTab"};
    Widget<CustomToggle> m_ErrorLogTab{this, "errorLogTab"};
    Widget<CustomToggle> m_ExceptionLogTab{this, "exceptionLogTab"};
    Widget<CustomButton> m_ClearLogButton{this, "clearLogButton"};
    // Holds the rows of the log. They are reused and hidden when spare, not removed.
    Widget<Node> m_LogTextContainer{this, "logTextContainerTransform"};
    // The pattern that new rows are cloned from, and also the keeper of the current font size.
    Widget<Text> m_LogTextObject{this, "logTextObject"};
    Widget<Slider> m_LogFontSlider{this, "logFontSlider"};
    Widget<ScrollView> m_LogScrollRect{this, "logScrollRect"};

    Widget<Node> m_PhoneInfoPanel{this, "phoneInfoPanel"};
    Widget<Text> m_PhoneInfoText{this, "phoneInfoText"};
    Widget<CustomButton> m_PrintPhoneInfoButton{this, "printPhoneInfoButton"};

    void AddListeners() override;
    void InitUI() override;
    void Display() override;
    void OnDisplay() override;

    static bool WasSlidUp();
    static void Toggle();
    void OnTabSelected(CustomToggle* toggle);
    void UpdateManu();
    void InitPhoneInfoPanel();

    // In gm_tools_ui_commands.cpp.
    void InitGMPanel();
    void InitDebugButtons();
    void InitCatalogue();
    void OnGMInfoTabSelected(CustomToggle* toggle);
    void SendToServer();
    void SendToLocalGM();
    void OnScGM(const Velmark::SC_GM& message);
    // Called on each update while the command page is in view, so whoever changes m_Output need
    // not call it.
    void RefreshGMLog() { m_GMLogText->SetText(m_Output.Text()); }

    // In gm_tools_ui_log.cpp.
    void InitLogPanel();
    // Takes the slider's position and applies the size to the pattern and to the rows that exist
    // already.
    void SetLogFontSize(float sliderValue);
    void RefreshLog();

    // The one panel, shared by the static functions; empty until the first toggle opens it.
    static inline Ref<GMToolsUI> gmToolsUI;
    // Heights at which the two fingers started. Kept between frames, as a slide spans many of
    // them.
    static inline std::array<float, 2> startTouchPosYArr{};

    // What commands and server answers write to, and what the command page shows.
    GMOutput m_Output;
    std::vector<GMInfo> m_GMInfoList;
    // Tab 0 is the one for all, so the tab with id n belongs to entry n - 1 here.
    std::vector<std::string> m_GMTypeList;
    // Outlives hiding, so the panel returns to the page it was left on.
    int m_LastToggle = kGMPage;
    bool m_HearsServer = false;
};

}  // namespace CUI::View
