/*
 * Gathers name, slogan and badge for a new guild, shows the price and sends the request to found
 * it. The form doesn't wait for the answer, but closes as soon as its own checks have passed.
 */
#include "game/guild/joining/guild_build_ui.h"

#include <string>

#include "core/data_access.h"
#include "game/guild/badge_select_ui.h"
#include "game/guild/guild_model.h"
#include "game/items/item_prop_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GuildBuildUI, BasePop)

namespace CUI::View {

constexpr int kFoundingCurrency = 2;  // diamonds

void GuildBuildUI::InitUI() {
    BasePop::InitUI();
    m_BadgeEdit->onClickCustom = Bind<&GuildBuildUI::PickBadge>(this);
    m_ConfirmBtn->onClickCustom = Bind<&GuildBuildUI::Found>(this);
    // One copy of the price serves the display and the check in Found, so the two agree.
    m_money = DataAccess::guildModel->BuildConsume;
    m_MoneyConsume->SetUI(kFoundingCurrency, m_money);
}

void GuildBuildUI::PickBadge() {
    BadgeSelectUI::OpenUI(Bind<&GuildBuildUI::SetBadge>(this));
}

void GuildBuildUI::SetBadge(int id) {
    // An id of 0 keeps the badge picked before.
    if (id == 0) return;
    m_BadgeId = id;
    SpriteTool::SetGuildBadgeIcon(id, m_BadgeIcon.Get());
}

void GuildBuildUI::Found() {
    const std::string name = m_NameInput->GetText(), slogan = m_SloganInput->GetText();
    // Only the name is required; an empty slogan is sent as it is.
    if (name.empty()) return MsgCenter::ShowToast("协会名不能为空");
    // With istips set, the player is told about the lack of money by this call.
    if (!ItemPropManager::Instance().IsMoneyEnough(kFoundingCurrency, m_money, /*istips=*/true)) return;
    ReleaseSelf();
    DataAccess::guildModel->SendCreateGuildReq(name, slogan, m_BadgeId);
}

}  // namespace CUI::View
