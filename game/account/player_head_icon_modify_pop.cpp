/*
 * Lets the player choose a head picture and asks the server to use it. InitUI builds the list once
 * and fills the toggle group from it; a selection ends up in m_IdIndex, and the confirm button
 * sends that id through PlayerInfoModel. The popup closes when the success event arrives, not at
 * the click. A locked picture can be selected and looked at, but confirming it only brings a
 * toast.
 */
#include "game/account/player_head_icon_modify_pop.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/cards/roles_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"
#include "ui/reddot/ui_red_tip.h"

ENG_CLASS(PlayerHeadIconItem, CustomToggle)
ENG_CLASS(PlayerHeadIconModifyPop, BasePop)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {
namespace {

constexpr int kForBoth = 3, kOfCard = 4;  // values of HeadIconCfg.Sex

// Without the card that it shows.
bool IsLocked(const HeadIcon& icon) {
    // A null row counts as not locked, and so does a row whose BindCardID is 0, since it needs no
    // card.
    return icon && icon->BindCardID && !DataAccess::rolesModel->GetRoleInfoByCid(icon->BindCardID);
}

void TellLocked() {
    MsgCenter::ShowToast("您还没有获得这名伙伴，伙伴加入之后就能解锁啦！");
}

// Pictures for the player's sex or for both come first, in config order, then those of cards. The
// stable partition moves owned cards ahead of locked ones and keeps the config order within both
// groups.
std::vector<HeadIcon> Icons() {
    const auto& rows = ConfigService::Instance().HeadIconCfgList;
    std::vector<HeadIcon> icons =
        rows.FindAll([](const auto& row) { return row.Sex == PlayerRoleInfo::Sex || row.Sex == kForBoth; });
    std::vector<HeadIcon> ofCards = rows.FindAll([](const auto& row) { return row.Sex == kOfCard; });
    std::stable_partition(ofCards.begin(), ofCards.end(), [](const HeadIcon& icon) { return !IsLocked(icon); });
    icons.insert(icons.end(), ofCards.begin(), ofCards.end());
    return icons;
}

}  // namespace

void PlayerHeadIconItem::BindData(const HeadIcon& icon) {
    m_CurID = icon->Id;
    SpriteTool::SetSpriteByCfg(icon->Icon, m_HeadIcon.Get());
    m_Use->node->SetActive(m_CurID == PlayerRoleInfo::PlayerHeadIcon);
    m_Mask->SetActive(IsLocked(icon));
    if (UI_RedTip* dot = RedTip()) dot->Show(TipType::PlayerHeadIconItem, m_CurID);
}

void PlayerHeadIconModifyPop::AddListeners() {
    Listen(EventConstants::Player_ReModifyHeadSuccess, Callback<>(this, [this] { OnClickCloseBtn(nullptr); }));
}

void PlayerHeadIconModifyPop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&PlayerHeadIconModifyPop::ConfirmBtnClickHandler>(this);
    m_ItemsSelectGroup->E_OnNotifyToggleOn = Bind<&PlayerHeadIconModifyPop::OnItemSelected>(this);
    m_Icons = Icons();
    m_ItemsSelectGroup->Create(m_Icons);
}

void PlayerHeadIconModifyPop::OnItemSelected(CustomToggle* toggle) {
    auto* item = dynamic_cast<PlayerHeadIconItem*>(toggle);
    if (!item) return;
    // The old mark goes off before the new one goes on; the other way round, selecting the same
    // item twice would leave it unmarked.
    if (m_LastSelectedItem) m_LastSelectedItem->SetSelect(false);
    m_LastSelectedItem = item;
    item->SetSelect(true);
    m_IdIndex = item->GetID();
    // The selection stands even when locked, which is why the confirm handler tests again.
    if (IsLocked(ConfigService::Instance().HeadIconCfgList.GetOne(m_IdIndex))) TellLocked();
}

void PlayerHeadIconModifyPop::ConfirmBtnClickHandler() {
    if (m_IdIndex == PlayerRoleInfo::PlayerHeadIcon) return MsgCenter::ShowToast("现在用的已经是这张头像啦！");
    if (IsLocked(ConfigService::Instance().HeadIconCfgList.GetOne(m_IdIndex))) return TellLocked();
    DataAccess::playerInfoModel->CsModifyHead(m_IdIndex);
}

// Whoever was here has seen the new ones.
void PlayerHeadIconModifyPop::OnDestroy() {
    BasePop::OnDestroy();
    // Covers the whole list, including pictures that were never selected. PlayerInfoModel sets
    // these tips when a new card arrives.
    for (const HeadIcon& icon : m_Icons)
        RedTipManager::Instance().Notice(TipType::PlayerHeadIconItem, false, icon->Id);
}

}  // namespace CUI::View
