/*
 * Fills the gallery of job titles, counts the unlocked ones and opens the detail pop for a tapped
 * one. Each display binds the items again from the table and the model, and the end of a battle
 * does the same if the gallery is in view. BindData works out LockState, which both the unlocked
 * count and the tap handler rely on, so an item has to be bound before either reads it.
 */
#include "game/stages/gigs/icon_instance_tu_jian_pop.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/utf8.h"
#include "game/account/player_role_info.h"
#include "game/stages/gigs/gig_widgets.h"
#include "game/stages/gigs/icon_instance_tu_jian_detail_pop.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(IconInstanceTuJianPopItem, eng::Component)
ENG_CLASS(IconInstanceTuJianPop, BasePop)

namespace CUI::View {

void IconInstanceTuJianPopItem::BindData(const PlaceLevelCfg& row) {
    m_PlaceLevelCfg = &row;
    const std::string firstLine = eng::Utf16Cut(row.JobTitle, 2);
    // The cut is in UTF-16 units, but size and substr count bytes. Two Chinese characters take 6
    // bytes in UTF-8, so the second line starts at byte 6, on a character's edge.
    m_Name->SetText(firstLine + "\n" + row.JobTitle.substr(firstLine.size()));
    m_Level->SetText(Format("{0}级", row.PlaceLevel));
    const PlacePtr place = DataAccess::iconInstanceModel->FindPlace(row.PlaceID);
    // A place at level 2 opens its titles of levels 1 and 2; without a place all its titles stay
    // locked.
    LockState = !place || place->job_level() < row.PlaceLevel;
    m_Lock->SetActive(LockState);
    m_RedTip->Show(TipType::IconInstanceRecordItem, row.Id);
}

void IconInstanceTuJianPop::AddListeners() {
    Listen(EventConstants::Fight_Unload_Scene, Bind<&IconInstanceTuJianPop::OnBattleLeft>(this));
}

// A screen that opens from here only hides it, so it may come back long after it was made.
void IconInstanceTuJianPop::OnDisplay() {
    BasePop::OnDisplay();
    ShowTitles();
}

// The items stand in the order of the table's ids.
void IconInstanceTuJianPop::ShowTitles() {
    SpriteTool::SetRoleHalf2Icon(PlayerRoleInfo::Sex == 1 ? "nanzhu" : "nvzhu", m_Portrait.Get());
    int count = 0, unlocked = 0;
    for (auto* item : node->Below<IconInstanceTuJianPopItem>()) {
        // The count goes up before the lookup, so the first item reads id 1.
        const auto* row = ConfigService::Instance().PlaceLevelCfgList.GetOne(++count);
        if (!row) continue;
        item->BindData(*row);
        item->node->Get<CustomButton>()->onClickCustom = Bind<&IconInstanceTuJianPop::ItemClickHandler>(this);
        if (!item->LockState) ++unlocked;
    }
    m_UnlockInfo->SetText(Format("{0}/{1}", unlocked, count));
}

void IconInstanceTuJianPop::OnBattleLeft() {
    DataAccess::iconInstanceModel->RedTipIconInstanceInner();
    // A hidden gallery can wait, as OnDisplay draws it afresh.
    if (IsVisible()) ShowTitles();
}

void IconInstanceTuJianPop::ItemClickHandler(CustomButton* tapped) {
    auto* item = tapped->node->Get<IconInstanceTuJianPopItem>();
    if (item->LockState) return MsgCenter::ShowToast("该身份待开放，敬请期待");
    ItemClickRefresh(*item);
}

void IconInstanceTuJianPop::ItemClickRefresh(IconInstanceTuJianPopItem& item) {
    if (item.GetPlaceLevelCfgID() == 0) return;
    // The old mark goes off before the new one goes on, so tapping the same item twice leaves it
    // selected.
    if (m_LastItem) m_LastItem->SetSelected(false);
    item.SetSelected(true);
    m_LastItem = &item;
    if (auto* pop = UIManager::Instance().OpenUI<IconInstanceTuJianDetailPop>()) pop->SetData(*item.GetPlaceLevelCfg());
}

}  // namespace CUI::View
