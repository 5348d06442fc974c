/*
 * Shows the costs of one pool and the time until its free draw, and turns a tap into a request to
 * the server. Refresh paints everything from the config row and the model, and starts a timer of
 * one second only while a free draw is still to come. Draw changes no count itself: new numbers
 * reach the view when RecruitCardsUI calls Refresh again.
 */
#include "game/shop/recruit/recruit_pool.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/anim/tween.h"
#include "game/account/player_info_model.h"
#include "game/items/exchange_item_pop.h"
#include "game/items/item_prop_manager.h"
#include "game/shop/recruit_cards_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(RecruitPool, eng::Component, FIELD(type))

namespace CUI::View {

void RecruitPool::OnCreate() {
    m_OneBtn->onClickCustom = {this, [this] { Draw(1); }};
    m_TenBtn->onClickCustom = {this, [this] { Draw(10); }};
}

void RecruitPool::Refresh() {
    const auto* row = ConfigService::Instance().RecruitBaseCfgList.GetOne(type);
    if (!row) return;
    m_OneCoin->SetSprite(SpriteTool::GetItemMiniIcon(row->ConsumeItem));
    m_TenCoin->SetSprite(SpriteTool::GetItemMiniIcon(row->ConsumeItem));
    m_OneConsume->SetText(std::to_string(row->ConsumeNum));
    // Ten draws have no discount: a single cost of 2 shows as 20, the same product that
    // IsEnoughRecruit asks for.
    m_TenConsume->SetText(std::to_string(row->ConsumeNum * 10));
    // Stopped first, so that a refresh after the wait has ended leaves no old countdown running.
    m_Timer.Stop();
    if (ShowFreeDraw()) m_Timer.Start(0, 1000, Bind<&RecruitPool::OnSecond>(this));
}

bool RecruitPool::ShowFreeDraw() {
    constexpr int kHourSeconds = 3600;
    const bool isFree = DataAccess::recruitCardsModel->HasFreeDraw(type);
    m_FreeTip->SetActive(isFree);
    m_OneCost->SetActive(!isFree);

    const Velmark::RecruitInfo* pool = DataAccess::recruitCardsModel->InfoOf(type);
    const uint64_t now = DataAccess::playerInfoModel->GetTimestamp();
    // A time of 0 means no wait. At the very second itself the pool still waits, with 0 left, and
    // the next tick ends it.
    const bool isWaiting = pool && pool->free_after_ts() != 0 && now <= pool->free_after_ts();
    m_CountTime->SetActive(isWaiting);
    if (!isWaiting) return false;
    // The subtraction is unsigned and cannot wrap, because isWaiting already requires now <=
    // free_after_ts. The cap keeps a very distant time from turning negative in the cast.
    const auto left = static_cast<int32_t>(std::min<uint64_t>(pool->free_after_ts() - now, INT32_MAX));
    // 3599 seconds are shown as minutes and seconds; from 3600 on the longer form is used.
    m_Time->SetText(left < kHourSeconds ? ToolKit::GetTimeMSString(left) : ToolKit::GetTimeString(left));
    return true;
}

void RecruitPool::OnSecond() {
    if (ShowFreeDraw()) return;
    m_Timer.Stop();
    // Here a draw becomes free by the passing of time alone, without a message, so the red dot has
    // to be worked out again.
    DataAccess::recruitCardsModel->RefreshRedpoint();
}

void RecruitPool::SlideIn(float fromX) {
    constexpr float kSeconds = 0.25f, kPeopleLateSeconds = 0.06f;
    const auto slide = [=](Node* part, float seconds) {
        // Quick taps on the arrows would otherwise leave an older tween pulling at the same part.
        KillTweens(part);
        part->SetAnchoredPosition({fromX, 0});
        MoveAnchoredX(part, 0, seconds);
    };
    slide(node, kSeconds);
    // The people arrive after 0.31 s, a little behind the pool's 0.25 s.
    slide(m_People.Get(), kSeconds + kPeopleLateSeconds);
}

bool RecruitPool::IsFree() const {
    if (DataAccess::recruitCardsModel->InfoOf(type)) return DataAccess::recruitCardsModel->HasFreeDraw(type);
    Log::Error("招募信息不包含此类型{0}", type);
    return true;  // the server decides
}

bool RecruitPool::IsEnoughRecruit(const Velmark::Core::Model::RecruitBaseCfg& row, int draws) {
    if (ItemPropManager::Instance().GetItemCount(row.ConsumeItem) >= row.ConsumeNum * draws) return true;
    if (const auto* item = ConfigService::Instance().ItemsCfgList.GetOne(row.ConsumeItem))
        MsgCenter::ShowToast(Format("{0}不足", item->Name));
    return false;
}

void RecruitPool::Draw(int draws) {
    constexpr int kTicketExchange = 100;
    RecruitCardsModel& model = *DataAccess::recruitCardsModel;
    const auto* row = ConfigService::Instance().RecruitBaseCfgList.GetOne(type);
    if (!row) return;
    // Comes before the test for a free draw, so at the limit even a free one is refused.
    if (model.IsAtDailyLimit(type)) return MsgCenter::ShowToast("今日次数已达上限");
    if (draws == 1 && IsFree()) return model.CS_ROLE_RECRUIT(type, 0, 0);
    // The last two arguments are 0, 0 for a free draw, 1, 0 for a single paid one and 1, 1 for
    // ten. Ten are never free.
    if (IsEnoughRecruit(*row, draws)) return model.CS_ROLE_RECRUIT(type, 1, draws > 1 ? 1 : 0);
    // Reached after the toast about the missing item; only the special pool goes on to offer an
    // exchange.
    if (type == RecruitCardsModel::kSpecial) ExchangeItemPop::OpenUI(kTicketExchange);
}

}  // namespace CUI::View
