/*
 * Lets the player put together a short list of tags, kept in outTraitList until it is confirmed. A
 * tab fills the pool with the tags of one kind, a tap on one adds it, and the remove buttons take
 * tags out again. Each change is drawn by ShowBQUI, and confirming hands the list to the callback.
 */
#include "game/fans/fans_contract_trait_pop.h"

#include <algorithm>

#include "config/config_service.h"
#include "engine/base/format.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FansContractTraitPop, BasePop)

namespace CUI::View {

// The limit is used for the check and the counter, but the toast in OnItemSelected spells out its
// own 3 and has to be changed along with it.
constexpr size_t kMostTraits = 3;

void FansContractTraitPop::InitUI() {
    BasePop::InitUI();
    m_TabNav->E_OnNotifyToggleOn = Bind<&FansContractTraitPop::OnTabSelected>(this);
    m_ItemsSelectGroup->E_OnNotifyToggleOn = Bind<&FansContractTraitPop::OnItemSelected>(this);
    m_ConfirmBtn->onClickCustom = Bind<&FansContractTraitPop::ConfirmBtnClickHandler>(this);
    for (size_t i = 0; i < m_RemoveBtns.Size(); ++i)
        m_RemoveBtns[i]->onClickCustom = Bind<&FansContractTraitPop::CustomBtnHandler>(this);
}

void FansContractTraitPop::SetData(const std::vector<int>& tags, Chosen setThisTrait) {
    // Confirming calls this without a check, so SetData has to come first.
    SetThisTrait = std::move(setThisTrait);
    outTraitList = tags;
    ShowBQUI();
}

void FansContractTraitPop::OnDisplay() {
    BasePop::OnDisplay();
    m_TabNav->SetToggleOn(0);
}

void FansContractTraitPop::OnTabSelected(CustomToggle* toggle) {
    // Kinds are one ahead of the tabs: tab 0 lists the rows of type 1.
    const int kind = toggle->ToggleId() + 1;
    const auto tags =
        ConfigService::Instance().FansContractCfgList.FindAll([=](const auto& row) { return row.Type == kind; });
    // The list is captured by value, so it is still there if the pool asks for an item after this
    // method has returned.
    m_ItemGridsPool->Create(static_cast<int>(tags.size()), [this, tags](int index) {
        m_ItemGridsPool->GetItemComponent<FansContractTraitItem>(index)->SetData(tags[static_cast<size_t>(index)]->Id);
    });
}

void FansContractTraitPop::OnItemSelected(CustomToggle* toggle) {
    toggle->Set(false);  // or the next tap on it would go unheard
    const int id = toggle->node->Get<FansContractTraitItem>()->GetData();
    // The limit is checked first, so with three tags chosen, even a tap on one of them brings up
    // this message.
    if (outTraitList.size() >= kMostTraits) return MsgCenter::ShowToast("最多只能选择3条个性标签");
    if (std::ranges::count(outTraitList, id) > 0) return MsgCenter::ShowToast("已经存在的标签");
    outTraitList.push_back(id);
    ShowBQUI();
}

void FansContractTraitPop::ShowBQUI() {
    FansContractTraitItem::Fill(m_Traititems, outTraitList);
    m_TraitNums->SetText(Format("已经添加个性标签数：{0}/{1}", outTraitList.size(), kMostTraits));
}

void FansContractTraitPop::CustomBtnHandler(CustomButton* button) {
    // The button sits directly below its tag, so the parent knows the id. The tags behind it move
    // up when they are drawn again.
    std::erase(outTraitList, button->node->Parent()->Get<FansContractTraitItem>()->GetData());
    ShowBQUI();
}

void FansContractTraitPop::ConfirmBtnClickHandler() {
    Show(false);
    SetThisTrait(outTraitList);
}

}  // namespace CUI::View
