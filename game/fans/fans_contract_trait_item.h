#pragma once

#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_toggle.h"

namespace CUI::View {

// A tag of the contract, in the colours of its kind: a row of FansContractCfg.
class FansContractTraitItem final : public CustomToggle {
public:
    static void Fill(WidgetList<FansContractTraitItem>& slots, const std::vector<int>& ids);  // hides the rest

    void SetData(int id);
    int GetData() const { return CfgID; }

private:
    Widget<Image> m_Pic{this, "pic"};
    Widget<Text> m_Txt{this, "txt"};

    static void SetColr(int type, Image* ima, Text* txt);

    int CfgID = 0;
};

}  // namespace CUI::View
