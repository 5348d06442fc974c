/*
 * Draws one slot of the schedule as busy, free or locked and turns taps into requests. BindData
 * stores the place and the slot's config row, switches the parts that depend on the state, then
 * hands over to ShowBusy, ShowFree or ShowLocked. A running gig starts a repeating timer, whose
 * tick writes the time left and asks for new place data when the gig is over. The button handlers
 * change nothing on screen themselves: they send requests through iconInstanceModel, and speeding
 * up or buying a slot asks the player first.
 */
#include "game/stages/gigs/icon_instance_schedule_item.h"

#include "core/data_access.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/account/player_role_info.h"
#include "game/cards/role_base.h"
#include "game/stages/gigs/gig_widgets.h"
#include "game/stages/gigs/icon_instance_schedule_pop.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(IconInstanceScheduleItem, eng::Component)

namespace CUI::View {

void IconInstanceScheduleItem::OnCreate() {
    m_CollectBtn->onClickCustom = Bind<&IconInstanceScheduleItem::GetRemunerationHandler>(this);
    m_SpeedUpBtn->onClickCustom = Bind<&IconInstanceScheduleItem::MoveUpHandler>(this);
    m_BuyBtn->onClickCustom = Bind<&IconInstanceScheduleItem::OpenLockHandler>(this);
}

void IconInstanceScheduleItem::BindData(const IconInstanceScheduleItemModel& slot) {
    // The tick reads m_Place, which may become null below, so a timer left from the former slot
    // has to stop before the place is replaced.
    m_Timer.Stop();
    m_Place = slot.placeInfo;
    // MoveUpHandler takes a set m_LevelCfg as proof that m_Place is set too. Only ShowBusy fills
    // it, so it must not survive into a free or locked slot.
    m_LevelCfg = nullptr;
    // The index starts at 0 and the row is looked up one higher, so index 2 reads row 3. A missing
    // row gives null, which the readers of this field check.
    m_JobQueueCfg = ConfigService::Instance().JobQueueCfgList.GetOne(slot.index + 1);

    const bool isBusy = m_Place != nullptr;
    const bool isWorking = isBusy && IconInstanceModel::IsWorking(*m_Place);
    for (Node* part : {m_LevelBadge.Get(), m_Remuneration.Get(), m_CollectBtn->node, m_PlaceIcon->node})
        part->SetActive(isBusy);
    if (isBusy)  // the server says why it is too early
        m_CollectBtn->SetEnterState(isWorking ? EnterTriggerState::Disable : EnterTriggerState::Normal,
                                    Bind<&IconInstanceScheduleItem::GetRemunerationHandler>(this));
    m_Countdown->SetActive(isWorking);
    m_Scene->node->SetActive(!slot.isLock);
    m_Offer->SetActive(slot.isLock);
    // With a jobQueueNum of 3, indexes 0 to 2 are owned and the button shows on index 3 but not on
    // 4.
    m_BuyBtn->Show(slot.index == DataAccess::iconInstanceModel->jobQueueNum);  // they are opened in their order
    m_FreeHint->SetActive(slot.isFree);
    isBusy ? ShowBusy() : slot.isFree ? ShowFree() : ShowLocked();
}

void IconInstanceScheduleItem::ShowBusy() {
    if (IconInstanceModel::IsWorking(*m_Place)) {
        ShowScene("Instance2_Scene1", "littlepeople5", "littlepeople3");
        m_Timer.Start(0, 1000, Bind<&IconInstanceScheduleItem::SecondsTickHandler>(this));
    } else {
        ShowScene("Instance2_Scene1", "littlepeople4", "littlepeople1");
    }
    const int id = m_Place->place_id();
    const auto* place = ConfigService::Instance().PlaceCfgList.GetOne(id);
    const auto* job = ConfigService::Instance().PlaceJobCfgList.GetOne(m_Place->job_id());
    m_LevelCfg = IconInstanceModel::GetPlaceLevelByIDAndLevel(id, m_Place->job_level());
    // The texts below need all three rows. The scene and the timer are already set by now, and the
    // tick needs only m_Place, so the countdown goes on without them.
    if (!place || !job || !m_LevelCfg)
        return Log::Error("place {0} has no job {1} at level {2}", id, m_Place->job_id(), m_Place->job_level());
    m_PlaceName->SetText(place->Name);
    SpriteTool::SetIconInstanceIcon(Format("Corp{0}_Icon1", id), m_PlaceIcon.Get());
    m_Name->SetText(job->Name);
    m_Level->SetText(Format("{0}级通告", m_LevelCfg->PlaceLevel));
    ShowGigRewardIcon(m_LevelCfg->RewardID, m_RemunerationIcon.Get());
    ComputeCost(*job);
}

void IconInstanceScheduleItem::ShowFree() {
    m_Name->SetText("空闲中");
    ShowScene("Instance2_Scene3", "littlepeople6", "littlepeople2");
}

void IconInstanceScheduleItem::ShowLocked() {
    m_Name->SetText("");
    m_Cost->SetText(m_JobQueueCfg ? std::to_string(m_JobQueueCfg->UnlockDiamond) : "");
    m_UnlockLevel->SetText(m_JobQueueCfg ? Format("{0}级开启档期", m_JobQueueCfg->Level) : "");
}

void IconInstanceScheduleItem::ShowScene(const char* scene, const char* man, const char* woman) {
    SpriteTool::SetIconInstanceIcon(scene, m_Scene.Get());
    SpriteTool::SetIconInstanceIcon(PlayerRoleInfo::Sex == 1 ? man : woman, m_Figure.Get());
}

// Matches each worker's tag against the job's flags, turns each match into a bonus of this level,
// and folds the bonuses into one rate for the pay. It reads m_Place and m_LevelCfg unchecked, so
// ShowBusy calls it after its own checks.
void IconInstanceScheduleItem::ComputeCost(const Velmark::Core::Model::PlaceJobCfg& job) {
    std::vector<float> bonuses;
    for (const RoleBase* card : GigWorkers(*m_Place)) {
        const int match = IconInstanceModel::JudgeMatchFlag(job.RoleFlags, card->CfgInfo->JobTag);
        bonuses.push_back(GigTerms::Bonus(*m_LevelCfg, match));
    }
    const float rate = GigTerms::Rate(bonuses);
    m_RemunerationText->SetText(Format("{0}(X{1})", GigTerms::Pay(rate, m_LevelCfg->RewardNum), GigRateText(rate)));
}

void IconInstanceScheduleItem::SecondsTickHandler() {
    // A tick that comes late can find less than zero seconds left; the player then sees zero.
    m_Time->SetText(ToolKit::GetTimeString(std::max(IconInstanceModel::SecondsLeft(*m_Place), 0)));
    if (IconInstanceModel::IsWorking(*m_Place)) return;  // as ShowBusy asks, or each list would bring the next request
    m_Timer.Stop();
    DataAccess::iconInstanceModel->CsPlaceInfo();
}

void IconInstanceScheduleItem::GetRemunerationHandler() {
    if (m_Place) DataAccess::iconInstanceModel->CsPlaceFinish(m_Place->place_id());
}

void IconInstanceScheduleItem::MoveUpHandler() {
    if (!m_LevelCfg) return;
    // The price comes from the seconds left at the tap, so the figure in the dialog stays the same
    // while the gig runs on.
    const int price = GigTerms::SpeedUpPrice(m_LevelCfg->SpeedUpDiamondCoe, IconInstanceModel::SecondsLeft(*m_Place));
    // The callback holds the place id by value and not this item, which may be bound to another
    // place before the player answers.
    MsgCenter::ShowConfirm(
        Format("是否花费{0}钻石,直接完成通告（通告剩余耗时越久，加速花费钻石越多）?", price), {}, {},
        [id = m_Place->place_id()](const Value&) { DataAccess::iconInstanceModel->CsPlaceSpeedUp(id); });
}

void IconInstanceScheduleItem::OpenLockHandler() {
    if (!m_JobQueueCfg) return;
    if (auto* question = UIManager::Instance().OpenUI<IconOpenPosConfirmTop>())
        question->SetData(std::to_string(m_JobQueueCfg->UnlockDiamond), {}, {},
                          [](const Value&) { DataAccess::iconInstanceModel->CsPlaceUnLockQueue(); });
}

}  // namespace CUI::View
