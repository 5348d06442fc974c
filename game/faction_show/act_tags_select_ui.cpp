/*
 * Lets a band member choose two labels and sends them to the server. Opening asks for the band's
 * data, and E_OnUpdateBattleBandInfo builds the list, so labels already taken are marked from the
 * model's current state. The toggle group asks MaySwitch about each change, and Confirm checks the
 * number again before sending.
 */
#include "game/faction_show/act_tags_select_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/faction_show/alliance_battle_model.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(TagItem, CustomToggle)
ENG_CLASS(ActTagsSelectUI, BasePop)

namespace CUI::View {

void TagItem::BindData(const Velmark::Core::Model::MemberLabelCfg& row) {
    const bool isTaken = DataAccess::allianceBattleModel->IsBandLabelSelect(row.Id);
    TagId = row.Id;
    m_Label->SetText(row.Label);
    m_Mark->SetText(isTaken ? "已被选" : "");
    // A label taken in the meantime is switched off before it is disabled, so that it no longer
    // counts among the picks.
    if (isTaken) Set(false);
    SetInteractable(!isTaken);
}

void ActTagsSelectUI::OpenUI() {
    UIManager::Instance().OpenUI<ActTagsSelectUI>();
}

void ActTagsSelectUI::AddListeners() {
    Listen(EventConstants::E_OnUpdateBattleBandInfo, Bind<&ActTagsSelectUI::Refresh>(this));
}

void ActTagsSelectUI::InitUI() {
    constexpr int kTipsText = 303032;
    BasePop::InitUI();
    m_Tips->SetText(UiExt::GetTextCfgContent(kTipsText));
    m_ItemsGrids->SelectValidate = [this](bool toOn) { return MaySwitch(toOn); };
    m_ConfirmBtn->onClickCustom = Bind<&ActTagsSelectUI::Confirm>(this);
}

void ActTagsSelectUI::AskServer() {
    DataAccess::allianceBattleModel->SendBandinfoReq();
}

void ActTagsSelectUI::Refresh() {
    m_ItemsGrids->Create(ConfigService::Instance().MemberLabelCfgList);
}

std::vector<int> ActTagsSelectUI::Picked() const {
    std::vector<int> ids;
    for (const CustomToggle* toggle : m_ItemsGrids->ActiveToggles())
        ids.push_back(static_cast<const TagItem*>(toggle)->TagId);
    return ids;
}

bool ActTagsSelectUI::MaySwitch(bool toOn) const {
    // Switching off is always allowed. With one label on, a second passes, and with two on, a
    // third is refused until one is released.
    if (!toOn || Picked().size() < kLabelsEach) return true;
    MsgCenter::ShowToast("最多选择2个标签");
    return false;
}

void ActTagsSelectUI::Confirm() {
    const std::vector<int> picked = Picked();
    if (picked.size() < kLabelsEach) return MsgCenter::ShowToast("需要选择2个标签");
    DataAccess::allianceBattleModel->SendChooseBandLabelReq(picked);
    // Closes at once, without waiting for the server's answer.
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
