/*
 * Drives the full-screen page of the partner whose id the model holds as current. UpdateRole is
 * the centre: it sets that id, fetches the configuration row and the player's data, and redraws
 * the page part by part, while narrower events redraw only the part they concern. Buttons open
 * pop-ups and hide the main panel, which returns with PartnerBackUpdate or the next SetData. Event
 * handlers can run while the page is hidden, so those that would touch the shared background test
 * for visibility first.
 */
#include "game/partners/partner_role_ui.h"

#include <algorithm>

#include "config/conf_value.h"
#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/text/markup.h"
#include "game/partners/partner_greet_pop.h"
#include "game/partners/partner_page_pop.h"
#include "game/partners/partner_tables.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/properties_grow_ui.h"

ENG_CLASS(PartnerRoleUI, BaseFullScreen)

namespace CUI::View {

// How long a tip stays: the first is for the bond gain, the second for the two tips with a line of
// text.
constexpr float kGainSeconds = 1, kLineSeconds = 2;

// Colours only the first number: 3 and 10 give "3/10" with the 3 highlighted.
static std::string PartOfWhole(int part, int whole) {
    return Format("<color=#ededa5>{0}</color>/{1}", part, whole);
}

// Returns at once; a delayed call hides the tip again. The node is both the callback's owner and
// the captured target.
static void ShowTipFor(float seconds, Node* tip) {
    tip->SetActive(true);
    ToolKit::DelayCall(seconds, Callback<>(tip, [tip] { tip->SetActive(false); }));
}

void PartnerRoleUI::AddListeners() {
    Listen(PartnerModel::E_OnPartnersChange, Bind<&PartnerRoleUI::OnPartnersChange>(this));
    Listen(EventConstants::PartnerBackUpdate, Bind<&PartnerRoleUI::OnPartnerBackUpdate>(this));
    Listen(EventConstants::PartnerGetBondageInfo, Bind<&PartnerRoleUI::GetBondageInfoHandler>(this));
    Listen(EventConstants::PartnerGetPopularityInfo, Bind<&PartnerRoleUI::ShowGiftsAndPopularity>(this));
    Listen(EventConstants::PartnerPopularityLevelChg, Bind<&PartnerRoleUI::OnPartnerPopularityLevelChg>(this));
    // The same redraw as for popularity news, since the gift count and the popularity are drawn
    // together.
    Listen(EventConstants::PartnerSendGift, Bind<&PartnerRoleUI::ShowGiftsAndPopularity>(this));
    Listen(EventConstants::PartnerModityNickName, Bind<&PartnerRoleUI::ShowNames>(this));
    Listen(EventConstants::PartnerModityBondageName, Bind<&PartnerRoleUI::ShowNames>(this));
    Listen(EventConstants::PartnerUpdateCommision, Bind<&PartnerRoleUI::UpdateCommision>(this));
    Listen(EventConstants::PartnerChatTip, Bind<&PartnerRoleUI::OnPartnerChatTip>(this));
    Listen(EventConstants::PartnerInteractTime, Bind<&PartnerRoleUI::ShowChats>(this));
    Listen(EventConstants::PartnerCommisionPlotFinishUpdate, Bind<&PartnerRoleUI::OnPartnerAutorizeFinishTip>(this));
    Listen(EventConstants::PartnerDateInfo, Bind<&PartnerRoleUI::AppointmentRedTips>(this));
}

void PartnerRoleUI::InitUI() {
    InteractBtn->onClickCustom = Bind<&PartnerRoleUI::OnInteractBtn>(this);
    AppointmentBtn->onClickCustom = Bind<&PartnerRoleUI::OnAppointmentBtn>(this);
    GiftBtn->onClickCustom = Bind<&PartnerRoleUI::OnGiftBtn>(this);
    RecordBtn->onClickCustom = Bind<&PartnerRoleUI::OnRecordBtn>(this);
    ArrowLBtn->onClickCustom = Bind<&PartnerRoleUI::OnArrowLBtn>(this);
    ArrowRBtn->onClickCustom = Bind<&PartnerRoleUI::OnArrowRBtn>(this);
    for (CustomButton* coming : {ExperienceBtn.Get(), DressBtn.Get(), PhotosBtn.Get()})
        coming->onClickCustom = {this, [] { MsgCenter::ShowToast("敬请期待"); }};
}

// The player may be back from another screen, which has taken the background and the pop-ups away.
void PartnerRoleUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    // Before the first SetData there is no partner to restore. Whoever opens the page passes the
    // id afterwards, as PartnerUI's click handler does.
    if (curPartnerInfo) SetData(curPartnerInfo->cid());
}

void PartnerRoleUI::OnHide() {
    BaseFullScreen::OnHide();
    // The background is a shared object outside this page, so it does not vanish with the page and
    // has to be hidden here.
    BackgroudUI::Instance()->Show(false);
}

// Also undoes the hiding of the main panel by a pop-up opened earlier.
void PartnerRoleUI::SetData(int cid) {
    ShowMainGo(true);
    UpdateRole(cid);
}

// The order matters: ShowNames, UpdateCommision and AppointmentRedTips go by CurPartnerId, and
// ShowProgress reads curPartnerInfo without a test. So the id, the row and the data are all set
// before the drawing starts, and a missing row or partner ends the update early.
void PartnerRoleUI::UpdateRole(int partnerId) {
    DataAccess::partnerModel->CurPartnerId = partnerId;
    partnerCfg = ConfigService::Instance().PartnerCfgList.GetOne(partnerId);
    if (!partnerCfg) return Log::Error("抱歉，找不到这个伙伴的配置");
    // Despite its name, a set LockDate means that the partner has date stories. The handler is
    // passed in both states, as OnAppointmentBtn itself answers with a toast when there are none.
    AppointmentBtn->SetEnterState(partnerCfg->LockDate ? EnterTriggerState::Normal : EnterTriggerState::Disable,
                                  Bind<&PartnerRoleUI::OnAppointmentBtn>(this));
    BackgroudUI::Instance()->OpenChangeBackgroupUI(partnerCfg->BgUI);
    curPartnerInfo = DataAccess::partnerModel->FindPartner(partnerId);
    if (!curPartnerInfo) return Log::Error("抱歉，找不到这个伙伴的数据");
    // Sent only once the partner is known to exist, so listeners receive a filled entry.
    EventManager::Send(EventConstants::PartnerRefreashRole, curPartnerInfo);

    if (const auto* card = PartnerTables::CardOf(partnerId)) SpriteTool::SetRoleTexture(card->BodyPic, RoleImg.Get());
    txtName->SetText(partnerCfg->Name);
    ShowNames();
    ShowProgress();
    ShowGiftsAndPopularity();
    ShowChats();
    UpdateCommision();
    AppointmentRedTips();
}

// Goes by the model's current id and not by curPartnerInfo, so a renaming event shows the model's
// present entry. Only the nickname is escaped here, because BondNameOf returns text ready to show.
void PartnerRoleUI::ShowNames() {
    const auto partner = DataAccess::partnerModel->FindPartner(DataAccess::partnerModel->CurPartnerId);
    if (!partner) return;
    txtNickName->SetText(RichEscape(partner->nick_name()));
    BondageName->SetText(PartnerTables::BondNameOf(*partner));
}

void PartnerRoleUI::ShowProgress() {
    const int level = curPartnerInfo->bondage_level(), bond = curPartnerInfo->bondage();
    LevelNumTxt->SetText(std::to_string(level));
    const auto* row = ConfigService::Instance().PartnerBondageCfgList.GetOne(level);
    if (!row) return Log::Error("PartnerBondageCfg has no row {0}", level);
    // Zero means that there is nothing left to reach: the text becomes "满" and the bar full, which
    // also avoids a division by zero. A bond of 30 with 120 needed gives "30/120" and a bar at
    // 0.25.
    const int needed = row->UpgradeBondage;
    ProcessText->SetText(needed ? Format("{0}/{1}", bond, needed) : "满");
    ProcessImg->SetFillAmount(needed ? static_cast<float>(bond) / static_cast<float>(needed) : 1);
}

void PartnerRoleUI::ShowGiftsAndPopularity() {
    const PartnerModel& model = *DataAccess::partnerModel;
    GiftTxt->SetText(PartOfWhole(model.leastGiftCount, ConfValue(Conf::MostPartnerGifts)));
    RenyuanTxt->SetText(PartOfWhole(model.popularity, model.GetAllNext()));
    m_Level->SetLevel();
}

void PartnerRoleUI::ShowChats() {
    // The fallback of -1 marks a missing entry, so that a configured 0 remains a valid limit.
    const int most = ConfValue(Conf::MostPartnerChats, -1);
    if (most < 0) return Log::Error("conf表不存在id 18");
    // Shows the chats that are left, not those used. With a limit of 5, 2 used chats give 3/5, and
    // 7 used would still give 0/5 rather than a negative number.
    InteractTxt->SetText(PartOfWhole(std::max(most - DataAccess::partnerModel->GetAllChatTimes(), 0), most));
}

void PartnerRoleUI::UpdateCommision() {
    InteractPoint->SetActive(DataAccess::partnerModel->HasCommissionFor(DataAccess::partnerModel->CurPartnerId));
}

void PartnerRoleUI::AppointmentRedTips() {
    const auto partner = DataAccess::partnerModel->FindPartner(DataAccess::partnerModel->CurPartnerId);
    // Reads partner without a test, so it may run only behind the check for a partner below. A
    // date counts as new when it has a row, its status is 0 and the bond is high enough: with
    // OpenPartnerLevel 4, level 3 does not count and level 4 does.
    const auto isNew = [&](const Velmark::PartnerDateInfo& date) {
        const auto* row = ConfigService::Instance().PartnerDateCfgList.GetOne(date.date_id());
        return row && date.status() == 0 && partner->bondage_level() >= row->OpenPartnerLevel;
    };
    // The conditions are evaluated from left to right, which keeps an empty partner or a missing
    // row from being read. An event can arrive before the page has either.
    imgXYRedTips->SetActive(partner && partnerCfg && partnerCfg->LockDate &&
                            std::ranges::any_of(partner->date_info(), isNew));
}

// Shows the arrows even when the panel is being hidden, so the pop-ups from OpenPop leave them
// visible. A caller that wants them gone must call ShowInteractGo(false) afterwards.
void PartnerRoleUI::ShowMainGo(bool show) {
    MainGo->SetActive(show);
    InteractBtn->Show(show);
    ShowInteractGo(true);
}

void PartnerRoleUI::ShowInteractGo(bool show) {
    ArrowLBtn->Show(show);
    ArrowRBtn->Show(show);
}

void PartnerRoleUI::SetNextRole(int next) {
    const PartnerModel& model = *DataAccess::partnerModel;
    // An id of 0 means that there is no partner to go to, and the page stays as it is.
    if (const int id = model.GetNextPartnerId(model.CurPartnerId, next)) UpdateRole(id);
}

void PartnerRoleUI::OnInteractBtn() {
    ShowMainGo(false);
    // Has to follow ShowMainGo, which has just turned the arrows on.
    ShowInteractGo(false);
    UIManager::Instance().OpenUI<PartnerGreetPop>();
}

void PartnerRoleUI::OnGiftBtn() {
    OpenPop(UIConst::PartnerGiftPop);
}

void PartnerRoleUI::OnRecordBtn() {
    OpenPop(UIConst::PartnerPriInfoPop);
}

void PartnerRoleUI::OnAppointmentBtn() {
    // The row is null until an UpdateRole has found one.
    if (!partnerCfg) return;
    if (!partnerCfg->LockDate) return MsgCenter::ShowToast(Format("{0}没有相约剧情", partnerCfg->Name));
    OpenPop(UIConst::PartnerPlotPop);
}

// The name picks the form, and the common base PartnerPagePop lets every one of them be filled
// through its virtual BindData. The main panel is hidden only once the pop-up is open, so a failed
// opening leaves the page usable.
void PartnerRoleUI::OpenPop(const std::string& name) {
    const auto partner = DataAccess::partnerModel->FindPartner(DataAccess::partnerModel->CurPartnerId);
    auto* pop = partner ? UIManager::Instance().OpenUI<PartnerPagePop>(name) : nullptr;
    if (!pop) return;
    ShowMainGo(false);
    pop->BindData(partner);
}

// News also come while other screens are open; a hidden page must not bring up its background then.
void PartnerRoleUI::OnPartnersChange() {
    if (IsVisible()) UpdateRole(DataAccess::partnerModel->CurPartnerId);
}

void PartnerRoleUI::GetBondageInfoHandler(const GEvent& event) {
    constexpr int kSuccessSound = 40;
    // Skips the tip and the sound as well as the redraw while the page is hidden.
    if (!IsVisible()) return;
    UpdateRole(DataAccess::partnerModel->CurPartnerId);
    txtAddBondage->SetText(Format("羁绊值+{0}", event.GetData<int>(0)));
    ShowTipFor(kGainSeconds, imgAddBondage.Get());
    ToolKit::PlayUISound(kSuccessSound);
}

// Does not ask for visibility, so the growth window can also come up over another screen. The type
// given to GetData has to be the one that the sender put into the event.
void PartnerRoleUI::OnPartnerPopularityLevelChg(const GEvent& event) {
    const int level = event.GetData<std::shared_ptr<Velmark::NTF_POPULARITY_LEVEL_CHG>>(0)->popularity_level();
    const auto* row = ConfigService::Instance().PartnerPopularityList.GetOne(level);
    if (!row) return Log::Error("无此人缘指数等级配置{0}", level);
    const RoleAttrList bonus = PartnerTables::BonusOf(*row);
    PropertiesGrowUI::OpenUI("总羁绊等级提升", {bonus.Attrs.begin(), bonus.Attrs.end()});
}

void PartnerRoleUI::OnPartnerChatTip(const GEvent& event) {
    ChatTipTxt->SetText(event.GetData<std::string>(0));
    ShowTipFor(kLineSeconds, ChatTipGo.Get());
}

void PartnerRoleUI::OnPartnerAutorizeFinishTip(const GEvent& event) {
    const std::string name = PartnerTables::NameOf(event.GetData<int>(0));
    // An empty name means that the partner has no row; the sentence would then have a gap, so no
    // tip is shown.
    if (name.empty()) return;
    AutorizeTxt->SetText(Format("快去找{0}吧!", name));
    ShowTipFor(kLineSeconds, AutorizeGo.Get());
}

}  // namespace CUI::View
