// In which the player gives a work a new name, or a new brief.
#pragma once

#include "engine/ui/input_field.h"
#include "game/star_video/work_widgets.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

class StarVideoNameModifyPop final : public BasePop {
public:
    void SetData(const AVWorkPtr& info) { m_Work = info; }

private:
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    Widget<InputField> m_NameInput{this, "nameInput"};
    Widget<Image> m_ResIcon{this, "resIcon"};
    Widget<TextBase> m_ResNum{this, "resNum"};

    void InitUI() override;

    void OnClickConfirm();

    AVWorkPtr m_Work;
};

class StarVideoBriefModifyPop final : public BasePop {
public:
    void SetData(const AVWorkPtr& info);

private:
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    Widget<InputField> m_BriefInput{this, "briefInput"};

    void InitUI() override;

    void OnClickConfirm();

    AVWorkPtr m_Work;
};

}  // namespace CUI::View
