/*
 * Shows one level of one place with its rewards, the progress towards them and the state of the
 * next level. SetData keeps the level row and fills the whole pop from the model; the events come
 * back to it through Refresh, so each redraw uses the place as the model has it then. Claim and
 * OpenUpgrade only pass the tap on, and the marks change with the next redraw.
 */
#include "game/stages/gigs/icon_instance_tu_jian_detail_pop.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/stages/gigs/gig_widgets.h"
#include "game/stages/gigs/icon_instance_upgrade_pop.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(IconInstanceTuJianDetailPop, BasePop)

namespace CUI::View {

void IconInstanceTuJianDetailPop::AddListeners() {
    Listen(EventConstants::Fight_Unload_Scene, Bind<&IconInstanceTuJianDetailPop::OnBattleLeft>(this));
    Listen(EventConstants::IconInstanceTuJianGetReward, Bind<&IconInstanceTuJianDetailPop::Refresh>(this));
    Listen(EventConstants::IconInstancePlaceInfo, Bind<&IconInstanceTuJianDetailPop::Refresh>(this));
}

void IconInstanceTuJianDetailPop::InitUI() {
    BasePop::InitUI();
    // All claim buttons share one handler, which tells them apart by btnIndex.
    for (size_t i = 0; i < m_ClaimBtns.Size(); ++i)
        m_ClaimBtns[i]->onClickCustom = Bind<&IconInstanceTuJianDetailPop::Claim>(this);
    m_NextBtn->onClickCustom = Bind<&IconInstanceTuJianDetailPop::OpenUpgrade>(this);
}

void IconInstanceTuJianDetailPop::Refresh() {
    // An event can arrive before SetData has chosen a level; there is nothing to redraw then.
    if (m_Cfg) SetData(*m_Cfg);
}

void IconInstanceTuJianDetailPop::OnBattleLeft() {
    DataAccess::iconInstanceModel->RedTipIconInstanceInner();
    Refresh();
}

void IconInstanceTuJianDetailPop::SetData(const Velmark::Core::Model::PlaceLevelCfg& cfg) {
    // Stored before the checks, so a later event can fill the pop once the place is found. Only
    // the address is kept, so the row has to outlive its use here.
    m_Cfg = &cfg;
    const PlacePtr place = DataAccess::iconInstanceModel->FindPlace(cfg.PlaceID);
    const auto* placeCfg = ConfigService::Instance().PlaceCfgList.GetOne(cfg.PlaceID);
    // Hiding the content keeps the data of a former level from showing when a lookup fails.
    m_Content->SetActive(place && placeCfg);
    if (!place || !placeCfg) return Log::Error("there is no place {0}", cfg.PlaceID);
    if (cfg.PlaceLevel > place->job_level()) Log::Error("不应进入此处");

    SpriteTool::SetIconInstanceIcon(Format("Corp{0}_Icon2", cfg.PlaceID), m_Picture.Get());
    m_Title->SetText(placeCfg->Name);
    m_Job->SetText(cfg.JobTitle);
    m_Level->SetText(Format("{0}级", cfg.PlaceLevel));
    for (size_t reward = 0; reward < m_Rewards.Size(); ++reward) {
        ShowPreview(reward);
        ShowReward(reward, *place);
    }
    ShowNextLevel(*place);
}

// The place counts the gigs of its present level only.
void IconInstanceTuJianDetailPop::ShowCount(size_t line, int wanted, const Velmark::PlaceInfo& place) {
    // For a passed level the place's counter already belongs to a higher one. Level 2 with 10 gigs
    // wanted thus reads 10/10 on a place at level 4, even if finish_job_times is 3.
    const int done = m_Cfg->PlaceLevel < place.job_level() ? wanted : place.finish_job_times();
    m_Counts[line]->SetText(Format("完成{0}次（{1}/{2}）", wanted, done, wanted));
}

void IconInstanceTuJianDetailPop::ShowPreview(size_t reward) {
    const auto dropId = GigTerms::Element(m_Cfg->DoneDropID, reward, "PlaceLevelCfg.DoneDropID");
    const ConfigService& tables = ConfigService::Instance();
    // The reward's position gives a drop id, the drop row gives the item and its number, and the
    // item row gives the type. Without a drop row or an item row, item stays null and the icon is
    // hidden.
    const auto* drop = tables.DropCfgList.Find([&](const auto& row) { return row.DropID == dropId; });
    const auto* item = drop ? tables.ItemsCfgList.GetOne(drop->ItemID) : nullptr;
    m_Rewards[reward]->node->SetActive(item != nullptr);
    if (item) m_Rewards[reward]->Bind(std::make_shared<ItemInfoBase>(drop->ItemID, drop->Num, item->Type));
}

void IconInstanceTuJianDetailPop::ShowReward(size_t reward, const Velmark::PlaceInfo& place) {
    const auto wanted = GigTerms::Element(m_Cfg->DoneTimes, reward, "PlaceLevelCfg.DoneTimes");
    if (!wanted) return;
    const int level = m_Cfg->PlaceLevel;
    // A passed level is earned whatever the counter says. On a place at level 3 with 4 gigs done,
    // level 2 is earned, but level 3 is not if it wants 5.
    const bool isEarned =
        level < place.job_level() || (level == place.job_level() && place.finish_job_times() >= *wanted);
    const Velmark::PlaceRewardStatus* status = IconInstanceModel::RewardStatus(place, level);
    // A missing status counts as not claimed.
    const bool isClaimed = isEarned && status && (reward == 0 ? status->reward_1() : status->reward_2()) != 0;

    ShowCount(reward, *wanted, place);
    m_ReachedMarks[reward]->SetActive(isEarned);
    m_ClaimedMarks[reward]->SetActive(isClaimed);
    // The button hides only after the claim. Before the reward is earned it stays in view but
    // cannot be pressed.
    m_ClaimBtns[reward]->Show(!isClaimed);
    m_ClaimBtns[reward]->SetInteractable(isEarned);
    m_ClaimTips[reward]->Show(reward == 0 ? TipType::IconInstanceTimesItem1 : TipType::IconInstanceTimesItem2,
                              m_Cfg->Id);
}

void IconInstanceTuJianDetailPop::ShowNextLevel(const Velmark::PlaceInfo& place) {
    constexpr int kTopLevel = 5;
    constexpr size_t kLine = 2;
    const bool isTop = m_Cfg->PlaceLevel == kTopLevel;
    const bool isPassed = m_Cfg->PlaceLevel < place.job_level();
    ShowCount(kLine, m_Cfg->NextRequireTimes, place);
    // This mark asks whether the upgrade itself is done; enough finished gigs change only
    // m_NextText.
    m_ReachedMarks[kLine]->SetActive(isPassed);
    m_NoNextPanel->SetActive(isTop || isPassed);
    // The top level wins over a passed one. Level 3 of a place at level 4 gets the second text,
    // and level 5 gets the first.
    m_NoNextText->SetText(isTop ? "已达到满级" : "已解锁下一级");
    m_NextPanel->SetActive(!isTop && !isPassed);
    m_NextText->SetText(place.finish_job_times() >= m_Cfg->NextRequireTimes ? "可面试下一级" : "尚未达到面试条件");
}

void IconInstanceTuJianDetailPop::Claim(CustomButton* button) {
    if (m_Cfg) DataAccess::iconInstanceModel->CsPlaceGetReward(m_Cfg->PlaceID, m_Cfg->PlaceLevel, button->btnIndex);
}

void IconInstanceTuJianDetailPop::OpenUpgrade() {
    // The place is looked up at the tap, so the upgrade pop starts from the model's present data.
    // OpenUI ignores a null place.
    if (m_Cfg) IconInstanceUpgradePop::OpenUI(DataAccess::iconInstanceModel->FindPlace(m_Cfg->PlaceID));
}

}  // namespace CUI::View
