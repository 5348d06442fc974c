/*
 * Connects the main screen's buttons and keeps its labels in step with the player's data. InitUI
 * binds the buttons and creates the room once the base has done its part. OnDisplay starts sound,
 * status, figures and phone, and fills in the labels; OnHide stops the status, the figures and the
 * phone's shaking. In between, the events of AddListeners call the same small refresh methods that
 * OnDisplay uses, so each of these must be fit to run again at any time.
 */
#include "game/mainscreen/main_ui.h"

#include "config/config_service.h"
#include "config/links.h"
#include "config/opening_hours.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_manager.h"
#include "game/bar/cat/lu_mao_ui.h"
#include "game/bar/lu_mao_model.h"
#include "game/cards/role_base.h"
#include "game/faction_show/alliance_battle_board_ui.h"
#include "game/fans/fans_manager_model.h"
#include "game/grade/grade_model.h"
#include "game/partners/partner_model.h"
#include "game/phone/chat/main_phone_chat_ui.h"
#include "game/phone/my_phone_model.h"
#include "game/phone/my_phone_ui.h"
#include "game/star_video/star_video_model.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/header_ui.h"
#include "ui/effects/atween.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(MainUI, BaseFullScreen)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {
namespace {

// Entries lead to a link, which minds the level of its system, or else to a form.
struct Entry {
    const char* button;
    Link link;
    // Null where a link is given; Open looks at the link first and then doesn't read this.
    const char* form;
};
// InitUI's click handlers keep references to these rows, so the table must outlive the screen, as
// it does at namespace scope.
constexpr Entry kEntries[] = {
    {"PlayerRoleHead", Link::Nowhere, UIConst::PlayerSettingPop},
    {"BtnPowerGrowUp", Link::Nowhere, UIConst::PowerGrowUpPop},
    {"Btn_SevenAchieve", Link::Nowhere, UIConst::SevenAchievePop},
    {"Btn_Daliy", Link::Nowhere, UIConst::ActivityUI},
    {"Btn_Rank", Link::Rankings, nullptr},
    {"Btn_RecruitCards", Link::Nowhere, UIConst::RecruitCardsUI},
    {"Btn_Shop1", Link::Nowhere, UIConst::ShopUI},
    {"Btn_Remodel", Link::Nowhere, UIConst::RoleRemodelUI},
    {"BtnOnHook", Link::Nowhere, UIConst::PlotReviewUI},
    {"ChatBG", Link::Nowhere, UIConst::ChatUI},
    {"BtnRole", Link::Cards, nullptr},
    {"BtnPartner", Link::Nowhere, UIConst::PartnerUI},
    {"BtnFans", Link::Fans, nullptr},
    {"BtnMovie", Link::StarVideos, nullptr},
    {"BtnAlliance", Link::Guild, nullptr},
    {"BtnGrade", Link::Nowhere, UIConst::GradeUI},
    {"BackpackBtn", Link::Backpack, nullptr},
};

void Open(const Entry& entry) {
    // A link wins over a form. A row with Link::Nowhere must therefore name a form.
    if (entry.link != Link::Nowhere) return LinkNavigation::UILink(entry.link);
    UIManager::Instance().OpenUI(entry.form);
}

}  // namespace

void MainUI::AddListeners() {
    Listen(EventConstants::FansManager_FansSignContractSuccess, Bind<&MainUI::SetFansUI>(this));
    Listen(EventConstants::FansManager_FansChange, Bind<&MainUI::SetFansUI>(this));
    // One handler serves level and experience, since it redraws level, power and the bar together.
    Listen(RoleBase::E_OnPlayerLevelUp, Bind<&MainUI::PlayerLevelUpHandler>(this));
    Listen(RoleBase::E_OnPlayerLevelUp, Bind<&MainUI::OnLumaoUpdate>(this));  // a level unlocks it at any hour
    Listen(EventConstants::Player_ExpChange, Bind<&MainUI::PlayerLevelUpHandler>(this));
    Listen(EventConstants::GradeRegisterInfoUpdate, Bind<&MainUI::ShowGradeLabel>(this));
    Listen(LuMaoModel::E_IsLumaoOpen, Bind<&MainUI::OnLumaoUpdate>(this));
    Listen(EventConstants::NewGuide_WeakGuideTaskToPhone, Bind<&MainUI::WeakGuideTaskToPhone>(this));
    Listen(EventConstants::NewGuide_AsksForButton, Bind<&MainUI::UnfoldButton>(this));
    Listen(EventConstants::E_OnPlotEnd, Bind<&MainUI::ShowVisitCache>(this));
    Listen(MyPhoneModel::E_OnNewTopic, Bind<&MainUI::OnTopicUpdate>(this));
    Listen(MyPhoneModel::E_OnTopicFinished, Bind<&MainUI::OnTopicUpdate>(this));
    Listen(EventConstants::Player_ReNameSuccess,
           Callback<>(this, [this] { m_PlayerRoleHead->SetName(PlayerRoleInfo::Name); }));
    Listen(EventConstants::Player_ReModifyHeadSuccess,
           Callback<>(this, [this] { m_PlayerRoleHead->SetIconByID(PlayerRoleInfo::PlayerHeadIcon); }));
}

void MainUI::InitData() {
    BaseFullScreen::InitData();
    DataAccess::systemOpenModel->MainFirstOpen();
}

void MainUI::InitUI() {
    BaseFullScreen::InitUI();
    for (const Entry& entry : kEntries) {
        Ref<CustomButton> button;
        // A button that isn't found in the layout is passed over, and the rest of the table is
        // still bound.
        if (TryGetCompRef(entry.button, button)) button->onClickCustom = [&entry] { Open(entry); };
    }
    m_BtnActivity->onClickCustom = Callback<>(&AllianceBattleBoardUI::OpenUI);
    m_BtnCat->onClickCustom = Callback<>(&LuMaoUI::OpenUI);
    m_BtnHideUI->onClickCustom = Bind<&MainUI::OnHideUI>(this);
    m_BtnArrow2->onClickCustom = Bind<&MainUI::OnArrow2>(this);
    m_BtnPhone->onClickCustom = Bind<&MainUI::OnOpenPhoneUI>(this);
    m_BtnCity->onClickCustom = Bind<&MainUI::OpenPVEInstanceUI>(this);
    // Any value of Sex other than 1 gets the plain icon, also a player who has none yet.
    SpriteTool::SetMainUIIcon(PlayerRoleInfo::Sex == 1 ? "XRQC2" : "XRQC", m_CityIcon.Get());
    // This room stays for the life of the screen. On the way to the city it is only switched off
    // while a second copy moves.
    m_CurBG = UiTool::InstantiateObject("DayBg");
    UiTool::SetParent(m_BgShell.Get(), m_CurBG.Get(), true);
}

// Runs at each showing, not just the first, so it draws everything anew that may have changed
// meanwhile. The event goes out last, so its listeners find the screen filled in and the figures
// shown.
void MainUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    SoundManager::Instance().PlayBGMSound(SoundEventIds::DAY_MUSIC);
    StartStatus();
    RefreashUI();
    m_Live2dTouch->Show(true);
    m_BtnPhoneHandler->StartShake();
    CheckRedtips();
    DataAccess::systemOpenModel->CheckOpenQueue();
    DataAccess::fansManagerModel->ShowFansRegiest();
    DataAccess::starVideoModel->StatusChgStoreInfo();
    OnLumaoUpdate();
    ShowVisitCache();
    EventManager::Send(EventConstants::MainUI_OnDisplay);
}

void MainUI::AskServer() {
    DataAccess::luamaoModel->SendLuMaoIsReadyReq();
}

void MainUI::OnHide() {
    BaseFullScreen::OnHide();
    // The handles are swapped for empty ones before they are stopped, so m_Status keeps none that
    // could be stopped a second time. The loop walks the old array, which lives until the loop
    // ends.
    for (const RoutineHandle& status : std::exchange(m_Status, {}))
        Stop(status);
    m_ShowsStatus = false;
    m_Live2dTouch->Show(false);
    m_BtnPhoneHandler->StopShake();
}

void MainUI::SetHeaderUI() {
    constexpr int kRow = 10001;
    const auto* row = ConfigService::Instance().UIFormsTableCfgList.GetOne(kRow);
    if (!row) return;
    HeaderUI::OpenHeaderUI(*row, {}, HeaderState::Main);
    // Opening the header would undo the player's choice to hide the interface, so that choice is
    // applied again. Without a row there is no header to open and this isn't reached.
    if (m_IsHideUI) HeaderUI::Instance->Show(false);
}

void MainUI::RefreashUI() {
    m_PlayerRoleHead->SetIconByID(PlayerRoleInfo::PlayerHeadIcon);
    m_PlayerRoleHead->SetName(PlayerRoleInfo::Name);
    SetGradeUI();
    SetFansUI();
    PlayerLevelUpHandler();
}

void MainUI::SetGradeUI() {
    // The model is set up before ShowGradeLabel asks it whether grades are open.
    DataAccess::gradeModel->InitGrade();
    ShowGradeLabel();
    DataAccess::gradeModel->ReplyRedpoint();
}

void MainUI::ShowGradeLabel() {
    const bool open = DataAccess::gradeModel->IsOpenGrade();
    m_ImgKw->node->SetActive(open);
    // Grade 0 borrows row 1. The label's visibility depends on the system being open alone; if the
    // row is missing, name and sprite stay as they were.
    const auto* row = ConfigService::Instance().GradeCfgList.GetOne(std::max(PlayerRoleInfo::PlayerGrade, 1));
    if (open && row) {
        m_TxtGradeName->SetText(row->Name);
        SpriteTool::SetCommonSprite(row->RankLabel, m_ImgKw.Get());
    }
}

void MainUI::SetFansUI() {
    DataAccess::fansManagerModel->SetFansLabelGrade(m_ImgFans.Get());
}

void MainUI::PlayerLevelUpHandler() {
    const int exp = PlayerRoleInfo::Exp, maxExp = PlayerRoleInfo::MaxExp();
    m_PlayerRoleHead->SetLevel(PlayerRoleInfo::Level);
    m_TxtPower->SetText(std::to_string(PlayerRoleInfo::PlayerPower));
    // 150 of 600 fills a quarter of the bar. A maximum of 0 would mean dividing by zero and gives
    // a full bar instead.
    m_ImgExp->SetFillAmount(maxExp ? static_cast<float>(exp) / static_cast<float>(maxExp) : 1);
    m_TxtExp->SetText(Format("{0}/{1}", exp, maxExp));
}

void MainUI::OnHideUI() {
    // The flag outlives this call: SetHeaderUI reads it when the header is opened again. Layer and
    // header both show the opposite of it.
    m_IsHideUI = !m_IsHideUI;
    m_ClickHideLayer->node->SetActive(!m_IsHideUI);
    HeaderUI::Instance->Show(!m_IsHideUI);
}

void MainUI::OnArrow2() {
    constexpr int kFoldSound = 4, kUnfoldSound = 1;
    constexpr float kSeconds = 0.2f;
    // The buttons begin unfolded, so the first tap makes this false and shrinks their height from
    // 1 to 0. The local copy goes into the callback, so the icon set at the end belongs to this
    // movement and not to a later tap.
    const bool isOpen = m_IsArrow2Open = !m_IsArrow2Open;
    ToolKit::PlayUISound(isOpen ? kUnfoldSound : kFoldSound);
    Atween::ToScale(m_GoRightBtns.Get(), {1, isOpen ? 1.f : 0.f, 1}, kSeconds)
        .SetEase(Ease::CircIn)
        .OnDone(Callback<>(this, [this, isOpen] {
            SpriteTool::SetMainUIIcon(isOpen ? "Fold2" : "Unfold2", m_BtnArrow2->node->Get<Image>());
        }));
}

// The tutorial lets nothing else be tapped.
void MainUI::UnfoldButton(const GEvent& event) {
    // Unfolds only if the group is folded and the wanted button lies in it at any depth. OnArrow2
    // toggles, so calling it on an open group would hide the very button that is asked for.
    if (!m_IsArrow2Open && ToolKit::FindChildDeep(m_GoRightBtns.Get(), event.data.Get<std::string>())) OnArrow2();
}

// A chat that waits plays on the main screen; otherwise the phone opens.
void MainUI::OnOpenPhoneUI() {
    constexpr int kChat = 1;
    // Loaded on the first tap and kept for later ones. It has to stand before the next line, which
    // hands it to IsPhoneOpen to decide whether the phone is to open.
    if (!m_MainPhoneChatUI)
        m_MainPhoneChatUI = LoadSubForm<MainPhoneChatUI>(UIConst::MainPhoneChatUI, kChat, m_MainChat.Get());
    if (MyPhoneModel::IsPhoneOpen(m_MainPhoneChatUI.Get())) MyPhoneUI::OpenUI();
}

void MainUI::OnTopicUpdate() {
    // Topics that come while the screen is hidden don't touch the button.
    if (IsVisible()) m_BtnPhoneHandler->UpdateState();
}

// A partner came while the player was elsewhere.
void MainUI::ShowVisitCache() {
    constexpr float kPause = 0.5f;  // seconds
    // Tested before the pause, so no delayed call is made when no visit waits. OnDisplay and the
    // end of a plot both come here.
    if (!DataAccess::partnerModel->CacheVisitEvent) return;
    ToolKit::DelayCall(kPause, Callback<>(this, [] { DataAccess::partnerModel->ShowCachedVisit(); }));
}

void MainUI::WeakGuideTaskToPhone() {
    constexpr int kArrowPlace = 3;
    DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg("点击手机查看短信消息", m_BtnPhone.Get(), kArrowPlace,
                                                         UINodesManager::kAbovePops);
}

// The cat has its hours. Whoever is too young for it doesn't get it by the clock, so the level has its say first.
void MainUI::OnLumaoUpdate() {
    // Back to normal and refreshed first, so that the two questions below are answered by the
    // button's own rules and not by a Disable that an earlier call left behind.
    m_BtnCat->SetEnterState(EnterTriggerState::Normal, {});
    RefreshWidget();
    const bool isOldEnough = m_BtnCat->node->ActiveSelf() && m_BtnCat->IsInteractable();
    // Leaves the button as the refresh made it, either because the cat is open or because the
    // level already bars it and should give its own reason.
    if (DataAccess::luamaoModel->IsOpen() || !isOldEnough) return;
    m_BtnCat->SetEnterState(EnterTriggerState::Disable, [] {
        // Asked when the callback runs, not when it is set, so the words fit that moment. Within
        // the hours the cat can only be closed because no turns are left.
        if (DataAccess::luamaoModel->IsDuring()) return MsgCenter::ShowToast("剩余次数不足");
        // The minutes are fixed text, so only whole hours can be told. Hours of 11 to 13 and 17 to
        // 19 would read 11:00-13:00和17:00-19:00.
        const auto& [noon, evening] = OpeningHours::kCat;
        MsgCenter::ShowToast(
            Format("开放时间:{0}:00-{1}:00和{2}:00-{3}:00", noon.start, noon.end, evening.start, evening.end));
    });
}

}  // namespace CUI::View
