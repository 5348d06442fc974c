/*
 * Introduces the platforms and lets a player who has none join one by choice or at random. OpenUI
 * plays a story before the first visit and opens the form at once on later ones. The three buttons
 * all lead to Choose, which asks for confirmation and then sends the platform's number through the
 * guild model. When the model reports the answer, OnChosen goes on to the list of guilds on the
 * main screen.
 */
#include "game/guild/joining/alliance_choose_ui.h"

#include <string>

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/guild/guild_model.h"
#include "game/guild/joining/guild_apply_ui.h"
#include "game/story/plot_manager.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(AllianceChooseUI, BaseFullScreen)

namespace CUI::View {

static const LinkNavigation::Entry s_PlatformsEntry(Link::Platforms,
                                                    [](const Callback<BaseForms*>&) { AllianceChooseUI::OpenUI(); });

void AllianceChooseUI::OpenUI() {
    constexpr const char* kStorySeen = "Guild_FirstChooseAlliance";
    constexpr int kHerStory = 70020, kHisStory = 70021;
    const auto open = [] { UIManager::Instance().OpenUI<AllianceChooseUI>(); };
    if (LocalDataSave::Instance().GetIntData(kStorySeen) != 0) return open();
    // Saved before the plot starts, so a plot that is broken off isn't played again. The form
    // itself opens from the plot's callback.
    LocalDataSave::Instance().SaveData(kStorySeen, 1);
    PlotManager::Instance().PlayGuidePlot(PlayerRoleInfo::Sex == 1 ? kHisStory : kHerStory, open);
}

void AllianceChooseUI::AddListeners() {
    Listen(GuildModel::E_OnChooseAllianceRes, Bind<&AllianceChooseUI::OnChosen>(this));
}

void AllianceChooseUI::InitUI() {
    BaseFullScreen::InitUI();
    m_Caption->SetText("加入平台后可加入艺人协会、参与特定玩法，用随机方式加入可获得一份额外小礼物！");
    for (CustomButton* button : {m_Choose1Btn.Get(), m_Choose2Btn.Get(), m_RandomBtn.Get()})
        button->onClickCustom = Bind<&AllianceChooseUI::Choose>(this);
}

void AllianceChooseUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    // Faction 0 means that no platform has been chosen yet; any other value hides the choice.
    m_ChooseNode->SetActive(PlayerRoleInfo::Faction == 0);
    // OnHide takes this background away again, so the two calls must stay a pair.
    BackgroudUI::Instance()->OpenBackgroupUI("112025");
    DropPosters();
}

void AllianceChooseUI::DropPosters() {
    constexpr float kDrop = 80;
    constexpr float kSeconds = 0.3f, kSecondsApart = 0.06f;
    for (size_t i = 0; i < m_Drops.size(); ++i) {
        Node* poster = i == 0 ? m_Poster1.Get() : m_Poster2.Get();
        // An earlier drop is finished first, so that the position read next is the resting one.
        m_Drops[i].Complete();
        // Together with From below, a poster resting at y 0 starts at 80 and falls back to 0.
        // BackOut carries it a little past its place, and the second poster starts 0.06 seconds
        // after the first.
        m_Drops[i] = MoveAnchoredY(poster, poster->AnchoredPosition().y + kDrop, kSeconds);
        m_Drops[i].From().SetEase(Ease::BackOut).SetDelay(kSecondsApart * static_cast<float>(i));
    }
}

void AllianceChooseUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
}

void AllianceChooseUI::Choose(CustomButton* btn) {
    const int platform = btn->btnIndex;
    std::string question =
        "您是否确定随机加入一个平台？\n加入后将获得一份小礼物，加入后不可更改,且只能加入该平台的艺人协会";
    // The random button has index 0, which isn't looked up in the table but sent on as it is. A
    // number without a row ends here with a log entry and no question.
    if (platform != 0) {
        const auto* row = ConfigService::Instance().AllianceCfgList.GetOne(platform);
        if (!row) return Log::Error("AllianceCfg has no row {0}", platform);
        question = Format("您是否确定加入<color=#d46c7f>{0}</color>平台？\n加入后不可更改,且只能加入{0}平台的艺人协会",
                          row->Name);
    }
    // The number is copied into the callback, because the answer comes after Choose has returned.
    MsgCenter::ShowConfirm(question, {}, {},
                           [=](const Value&) { DataAccess::guildModel->SendChooseAllianceReq(platform); });
}

void AllianceChooseUI::OnChosen() {
    GuildApplyUI::OpenOnMainScreen();
}

}  // namespace CUI::View
