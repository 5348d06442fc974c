/*
 * Compares a place's present level with the next and lists the three conditions for moving up:
 * player level, finished gigs and the interview. OpenUI hands the place to BindData, and each
 * IconInstancePlaceInfo event binds it again with the model's present data. Each condition has a
 * button that takes the player to where it can be met. The upgrade button tests all three again
 * before it sends the request.
 */
#include "game/stages/gigs/icon_instance_upgrade_pop.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/stages/gigs/gig_widgets.h"
#include "game/stages/gigs/icon_instance_builder_ui.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(IconInstanceUpgradePop, BasePop)

namespace CUI::View {

void IconInstanceUpgradePop::OpenUI(const PlacePtr& place) {
    // Callers may pass the result of FindPlace straight on, so null is allowed and opens nothing.
    if (!place) return;
    if (auto* pop = UIManager::Instance().OpenUI<IconInstanceUpgradePop>()) pop->BindData(place);
}

void IconInstanceUpgradePop::AddListeners() {
    Listen(EventConstants::IconInstancePlaceInfo, Bind<&IconInstanceUpgradePop::Refresh>(this));
}

void IconInstanceUpgradePop::InitUI() {
    BasePop::InitUI();
    m_ConditionBtns[kLevel]->onClickCustom = Bind<&IconInstanceUpgradePop::Btn1ClickHandler>(this);
    m_ConditionBtns[kGigs]->onClickCustom = Bind<&IconInstanceUpgradePop::Btn2ClickHandler>(this);
    m_ConditionBtns[kInterview]->onClickCustom = Bind<&IconInstanceUpgradePop::Btn3ClickHandler>(this);
    m_UpgradeBtn->onClickCustom = Bind<&IconInstanceUpgradePop::BtnUpgradeClickHandler>(this);
}

void IconInstanceUpgradePop::Refresh() {
    if (!m_Place) return;
    // The place is looked up by its id to get the model's present data. If it is no longer found,
    // the pop keeps what it shows.
    if (const PlacePtr place = DataAccess::iconInstanceModel->FindPlace(m_Place->place_id())) BindData(place);
}

void IconInstanceUpgradePop::BindData(const PlacePtr& place) {
    const int id = place->place_id();
    const auto* row = ConfigService::Instance().PlaceCfgList.GetOne(id);
    if (!row) return Log::Error("PlaceCfg has no row {0}", id);
    m_Place = place;
    SpriteTool::SetIconInstanceIcon(Format("Corp{0}_Icon3", id), m_Sign.Get());
    m_Name->SetText(row->Name);
    m_Founded->SetText(Format("成立时间：{0}", row->BuildTime));
    m_Trade->SetText(Format("涉猎范围：{0}", row->Arrange1));
    m_Sideline->SetText(row->Arrange2);
    m_Desc->SetText(row->Desc);

    m_NowCfg = IconInstanceModel::GetPlaceLevelByIDAndLevel(id, place->job_level());
    // The handlers for the interview and the upgrade test m_NowCfg, so without a level row both do
    // nothing.
    if (!m_NowCfg) return Log::Error("当前等级配置读取失败");
    const auto* next = IconInstanceModel::GetPlaceLevelByIDAndLevel(id, m_NowCfg->PlaceLevel + 1);
    m_TopLevel->SetActive(next == nullptr);
    m_Comparison->SetActive(next != nullptr);
    // At the top level there is no second column to fill. The conditions are left alone too, as
    // they concern a next level.
    if (!next) return ShowLevel(kTop, *m_NowCfg);
    ShowLevel(kPresent, *m_NowCfg);
    ShowLevel(kNext, *next);
    ShowConditions();
}

// Writes one level into the widgets at the column's position, so the four lists must share the
// order of Column.
void IconInstanceUpgradePop::ShowLevel(Column column, const Velmark::Core::Model::PlaceLevelCfg& level) {
    m_Levels[column]->SetText(Format("{0}级 {1}", level.PlaceLevel, level.JobTitle));
    m_Workers[column]->SetText(Format("{0}名", level.WorkerNum));
    m_Rewards[column]->SetText(std::to_string(level.RewardNum));
    ShowGigRewardIcon(level.RewardID, m_RewardIcons[column]);
}

void IconInstanceUpgradePop::ShowConditions() {
    const int level = PlayerRoleInfo::Level, wantedLevel = m_NowCfg->NextRequireLevel;
    const int gigs = m_Place->finish_job_times(), wantedGigs = m_NowCfg->NextRequireTimes;
    m_Conditions[kLevel]->SetText(
        Format("1.角色等级超过{0}级 <color=#D46C7F>({1}/{2})</color>", wantedLevel, level, wantedLevel));
    m_Conditions[kGigs]->SetText(Format("2.完成通告 {0} {1}次 <color=#D46C7F>({2}/{3})</color>", m_NowCfg->JobTitle,
                                        wantedGigs, gigs, wantedGigs));
    m_Conditions[kInterview]->SetText(Format("3.通过面试官{0}的面试 <color=#D46C7F>({1}/1)</color>",
                                             m_NowCfg->Interviewer, m_Place->pass_interview()));
    // Each button shows only while its condition is open. At level 12 with 15 wanted, the text
    // ends in (12/15) and the button shows; at 15 it goes.
    m_ConditionBtns[kLevel]->Show(level < wantedLevel);
    m_ConditionBtns[kGigs]->Show(gigs < wantedGigs);
    m_ConditionBtns[kInterview]->Show(m_Place->pass_interview() == 0);
    m_ConditionTips[kInterview]->Show(TipType::IconInstanceItemInterview, m_Place->place_id());
}

void IconInstanceUpgradePop::Btn1ClickHandler() {
    OnClickCloseBtn(nullptr);
    UIManager::OpenMainUI();
}

void IconInstanceUpgradePop::Btn2ClickHandler() {
    // The copy keeps the place at hand for the builder, whatever closing does to this pop's own
    // state.
    const PlacePtr place = m_Place;
    OnClickCloseBtn(nullptr);
    IconInstanceBuilderUI::OpenUI(place);
}

void IconInstanceUpgradePop::Btn3ClickHandler() {
    // BindData sets m_Place before it looks up m_NowCfg, so the one test covers both.
    if (m_NowCfg) OpenGigInterview(m_Place->place_id(), m_NowCfg->StageID);
}

void IconInstanceUpgradePop::BtnUpgradeClickHandler() {
    if (!m_NowCfg) return;
    // The tests follow the order of the list on screen, and the first that fails picks the toast.
    // With the level reached but 3 of 5 gigs done, the player reads about the gigs, even if the
    // interview is open too.
    if (PlayerRoleInfo::Level < m_NowCfg->NextRequireLevel) return MsgCenter::ShowToast("等级不够");
    if (m_Place->finish_job_times() < m_NowCfg->NextRequireTimes) return MsgCenter::ShowToast("完成通告次数不够");
    if (m_Place->pass_interview() == 0) return MsgCenter::ShowToast("未通过面试");
    // Nothing is raised here; the new level appears when an IconInstancePlaceInfo event binds the
    // place again.
    DataAccess::iconInstanceModel->CsPlaceUpgrade(m_Place->place_id());
}

}  // namespace CUI::View
