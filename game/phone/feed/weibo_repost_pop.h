#pragma once

#include "engine/ui/dropdown.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Reposts a character's post with one of its reasons, with or without a mention.
class WeiboRepostPop final : public BasePop {
public:
    static void OpenUI(uint64_t uid, int npcPostId);

    void SetUI(uint64_t uid, int npcPostId);

private:
    Widget<Dropdown> m_Selection1{this, "Selection1"};  // the reason
    Widget<Dropdown> m_Selection2{this, "Selection2"};  // the mention
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};

    void InitUI() override;

    void InitSelection(int npcPostId);
    void Repost();

    uint64_t m_Uid = 0;
    std::vector<int> m_Reason;  // both by option
    std::vector<int> m_AtRoles;
};

}  // namespace CUI::View
