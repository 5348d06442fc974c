/*
 * Holds what signing and changing the contract have in common: the player's own data, the province
 * list, the checks of height and weight, and the tags. A subclass runs this InitUI first and then
 * puts its own values on top. The tags go round in a circle: the button hands flagsList to the
 * picker, and SetThisTrait takes the new list back, keeps it and draws it.
 */
#include "game/fans/fans_contract_forms.h"

#include <vector>

#include "core/data_access.h"
#include "core/texts.h"
#include "engine/text/markup.h"
#include "game/account/player_role_info.h"
#include "game/fans/fans_contract_trait_pop.h"
#include "game/fans/fans_manager_model.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(FansContractForms, BasePop)

namespace CUI::View {

void FansContractForms::ShowCat(UISpineLoader& cat, const std::string& effect, Node* effectPos) {
    constexpr float kScale = 0.2f;
    // Loading may end after this call has returned, so the effect's name is copied, and the place
    // is held by a Ref instead of a bare pointer.
    cat.BeginLoad("ui_banbanaixin", {&cat, [&cat, effect, place = Ref<Node>(effectPos)] {
                                         cat.SetScalePos(kScale, {});
                                         UIEffectManager::Instance().PlayEffect(effect, place.Get(), {}, 1,
                                                                                UINodesManager::kAbovePops);
                                     }});
}

void FansContractForms::InitUI() {
    BasePop::InitUI();
    for (size_t i = 0; i < m_Names.Size(); ++i)
        m_Names[i]->SetText(eng::RichEscape(PlayerRoleInfo::Name));
    m_TxtUID->SetText(std::to_string(PlayerRoleInfo::PlayerId));
    // Any value but 1 is shown as female.
    m_TxtSex->SetText(PlayerRoleInfo::Sex == 1 ? "男" : "女");
    m_Province->SetOptions(DataAccess::fansManagerModel->GetProvinceList());
    m_Height->onEndEdit.Add(Bind<&FansContractForms::InputFieldHeightonEndEdit>(this));
    m_Weight->onEndEdit.Add(Bind<&FansContractForms::InputFieldWeightonEndEdit>(this));
    m_FansContractBtn->onClickCustom = Bind<&FansContractForms::FansContractBtnClick>(this);
    // An empty list hides all the tag slots until there is something to show.
    SetThisTrait({});
}

void FansContractForms::ShowDate(const DateTime& date) {
    for (size_t i = 0; i < m_Dates.Size(); ++i)
        m_Dates[i]->SetText(date.ToString("yyyy年MM月dd日"));
}

void FansContractForms::InputFieldHeightonEndEdit(const std::string& text) {
    // Only negative numbers are replaced: "-5" becomes "0". Text that can't be read counts as 0
    // here and stays, to be dealt with when the form is sent.
    if (ParseNumber<int>(text).value_or(0) < 0) m_Height->SetText("0");
}

void FansContractForms::InputFieldWeightonEndEdit(const std::string& text) {
    if (ParseNumber<int>(text).value_or(0) < 0) m_Weight->SetText("0");
}

void FansContractForms::FansContractBtnClick() {
    // The picker works on its own copy, so flagsList changes only when the choice is confirmed.
    if (auto* picker = UIManager::Instance().OpenUI<FansContractTraitPop>())
        picker->SetData(flagsList, Bind<&FansContractForms::SetThisTrait>(this));
}

void FansContractForms::SetThisTrait(const std::vector<int>& list) {
    flagsList = list;
    FansContractTraitItem::Fill(m_Traititems, flagsList);
}

}  // namespace CUI::View
