#pragma once

#include "engine/ui/input_field.h"
#include "proto/messages_fwd.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// What the player calls a partner, or the bond with it. It closes when the server has agreed.
class PartnerNameModifyPop final : public BasePop {
public:
    enum Type { kNickname = 1, kBondName };

    static void OpenUI(const Velmark::PartnerInfo& partner, Type type);

private:
    Widget<TextBase> txtType{this, "txtType"};
    Widget<InputField> nameInput{this, "nameInput"};
    Widget<TextBase> m_Placeholder{this, "Placeholder"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void AddListeners() override;
    void InitUI() override;

    void SetData(int cid, Type type, const std::string& name);
    std::string Subject() const { return changeType == kNickname ? "昵称" : "亲密关系"; }
    void OnClickConfirm();
    void CloseHandler();

    int Cid = 0;
    Type changeType = kNickname;
    std::string curName;
};

}  // namespace CUI::View
