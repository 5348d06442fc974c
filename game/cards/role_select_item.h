#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_toggle_group.h"

class RoleBase;

namespace CUI::View {

// One of the five positions: with a card, empty or locked. Only one with a card can be selected.
class RoleSelectItem final : public CustomToggle {
public:
    void Init(CustomToggleGroup* group, int index);
    void Refresh(int playerLevel, const RoleBase* role);

    void SetRole(int quality, const std::string& icon, int lv);
    void SetEmpty();
    void SetLock();

    static void ChooseCardFor(int index);  // asks the player, then the server

    void OnPointerClick(PointerEvent& event) override;

private:
    Widget<Image> m_IconBg{this, "IconBg"};
    Widget<Image> m_Icon{this, "Icon"};
    Widget<TextBase> m_LvNum{this, "LvNum"};

    void ShowNobody(int frame);

    Ref<CustomToggleGroup> m_Positions;
    int m_Index = 0;
};

}  // namespace CUI::View
