/*
 * Fills the pop-up that follows a served drink. SetData reads the server's result from the bar
 * model and passes its parts on to the verdict, the item slots and the collectible. Names, icons
 * and texts come from the config tables, and a part whose row is missing is left as it was.
 * Closing sends an event on which PlayBarUI starts its opening story again.
 */
#include "game/bar/midnight/bar_reward_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/bar/play_bar_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"

using Velmark::Core::XProto::ConfigService;

ENG_CLASS(BarRewardPop, BasePop)

namespace CUI::View {

void BarRewardPop::SetData(const Velmark::Core::Model::PlayBarEventCfg*, const std::string& wineName) {
    const auto result = DataAccess::playBarModel->PassWineResult;
    if (!result) return;
    if (result->event_id() == 0) Log::RedInfo("wineResultInfo.EventId {0}", 0);
    SetDesc(result->event_id(), wineName, result->fit());
    // The smaller count wins: with five items and four slots, the first four items are shown.
    for (int slot = 0; slot < std::min(result->items_size(), static_cast<int>(itemGo.Size())); ++slot)
        SetItem(static_cast<size_t>(slot), result->items(slot));
    SetTreasure(result->treasure_id());
}

void BarRewardPop::SetDesc(int32_t eventId, const std::string& wineName, int32_t fit) {
    // From the best fit, 1, to the worst. {0} is the guest, {1} the drink.
    constexpr std::pair<const char*, const char*> kVerdicts[] = {
        {"{0}非常满意你推荐的{1},", "留下了大量小费:"},
        {"{0}对这杯{1}没什么感觉", "只是按惯例留下了一些小费:"},
        {"{1}不太适合{0}此刻的心情,", "但TA还是留下了些许小费:"},
    };
    const auto* guest = ConfigService::Instance().PlayBarEventCfgList.GetOne(eventId);
    // Keeps the index below inside the table: a fit of 2 takes entry 1, while 0 or 4 leaves the
    // texts alone.
    if (!guest || fit < 1 || fit > std::ssize(kVerdicts)) return;
    const auto& [verdict, tips] = kVerdicts[fit - 1];
    descTxt->SetText(Format(verdict, guest->CustomerName, wineName));
    descTxt1->SetText(tips);
}

void BarRewardPop::SetItem(size_t slot, const Velmark::ItemBaseInfo& item) {
    itemGo[slot]->SetActive(true);
    const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(item.cid());
    if (!row) return;
    itemBgImg[slot]->SetSprite(SpriteTool::GetItemQualityBg(row->Quality));
    SpriteTool::SetSpriteByCfg(row->Icon, itemIconImg[slot]);
    itemNameTxt[slot]->SetText(row->Name);
    itemNumTxt[slot]->SetText(std::to_string(item.num()));
}

void BarRewardPop::SetTreasure(int32_t treasureId) {
    // An id of 0 means that no collectible was left, so the table is not asked.
    const auto* row = treasureId ? ConfigService::Instance().PlayBarTreasureCfgList.GetOne(treasureId) : nullptr;
    if (!row) return;
    SpriteTool::SetPlaybarIcon(row->Icon, treasureIconImg.Get());
    treasureNameTxt->SetText(Format("收藏品:{0}", row->RelevantTreasure));
}

void BarRewardPop::OnClickCloseBtn(CustomButton* btn) {
    // A click that comes after the pop-up is gone must not send the closing event again.
    if (Destroyed()) return;
    BasePop::OnClickCloseBtn(btn);
    Log::Info("OnClickCloseBtn");
    EventManager::Send(EventConstants::PlayBarRewardClose);
}

}  // namespace CUI::View
