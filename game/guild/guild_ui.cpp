/*
 * Shows the player's own guild in a full-screen hall and sends the edits made there through
 * DataAccess::guildModel. InitUI wires the buttons and creates the presenter, AskServer requests
 * the guild and the player's own state, and RefreshUI writes a guild record into the widgets.
 * Model events bring the smaller updates: a change of facilities or fund rewrites just those
 * parts, and a change of the own state makes a visible hall exit if the player has no guild any
 * more. What may be edited follows the player's rights, read anew at each RefreshUI.
 */
#include "game/guild/guild_ui.h"

#include <algorithm>

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/guild/badge_select_ui.h"
#include "game/guild/fund/facility_upgrade_ui.h"
#include "game/guild/fund/guild_contribute_ui.h"
#include "game/guild/guild_events_ui.h"
#include "game/guild/guild_model.h"
#include "game/guild/guild_presenter.h"
#include "game/guild/joining/alliance_choose_ui.h"
#include "game/guild/members/guild_members_ui.h"
#include "game/guild/stages/guild_activity_ui.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"
#include "ui/reddot/ui_effect_red_tip.h"
#include "ui/widgets/text_modify_ui.h"

ENG_CLASS(GuildUI, BaseFullScreen)

namespace CUI::View {

// The link goes through OpenUI, so the checks there hold for it too. The callback is ignored, and
// nothing is reported back to whoever followed the link.
static const LinkNavigation::Entry s_GuildHallEntry(Link::Guild,
                                                    [](const Callback<BaseForms*>&) { GuildUI::OpenUI(); });

void GuildUI::OpenUI() {
    // The platform comes first: the guild is checked only if that test passes. Both must pass
    // before the form opens and the guide event is sent.
    if (!GuildModel::IsAllianceChoose(/*istips=*/false) || !GuildModel::IsGuildChoose(/*istips=*/false)) return;
    UIManager::Instance().OpenUI<GuildUI>();
    EventManager::Send(EventConstants::NewGuide_OnOpenGuild);
}

void GuildUI::AddListeners() {
    Listen(GuildModel::E_OnUpgradeBdRes, Bind<&GuildUI::OnUpdateFacilities>(this));
    Listen(GuildModel::E_OnUpdateFund, Bind<&GuildUI::UpdateFund>(this));
    Listen(GuildModel::E_OnUpdateMyGuildInfo, Bind<&GuildUI::OnOwnStateChanged>(this));
}

void GuildUI::InitUI() {
    constexpr int kResourcesHelp = 100016;
    constexpr int kAboveTheHall = 3001;  // sorting order
    BaseFullScreen::InitUI();
    m_GuildResHelpBtn->helpInfoID = kResourcesHelp;
    m_NameEditBtn->onClickCustom = Bind<&GuildUI::EditName>(this);
    m_TenetEditBtn->onClickCustom = Bind<&GuildUI::EditTenet>(this);
    m_BadgeEditBtn->onClickCustom = [] {
        // An id of 0 sends no request. The callback holds no pointer to the hall, so it doesn't
        // matter whether the hall is still there when a badge is picked.
        BadgeSelectUI::OpenUI([](int id) {
            if (id != 0) DataAccess::guildModel->SendEditBadgeReq(id);
        });
    };
    m_MembersBtn->onClickCustom = [] { GuildMembersUI::OpenUI(); };
    m_ContributeBtn->onClickCustom = [] { GuildContributeUI::OpenUI(); };
    m_EventsBtn->onClickCustom = [] { GuildEventsUI::OpenUI(); };
    m_ActivityBtn->onClickCustom = [] { GuildActivityUI::OpenUI(); };
    m_AllianceHelpBtn->onClickCustom = [] { UIManager::Instance().OpenUI<AllianceChooseUI>(); };
    m_DepotBtn->onClickCustom = [] { LinkNavigation::UILink(Link::GuildShop); };
    for (CustomButton* up : {m_DepotUp.Get(), m_SecretaryUp.Get()}) {
        // The facility type is copied out of btnIndex here, so btnIndex has to be set before
        // InitUI runs.
        up->onClickCustom = [type = up->btnIndex] { FacilityUpgradeUI::OpenUI(type); };
        // Inactive tips are included, so that one which is hidden at this moment gets its effect
        // too.
        for (auto* tip : up->node->Below<UI_EffectRedTip>(/*withInactive=*/true))
            tip->BindEffect("ui_zhuangbeitisheng", {}, 1, kAboveTheHall);
    }
    Presenter = GuildPresenter::Create(this);
}

// At the first opening, the record that is held bridges the time until the answer.
void GuildUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    // An empty name label marks a hall that hasn't been filled yet.
    if (m_Name->GetText().empty()) RefreshUI(DataAccess::guildModel->Status());
    SlideIn();
}

void GuildUI::AskServer() {
    DataAccess::guildModel->SendGuildInfoReq();
    DataAccess::guildModel->SendMyGuildInfoReq();
}

// Who has been sent away has no business here any more.
void GuildUI::OnOwnStateChanged() {
    // A hidden hall stays as it is, and a guild id other than 0 means that the player still
    // belongs to one.
    if (!IsVisible() || DataAccess::guildModel->Info->guild_id() != 0) return;
    Presenter->Exit();
    MsgCenter::ShowToast("请您先加入协会");
}

void GuildUI::SlideIn() {
    constexpr float kWay = 120, kSeconds = 0.25f;
    // Both slides are finished before the positions are read. A slide cut off halfway would leave
    // its node out of place, and that spot would become the new resting place.
    m_PennantSlide.Complete();
    m_DockSlide.Complete();
    // From turns the move round, so the target is the start and the present position the end. A
    // pennant resting at x 200 starts at 80 and slides back to 200 in a quarter of a second.
    m_PennantSlide = MoveAnchoredX(m_Pennant.Get(), m_Pennant->AnchoredPosition().x - kWay, kSeconds).From();
    m_DockSlide = MoveAnchoredY(m_Dock.Get(), m_Dock->AnchoredPosition().y - kWay, kSeconds).From();
}

void GuildUI::OnHide() {
    BaseFullScreen::OnHide();
    m_TenetScroll->Stop();
}

// A null record changes nothing. If the platform's row or the leader isn't found, the logo or the
// leader's name is left as it was.
void GuildUI::RefreshUI(const Velmark::GuildInfo* info) {
    if (!info) return;
    SetName(info->guild_name());
    SetTenet(info->tenet());
    SetBadge(info->badge_id());
    m_Level->SetText(std::to_string(info->guild_level()));
    m_Members->SetText(Format("{0}/{1}", info->members_size(), info->max_member()));
    UiExt::SetNumTxt(m_Influence.Get(), info->guild_influence());
    UiExt::SetNumTxt(m_Fund.Get(), info->guild_fund());
    if (const auto* platform = ConfigService::Instance().AllianceCfgList.GetOne(info->faction()))
        SpriteTool::SetAllianceLogo(platform->LargeIcon, m_Logo.Get());
    if (const auto* leader = GuildModel::GetLeader(info)) m_Leader->SetText(leader->name());

    // Without a rights row nothing can be edited. The buttons for tenet and name are then not
    // shown, while the badge button only stops reacting and loses its pen, since it also carries
    // the badge into view.
    const auto* rights = GuildModel::GetGuildAuthorityCfg();
    m_TenetEditBtn->Show(rights && rights->ModifyTenet == 1);
    m_NameEditBtn->Show(rights && rights->ModifyName == 1);
    m_BadgeEditBtn->SetInteractable(rights && rights->ModifyBadge == 1);
    m_BadgeEditBtn->node->Find("Pen")->SetActive(rights && rights->ModifyBadge == 1);
    RefreshFacilities();
}

void GuildUI::SetTenet(const std::string& tenet) {
    constexpr float kLayoutSeconds = 0.1f;
    // A tenet of two lines is shown as one with a space between, yet EditTenet offers both lines
    // again from this copy.
    m_TenetLines = tenet;
    std::string line = tenet;
    std::ranges::replace(line, '\n', ' ');  // it passes by as one
    m_Tenet->SetText(line);
    // The scrolling starts a tenth of a second later, to give the layout time for the new text.
    ToolKit::DelayCall(kLayoutSeconds, Bind<&AutoScrollText::Play>(m_TenetScroll.Get()));
}

void GuildUI::SetBadge(int id) {
    SpriteTool::SetGuildBadgeIcon(id, m_Badge.Get());
}

void GuildUI::RefreshFacilities() {
    // The right is the same for both facilities, so it is asked once, and without a message to the
    // player.
    const bool mayUpgrade = DataAccess::guildModel->ValidateAuthority(AuthorityType::FacilityUpgrade, /*istips=*/false);
    for (const auto& [type, sign] :
         {std::pair(GuildModel::kDepot, m_DepotBtn.Get()), std::pair(GuildModel::kSecretariat, m_SecretaryBtn.Get())}) {
        const auto* building = GuildModel::GetBuildingInfo(type);
        // A facility without a record keeps its old label, and its red tip is switched off below.
        if (building) sign->SetLabel(std::to_string(building->level()));
        int flag = 0;
        const bool canUpgrade = mayUpgrade && building && GuildModel::IsCanUpgrade(type, building->level(), flag);
        // False is sent as well, so that a tip lit earlier goes out once the upgrade is done or
        // the right is lost. The type keeps the tips of the two facilities apart.
        RedTipManager::Instance().Notice(TipType::GuildBdUpgrade, canUpgrade, type);
    }
}

void GuildUI::UpdateFund() {
    if (const auto* guild = DataAccess::guildModel->Status()) UiExt::SetNumTxt(m_Fund.Get(), guild->guild_fund());
}

void GuildUI::OnUpdateFacilities() {
    // The fund is rewritten together with the levels, and the red tips are judged anew.
    UpdateFund();
    RefreshFacilities();
}

void GuildUI::EditName() {
    if (auto* pop = UIManager::Instance().OpenUI<TextModifyUI>(UIConst::NameModifyUI)) {
        // The label holds the name unaltered, so it can serve as the starting text. It doesn't
        // change here, but when SetName is called with a new one.
        pop->BindData("修改协会名", m_Name->GetText(),
                      [](const std::string& name) { DataAccess::guildModel->SendEditGuildNameReq(name); });
    }
}

void GuildUI::EditTenet() {
    if (auto* pop = UIManager::Instance().OpenUI<TextModifyUI>(UIConst::TenetModifyUI)) {
        pop->BindData("修改宗旨", m_TenetLines,
                      [](const std::string& tenet) { DataAccess::guildModel->SendEditGuildTenetReq(tenet); });
    }
}

}  // namespace CUI::View
