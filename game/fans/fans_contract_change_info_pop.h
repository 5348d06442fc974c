#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/fans/fans_contract_forms.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// The signed contract. Birthday, colour and the fans' name stay as they are.
class FansContractChangeInfoPop final : public FansContractForms {
    Widget<Text> m_TxtDesc{this, "txtDesc"};
    Widget<Text> m_TxtMonth{this, "txtMonth"};
    Widget<Text> m_TxtDay{this, "txtDay"};
    Widget<Text> m_FansCall{this, "txtNick"};
    Widget<CustomButton> m_SaveBtn{this, "SaveBtn"};

    void AddListeners() override;
    void InitUI() override;

    void ShowProfile(const Velmark::PlayerFansInfo& profile);
    void ShowBirthday(int birthday);
    void SaveData();
    void FansEditorHandler();
};

}  // namespace CUI::View
