// The town map with the places that have gigs.
#pragma once

#include "game/stages/gigs/icon_instance_ui_item.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

class IconInstanceUI final : public BaseFullScreen {
    WidgetList<IconInstanceUIItem> m_Places{this, "itemUIs"};  // one for each of the server's list
    Widget<Node> m_Map{this, "bgRectTransform"};
    Widget<CustomButton> m_ScheduleBtn{this, "BtnTongGao"};
    Widget<CustomButton> m_RecordBtn{this, "BtnRecord"};

    void AddListeners() override;
    void InitUI() override;
    void AskServer() override;

    void GetPlaceInfoHandler();
};

}  // namespace CUI::View
