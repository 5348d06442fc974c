#pragma once

#include "engine/ui/image.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// A picture of the feed in full size, from the content server.
class LargeSizePicUI final : public BasePop {
public:
    static void OpenUI(int iconId);

private:
    Widget<Image> m_Pic{this, "Pic"};

    void OnClickCloseBtn(CustomButton* btn) override;

    void ShowPicture(int iconId);
};

}  // namespace CUI::View
