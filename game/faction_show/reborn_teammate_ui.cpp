/*
 * Lets a finalist mark the players to bring back and sends them as one list. Opening the pop-up
 * fills the rows; a change to a toggle is put to AllowsChange, which caps the number, and the
 * confirm button demands the full number before it asks and sends. The toggles themselves hold the
 * selection, and Picked reads it from them whenever it is needed.
 */
#include "game/faction_show/reborn_teammate_ui.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/faction_show/alliance_battle_model.h"
#include "proto/common_types.pb.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(RebItem, CustomToggle)
ENG_CLASS(RebornTeammateUI, BasePop)

namespace CUI::View {

void RebItem::BindData(const ContestEntry& info) {
    PlayerId = info->player_id();
    m_RebName->SetText(info->name());
    m_GuildName->SetText(info->guild_name());
    m_Pow->SetText(std::to_string(info->fight_power()));
    // Written both ways, so a row that is used again does not keep the mark of the player it
    // showed before.
    Set(DataAccess::allianceBattleModel->IsReborn(PlayerId));
}

void RebornTeammateUI::OpenUI(const std::vector<ContestEntry>& infos) {
    if (auto* pop = UIManager::Instance().OpenUI<RebornTeammateUI>()) pop->RefreshUI(infos);
}

void RebornTeammateUI::InitUI() {
    BasePop::InitUI();
    m_RebList->SelectValidate = [this](bool toOn) { return AllowsChange(toOn); };
    m_ConfirmBtn->onClickCustom = Bind<&RebornTeammateUI::OnClickConfirmBtn>(this);
}

void RebornTeammateUI::RefreshUI(const std::vector<ContestEntry>& infos) {
    constexpr int kDescText = 303025;
    m_MaxRebCount = DataAccess::allianceBattleModel->MaxRebCount();
    UiExt::SetTxtById(m_Desc.Get(), kDescText, /*isdecode*/ false, m_MaxRebCount);
    m_RebList->Create(infos);
}

bool RebornTeammateUI::AllowsChange(bool toOn) const {
    // Switching off is never refused. With a limit of 3, two picks let a third through, while
    // three picks refuse a fourth with a toast.
    if (!toOn || std::ssize(Picked()) < m_MaxRebCount) return true;
    MsgCenter::ShowToast(Format("最多选择{0}人", m_MaxRebCount));
    return false;
}

std::vector<uint64_t> RebornTeammateUI::Picked() const {
    std::vector<uint64_t> ids;
    for (const RebItem* item : m_RebList->node->Below<RebItem>()) {
        if (item->IsOn()) ids.push_back(item->PlayerId);
    }
    return ids;
}

void RebornTeammateUI::OnClickConfirmBtn() {
    constexpr int kQuestion = 303037;
    const std::vector<uint64_t> ids = Picked();
    if (std::ssize(ids) < m_MaxRebCount) return MsgCenter::ShowToast(Format("复活名单人数不足{0}人", m_MaxRebCount));
    // The ids are copied, so the request carries the picks as they stood at the click. The pop-up
    // may be gone when the answer comes, hence the test on the Ref; the request goes out either
    // way.
    MsgCenter::ShowConfirm(kQuestion, {}, {}, [ids, pop = Ref<RebornTeammateUI>(this)](const Value&) {
        DataAccess::allianceBattleModel->SendFinalRebornReq(ids);
        if (pop) pop->OnClickCloseBtn(nullptr);
    });
}

}  // namespace CUI::View
