/*
 * Shows the player's neighbours with their figures, the fights left today and the warning of a
 * demotion. The tab sends no request itself: the model stores each reply and then sends an event,
 * on which the listeners here read the model again. The neighbours come from GradeArenaInfoList
 * and the player's own numbers from GradeInfo, and either may arrive first. The buttons of the tab
 * lead to other forms, and the one on a figure starts a challenge.
 */
#include "game/grade/grade_fight_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/grade/grade_challenge_pop.h"
#include "game/grade/grade_challenge_pvp_pop.h"
#include "game/grade/grade_fight_list_pop.h"
#include "game/grade/grade_words.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GradeRoleItem, UIBaseBehaviour)
ENG_CLASS(GradeFightUI, UIBaseBehaviour)

namespace CUI::View {

// The player is in her own clothes, and everybody else always in the same others. Where two would wear the same, the
// second changes.
static const std::string& OutfitOf(const ArenaEntry& person, const eng::SkeletonData& figure) {
    const size_t others = figure.skins.size() - 1;
    // The figure must have at least one skin. Skin 0 is kept for the player, and if there is no
    // other, everybody wears it.
    if (others == 0 || person->player_id() == PlayerRoleInfo::PlayerId) return figure.skins[0]->name;
    size_t outfit = person->player_id() % others;
    for (const ArenaEntry& other : DataAccess::gradeModel->GradeArenaInfoList) {
        if (other->player_id() == person->player_id()) break;
        const bool isAlike = other->sex() == person->sex() && other->player_id() != PlayerRoleInfo::PlayerId;
        // With three others, ids 4 and 7 of one sex both start at outfit 1. If 4 is listed first
        // it keeps 1, and 7 moves on to 2, which is skins[3].
        if (isAlike && other->player_id() % others == outfit) outfit = (outfit + 1) % others;
    }
    return figure.skins[outfit + 1]->name;
}

void GradeRoleItem::SetData(const ArenaEntry& entry) {
    constexpr int kManCard = 2001, kWomanCard = 1001;
    constexpr float kFeet = -100;
    const ConfigService& tables = ConfigService::Instance();
    // The item is reused, so the last person's figure goes back first; the return for a missing
    // card below would otherwise leave it on show.
    m_Loader->GiveBack();
    m_CurArenaInfo = entry;
    m_RankTxt->SetText(std::to_string(entry->rank()));
    m_PowerTxt->SetText(std::to_string(entry->fight_power()));
    m_NameTxt->SetText(entry->player_name());
    m_MaskPic->SetActive(entry->opponent_id() == PlayerRoleInfo::PlayerId);
    const auto* platform = tables.AllianceCfgList.GetOne(entry->faction());
    m_GuildBg->node->SetActive(platform != nullptr);
    if (platform) SpriteTool::SetAllianceLogo(platform->LargeIcon, m_GuildBg.Get());
    m_FightBtn->Show(entry->player_id() != PlayerRoleInfo::PlayerId);
    m_FightBtn->onClickCustom = Bind<&GradeRoleItem::OnFightBtn>(this);

    const auto* card = tables.CardCfgList.GetOne(entry->sex() == 1 ? kManCard : kWomanCard);
    if (!card) return;
    // The callback reads m_CurArenaInfo when it runs, so that field has to be set before this
    // call. The outfit can be chosen only there, since the skins' names come from the loaded
    // figure.
    m_Loader->TakeOrLoad(card->GUISpineName,
                         {this, [this, card] {
                              // GUISpineScale is in hundredths: 80 gives a scale of 0.8.
                              m_Loader->SetScalePos(static_cast<float>(card->GUISpineScale) / 100, {0, kFeet, 0});
                              m_Loader->ChangeAllSkin(OutfitOf(m_CurArenaInfo, *m_Loader->spineGraphic->data));
                          }});
}

void GradeRoleItem::OnFightBtn() {
    GradeChallengePvpPop::Challenge(m_CurArenaInfo);
}

void GradeFightUI::OnCreate() {
    UIBaseBehaviour::OnCreate();
    // The callback keeps the bare pointer, so form must be a string that lives on, as a literal
    // does.
    const auto opens = [](const char* form) { return Callback<>([form] { UIManager::Instance().OpenUI(form); }); };
    m_FightRecordBtn->onClickCustom = opens("GradeChallengeRecordPop");
    m_EverydayRewardBtn->onClickCustom = opens("GradeDailyRewardPop");
    m_AllBtn->onClickCustom = opens("GradePositionDetailPop");
    m_FightListBtn->onClickCustom = Bind<&GradeFightUI::OnFightListBtn>(this);
    m_AddTimesBtn->onClickCustom = Bind<&GradeFightUI::OnAddTimesBtn>(this);
}

void GradeFightUI::AddListeners() {
    Listen(EventConstants::GradeArenaInfoUpdate, Bind<&GradeFightUI::SetRolesInfo>(this));
    Listen(EventConstants::GradeArenaSelfInfoUpdate, Bind<&GradeFightUI::ArenaInfoSelfUpdate>(this));
    Listen(EventConstants::GradeChallengeUpdate, Bind<&GradeFightUI::OnChallengeUpdate>(this));
}

void GradeFightUI::SetRolesInfo() {
    m_RoleListPool->Create(DataAccess::gradeModel->GradeArenaInfoList);
}

void GradeFightUI::ArenaInfoSelfUpdate() {
    const GradeModel& grades = *DataAccess::gradeModel;
    const auto* row = grades.GetCurGradeChallegeCfg();
    if (!grades.GradeInfo || !row) return;
    SetDownTips(*row, grades.GradeInfo->rank());
    if (!grades.GetGradeParamsCfg()) return;
    m_AddTimesBtn->Show(grades.FightsLeft() == 0);
    m_FightTimeTxt->SetText(std::to_string(grades.FightsLeft()));
    m_RankTxt->SetText(std::to_string(grades.GradeInfo->rank()));
}

void GradeFightUI::OnChallengeUpdate(const GEvent& event) {
    ArenaInfoSelfUpdate();
    // ArenaInfoSelfUpdate has just written the rank from GradeInfo, which is still that of before
    // the fight, so the new rank must be written after it.
    m_RankTxt->SetText(std::to_string(event.GetData<int>(0)));
}

void GradeFightUI::SetDownTips(const Velmark::Core::Model::GradeChallengeCfg& row, int rank) {
    // With MaxOffice 100 and AdmissionCount 20 the last safe rank is 80: rank 81 gets the warning
    // and rank 80 does not.
    const int lastSafeRank = row.MaxOffice - row.AdmissionCount;
    const bool demotes = row.PromoteType == GradeModel::kByContest && lastSafeRank > 0;
    m_DownTip->node->SetActive(demotes);
    m_LowRankTip->node->SetActive(demotes);
    m_LowRankTip->SetText(rank > lastSafeRank ? "您当前名次较低，会触发降级" : "");

    const DateTime now = DataAccess::playerInfoModel->GetNowTime();
    const std::string time = GradeWords::DownGradeTime(row, now.Hour(), now.Minute());
    const auto* below = DataAccess::gradeModel->GetDownGradeCfg();
    if (!below || time.empty()) return m_DownTip->SetText("");
    m_DownTip->SetText(
        Format("{0}月{1}日{2},低于{3}名的所有玩家将降为{4}", now.Month(), now.Day(), time, lastSafeRank, below->Name));
}

void GradeFightUI::OnFightListBtn() {
    // SetInfo fills the form at once with the list that the model has now; the wide answer
    // replaces it later.
    if (auto* pop = UIManager::Instance().OpenUI<GradeFightListPop>()) pop->SetInfo();
}

void GradeFightUI::OnAddTimesBtn() {
    const GradeModel& grades = *DataAccess::gradeModel;
    if (!grades.GradeInfo || !grades.GetGradeParamsCfg()) return;
    // PurchasesLeft is also 0 when GradeInfo or the parameters are missing, so the check above
    // keeps that from showing as a used-up limit.
    if (grades.PurchasesLeft() == 0) return MsgCenter::ShowToast("今日购买次数已达上限");
    if (auto* pop = UIManager::Instance().OpenUI<GradeChallengePop>()) pop->SetInfo();
}

}  // namespace CUI::View
