#pragma once

#include "config/rows/fans.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Before members go on a task: how many will, and what they will bring.
class FansManagerOperationFansPop final : public BasePop {
public:
    using Task = Velmark::Core::Model::FansClubActivityCfg;

    static bool CheckIdleMembers(const Task& task);  // says so when its group has none
    void SetData(const Task& task);

private:
    Widget<Text> m_TxtDesc{this, "txtDesc"};
    Widget<Image> m_ImgType{this, "imgType"};
    Widget<Text> m_TxtUseCoreFans{this, "txtUseCoreFans"};
    Widget<Text> m_TxtAddFansNum{this, "txtAddFansNum"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;

    void Confirm(CustomButton* button);

    const Task* m_Task = nullptr;
};

}  // namespace CUI::View
