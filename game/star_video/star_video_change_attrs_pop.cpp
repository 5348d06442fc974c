/*
 * Lets the player roll an extra attribute for a work and then keep or drop it. SetData draws the
 * kept attribute beside the rolled one and switches between the views before and after a roll. The
 * buttons only send requests; the replies come back through RefreashUI, which renews the work and
 * calls SetData again.
 */
#include "game/star_video/star_video_change_attrs_pop.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_ext.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(StarVideoChangeAttrsPop, BasePop)

namespace CUI::View {

// The answer sent with CsAvworksAdvertisingKeep: the cancel button sends 0, the confirm button 1.
constexpr int kDropRoll = 0, kKeepRoll = 1;

// An attribute that was never set reads as id 0, which counts as none. One with an unknown type is
// logged and gets no name, but its heat is still shown and the answer is true.
bool StarVideoChangeAttrsPop::Side::Show(const Velmark::AdditionAttr& attr) {
    constexpr int kFullHeat = 5;
    const bool isThere = attr.attr_id() != 0;
    const bool isKnown = attr.attr_type() >= 1 && attr.attr_type() <= RoleAttrList::kCount;
    if (isThere && !isKnown) Log::Error("A work has the unknown attribute {0}", attr.attr_type());
    ShowFirstNodes(heat, isThere ? attr.attr_hit() : 0);
    // Types count from 1 and names from 0, so type 3 takes name 2.
    name->SetText(
        isThere && isKnown ? Format("{0} + {1}", RoleAttr::GetAttrName(attr.attr_type() - 1), attr.attr_value()) : "");
    full->SetActive(isThere && attr.attr_hit() == kFullHeat);
    return isThere;
}

void StarVideoChangeAttrsPop::AddListeners() {
    Listen(EventConstants::StarVideo_ScAvworksAdvertisingScour, Bind<&StarVideoChangeAttrsPop::RefreashUI>(this));
    Listen(EventConstants::StarVideo_ScAvworksAdvertisingKeep, Bind<&StarVideoChangeAttrsPop::RefreashUI>(this));
}

void StarVideoChangeAttrsPop::InitUI() {
    BasePop::InitUI();
    m_DoBtn->onClickCustom = Bind<&StarVideoChangeAttrsPop::DoBtnHandler>(this);
    m_CancelBtn->onClickCustom = Bind<&StarVideoChangeAttrsPop::CancelBtnHandler>(this);
    m_ConfirmBtn->onClickCustom = Bind<&StarVideoChangeAttrsPop::ConfirmBtnHandler>(this);
}

void StarVideoChangeAttrsPop::SetData(AVWorkPtr info) {
    constexpr int kUntriedText = 301001, kTriedText = 301002;
    constexpr bool kWithTips = false;
    const auto* row = StarVideoRules::BaseRowOf(info->cid());
    if (!row) return Log::Error("AVWorksBaseCfg has no row {0}", info->cid());
    m_Work = std::move(info);
    m_Row = row;
    m_AttrsDesc->SetText(row->AttrsDesc);
    m_Cost->Bind(std::make_shared<ItemInfoBase>(row->AttrItem, row->AttrItemCount, ThingType::Item), kWithTips);
    m_Kept.Show(m_Work->attr_info());
    const bool isRolled = m_Rolled.Show(m_Work->temp_attr());
    m_BeforeRoll->SetActive(!isRolled);
    m_AfterRoll->SetActive(isRolled);
    // Asks whether the fields are set at all. The question marks have to be written after both
    // calls of Show, which would blank them again.
    const bool isUntried = !m_Work->has_attr_info() && !m_Work->has_temp_attr();
    m_Desc->SetText(UiExt::GetTextCfgContent(isUntried ? kUntriedText : kTriedText));
    if (!isUntried) return;
    m_Kept.name->SetText("???");
    m_Rolled.name->SetText("???");
}

void StarVideoChangeAttrsPop::RefreashUI(const GEvent& event) {
    if (RenewWorkIfNamed(m_Work, event.GetData<AVWorkPtr>(0))) SetData(m_Work);
}

void StarVideoChangeAttrsPop::DoBtnHandler() {
    if (!m_Work) return;
    if (ItemPropManager::Instance().GetItemCount(m_Row->AttrItem) < m_Row->AttrItemCount)
        return MsgCenter::ShowToast("该道具数量不够");
    DataAccess::starVideoModel->CsAvworksAdvertisingScour(m_Work->uuid());
}

void StarVideoChangeAttrsPop::CancelBtnHandler() {
    if (m_Work) DataAccess::starVideoModel->CsAvworksAdvertisingKeep(m_Work->uuid(), kDropRoll);
}

void StarVideoChangeAttrsPop::ConfirmBtnHandler() {
    constexpr int kWeakerText = 301004;
    if (!m_Work) return;
    // The uuid is copied, so the player's answer goes to the work that was on show when the button
    // was pressed, even if m_Work has been replaced since.
    const auto keep = [uuid = m_Work->uuid()](const Value&) {
        DataAccess::starVideoModel->CsAvworksAdvertisingKeep(uuid, kKeepRoll);
    };
    // Only a roll with less heat than the kept one asks first: 2 against 4 does, 4 against 4 is
    // kept at once.
    const bool isWeaker = m_Work->has_attr_info() && m_Work->has_temp_attr() &&
                          m_Work->temp_attr().attr_hit() < m_Work->attr_info().attr_hit();
    isWeaker ? MsgCenter::ShowConfirm(kWeakerText, {}, {}, keep) : keep({});
}

}  // namespace CUI::View
