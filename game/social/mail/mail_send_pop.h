// The chairman's letter to the whole guild.
#pragma once

#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// A form for a title and a text. In its own code it closes only in SendMailSuccess, so a letter
// that was refused can be sent again without retyping.
class MailSendPop final : public BasePop {
    Widget<Image> m_Badge{this, "imgBadge"};
    Widget<InputField> m_TitleInput{this, "titleInput"};
    Widget<InputField> m_ContentInput{this, "contentInput"};
    Widget<CustomButton> BtnSend{this, "BtnSend"};

    void AddListeners() override;
    void InitUI() override;

    void RefreashUI();
    void OnBtnSend();
    void SendMailSuccess();
};

}  // namespace CUI::View
