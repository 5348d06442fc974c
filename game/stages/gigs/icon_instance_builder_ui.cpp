/*
 * Drives the form that staffs a place's gig. OpenUI lets in a place that HasGig accepts; BindData
 * stores it with its config rows, then fills the texts and the cards. An idle place offers free
 * cards to pick from, while a busy one shows its workers as already selected. The items hold the
 * selection themselves, and ComputeItems reads it back to work out the rate and the reward.
 * Confirming sends the picked ids through the model and closes the form.
 */
#include "game/stages/gigs/icon_instance_builder_ui.h"

#include <algorithm>
#include <set>

#include "core/data_access.h"
#include "core/log.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "game/stages/gigs/gig_widgets.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_stack_mgr.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(IconInstanceBuilderUI, BaseFullScreen)

namespace CUI::View {

// A place that passes has both config rows, so BindData and what it calls use them without a null
// check. A null place, as FindPlace returns for an unknown id, does not pass.
static bool HasGig(const PlacePtr& place) {
    return place && IconInstanceModel::GetPlaceLevelByIDAndLevel(place->place_id(), place->job_level()) &&
           ConfigService::Instance().PlaceJobCfgList.GetOne(place->job_id());
}

void IconInstanceBuilderUI::OpenUI(const PlacePtr& place) {
    if (!HasGig(place)) return;
    if (auto* form = UIManager::Instance().OpenUI<IconInstanceBuilderUI>()) form->BindData(place);
}

void IconInstanceBuilderUI::InitUI() {
    m_SelectAllBtn->onClickCustom = Bind<&IconInstanceBuilderUI::SelectAllHandler>(this);
    m_ConfirmBtn->onClickCustom = Bind<&IconInstanceBuilderUI::ConfirmHandler>(this);
}

void IconInstanceBuilderUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenBackgroupUI("112008");
    // The way back opens it without a place, and a newer list may have come meanwhile.
    const PlacePtr place = m_Place ? DataAccess::iconInstanceModel->FindPlace(m_Place->place_id()) : nullptr;
    // If the newer list has lost the place or its gig, the form goes on with the one it holds.
    // Binding again builds the cards anew, so an earlier selection is not kept.
    if (m_Place) BindData(HasGig(place) ? place : m_Place);
}

void IconInstanceBuilderUI::OnHide() {
    BaseFullScreen::OnHide();
    // The exchange empties the member first, so Selected finds nothing from here on. A Ref may
    // have lost its item, hence the test.
    for (const Ref<Item>& item : std::exchange(m_WorksItem, {})) {
        if (item) item->onClickCustom = {};
    }
}

void IconInstanceBuilderUI::BindData(const PlacePtr& place) {
    if (!HasGig(place)) return Log::Error("IconInstanceBuilderUI: the place has no level or no job");
    // The place, both rows and the base reward must be set before ShowJob and the card methods,
    // which read them from the members.
    m_Place = place;
    m_PlaceJobCfg = ConfigService::Instance().PlaceJobCfgList.GetOne(place->job_id());
    m_NowCfg = IconInstanceModel::GetPlaceLevelByIDAndLevel(place->place_id(), place->job_level());
    m_RealNumsAddRatio = m_NowCfg->RewardNum;
    ShowJob();
    // An end time of 0 means that no gig was begun. A finished gig that is not collected yet still
    // has its end time and so counts as busy here.
    const bool isIdle = place->end_time() == 0;
    m_SelectAllBtn->Show(isIdle);
    m_ConfirmBtn->Show(isIdle);
    isIdle ? SetCards() : IsConfirmUI();
}

void IconInstanceBuilderUI::ShowJob() {
    SpriteTool::SetIconInstanceIcon(Format("Corp{0}_Icon2", m_Place->place_id()), m_Picture.Get());
    SpriteTool::SetIconInstanceIcon(Format("comp_tgxq_sz{0}", m_Place->job_level()), m_Level.Get());
    m_Name->SetText(m_PlaceJobCfg->Name);
    m_Kind->SetText(m_PlaceJobCfg->Type);
    m_Story->SetText(m_PlaceJobCfg->Desc);
    m_Brief->SetText(m_PlaceJobCfg->Brief);
    m_Minutes->SetText(std::to_string(m_PlaceJobCfg->Time));
    ShowGigRewardIcon(m_NowCfg->RewardID, m_BaseRewardIcon.Get());
    ShowGigRewardIcon(m_NowCfg->RewardID, m_RewardIcon.Get());
    m_BaseReward->SetText(std::to_string(m_RealNumsAddRatio));

    std::string tags;
    // An id without a row is skipped, and the separator comes only once a name is there: two names
    // A and B give "A、B".
    for (const int id : m_PlaceJobCfg->RoleFlags) {
        if (const auto* tag = ConfigService::Instance().JobFlagCfgList.GetOne(id))
            tags += (tags.empty() ? "" : "、") + tag->Name;
    }
    m_Tags->SetText(Format("标签为<color=#D46C7F>{0}</color>的伙伴能提升录制效果", tags));
}

void IconInstanceBuilderUI::SetCards() {
    std::set<uint64_t> atWork;
    // The workers of all places are barred, not just those of this one, so a card can't be offered
    // for two gigs at once.
    for (const auto& place : DataAccess::iconInstanceModel->placeInfoList)
        atWork.insert(place->worker_ids().begin(), place->worker_ids().end());
    std::vector<const RoleBase*> candidates;
    for (const auto& card : DataAccess::rolesModel->AllRolesInfos()) {
        if (!atWork.contains(card->Uuid) && card->CfgInfo->IsPlayer != 1) candidates.push_back(card.get());
    }
    // Sorts ascending by the match value, and cards with an equal one keep the model's order.
    // SelectAllHandler takes its cards from the front, so this order decides whom it picks.
    std::ranges::stable_sort(candidates, {}, [this](const RoleBase* card) {
        return IconInstanceModel::JudgeMatchFlag(m_PlaceJobCfg->RoleFlags, card->CfgInfo->JobTag);
    });
    ShowCards(candidates);
}

void IconInstanceBuilderUI::IsConfirmUI() {
    ShowCards(GigWorkers(*m_Place));
}

// The items come in later frames, by when a card may be gone.
void IconInstanceBuilderUI::ShowCards(const std::vector<const RoleBase*>& cards) {
    std::vector<uint64_t> uuids;
    for (const RoleBase* card : cards)
        uuids.push_back(card->Uuid);
    // Cleared before ComputeItems, so that the totals start without the cards of the last binding.
    // The items add themselves again as the pool makes them.
    m_WorksItem.clear();
    ComputeItems();
    m_Nobody->SetActive(cards.empty());
    m_Cards->Create(static_cast<int>(uuids.size()), [this, uuids](int index) {
        Item* item = m_Cards->GetItemComponent<Item>(index);
        const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByUid(uuids[static_cast<size_t>(index)]);
        // The item of a card that is gone is hidden and stays out of m_WorksItem, so it can't be
        // selected or counted.
        if (!card) return item->Show(false);
        m_WorksItem.emplace_back(item);
        item->onClickCustom = Bind<&IconInstanceBuilderUI::WorkItemSelectedHandler>(this);
        item->SetSelected(m_Place->end_time() != 0);
        // SetData comes first because BindData matches the tags it stores. ComputeItems has to
        // follow both, as the item's bonus is set in BindData.
        item->SetData(*card);
        item->BindData(*m_Place);
        if (item->GetSelected()) ComputeItems();
    });
}

std::vector<IconInstanceBuilderUIItem*> IconInstanceBuilderUI::Selected() const {
    std::vector<Item*> selected;
    for (const Ref<Item>& item : m_WorksItem) {
        if (item && item->GetSelected()) selected.push_back(item.Get());
    }
    return selected;
}

void IconInstanceBuilderUI::ComputeItems() {
    std::vector<float> bonuses;
    for (const Item* item : Selected())
        bonuses.push_back(item->GetRadio());
    const float rate = GigTerms::Rate(bonuses);
    // A busy place shows its full crew at once, though the items come later: with a WorkerNum of 3
    // it reads "3/3", while an idle one with two cards picked reads "2/3".
    const auto workers = m_Place->end_time() != 0 ? m_NowCfg->WorkerNum : std::ssize(bonuses);
    m_Workers->SetText(Format("{0}/{1}", workers, m_NowCfg->WorkerNum));
    m_Rate->SetText("X" + GigRateText(rate));
    m_Progress->SetFillAmount(rate / GigTerms::kHighestRate);
    m_Reward->SetText(std::to_string(GigTerms::Pay(rate, m_RealNumsAddRatio)));
}

void IconInstanceBuilderUI::WorkItemSelectedHandler(CustomButton* tapped) {
    if (m_Place->end_time() != 0) return;
    // The cast holds because ShowCards gives this handler to nothing but Items.
    auto* item = static_cast<Item*>(tapped);
    // The limit stops only a new pick. With three of three selected, a fourth card is refused, but
    // a tap on a selected one still frees its slot.
    if (!item->GetSelected() && std::ssize(Selected()) >= m_NowCfg->WorkerNum)
        return MsgCenter::ShowToast("可选已经达到上限");
    item->SetClick();
    ComputeItems();
}

void IconInstanceBuilderUI::SelectAllHandler() {
    if (!m_Place) return;
    if (std::ssize(m_WorksItem) < m_NowCfg->WorkerNum) return MsgCenter::ShowToast("需要演员数量不够");
    // Replaces what was picked by hand: with five items and a WorkerNum of 3, items 0 to 2 become
    // selected and 3 and 4 are cleared.
    for (size_t i = 0; i < m_WorksItem.size(); ++i)
        m_WorksItem[i]->SetSelected(std::cmp_less(i, m_NowCfg->WorkerNum));
    ComputeItems();
}

// The map asks for the places when it comes back.
void IconInstanceBuilderUI::ConfirmHandler() {
    if (!m_Place) return;
    std::vector<uint64_t> workers;
    for (const Item* item : Selected())
        workers.push_back(item->GetRoleID());
    // The other handlers never select more than WorkerNum, so whatever passes here is exactly a
    // full crew.
    if (std::ssize(workers) < m_NowCfg->WorkerNum) return MsgCenter::ShowToast("没有全部选择");
    DataAccess::iconInstanceModel->CsPlaceArrange(m_Place->place_id(), workers);
    UIStackMgr::Instance().PopUIPrevious(UIType);
}

}  // namespace CUI::View
