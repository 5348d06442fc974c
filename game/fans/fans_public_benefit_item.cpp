/*
 * Shows one good cause and lets the player donate to it. InitData looks up the cause's row and
 * fills the poster; Donate runs the checks and asks for confirmation before the model sends the
 * request. The count moves only when the server's reply reaches OnDonated.
 */
#include "game/fans/fans_public_benefit_item.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/fans/fans_manager_model.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FansPublicBenefitItem, BaseEventListener)

namespace CUI::View {

void FansPublicBenefitItem::AddListeners() {
    Listen(EventConstants::FansManager_FansPublicBenefitChange, Bind<&FansPublicBenefitItem::OnDonated>(this));
    m_DonateBtn->onClickCustom = Bind<&FansPublicBenefitItem::Donate>(this);
}

void FansPublicBenefitItem::InitData(const Velmark::FansPublicBenefit& cause) {
    m_Row = ConfigService::Instance().FansPublicBenefitCfgList.GetOne(cause.benefit_id());
    // Without a row the poster isn't filled, and the null m_Row makes Donate and OnDonated do
    // nothing.
    if (!m_Row) return Log::Error("FansPublicBenefitCfg has no row {0}", cause.benefit_id());
    SpriteTool::SetFansDonateIcon(m_Row->PictureID, m_DonatePic.Get());
    m_Name->SetText(m_Row->Name);
    m_TxtInitiator->SetText(m_Row->Initiator);
    m_TxtInfo->SetText(m_Row->Desc);
    ShowCount(cause.daily_contribution());
    SpriteTool::SetCurrencyIconByType(m_Row->CurrencyID, m_Currency.Get());
    m_TxtCost->SetText(std::to_string(m_Row->Consume));
    // A cause either wins fans or drives off anti-fans. A ReduceBlackRatio of 0 with 50 AddFans
    // promises 50 fans; a ratio of 2 promises 2% fewer anti-fans.
    m_Effect->SetText(m_Row->ReduceBlackRatio < 1
                          ? Format("预计增加<color=#DD909B>{0}</color>粉丝", m_Row->AddFans)
                          : Format("预计减少<color=#DD909B>{0}%</color>黑粉", m_Row->ReduceBlackRatio));
}

void FansPublicBenefitItem::ShowCount(int count) {
    curNum = count;
    m_GivenToday->SetText(Format("今日捐献{0}/{1}", curNum, m_Row->DailyContribution));
}

void FansPublicBenefitItem::Donate() {
    if (!m_Row) return;
    const Velmark::PlayerFansInfo* profile = DataAccess::fansManagerModel->GetPlayerFansInfo();
    // Concerns only causes that reduce anti-fans, once there are none left. If the profile isn't
    // there yet, this check is passed over.
    if (m_Row->ReduceBlackRatio >= 1 && profile && profile->black_ratio() == 0)
        return MsgCenter::ShowToast("首测公益玩法未开发完成，暂不建议艺人在黑粉清理完成后继续捐献哦");
    // With a limit of 3, counts 0 to 2 go on and 3 is refused.
    if (curNum >= m_Row->DailyContribution) return MsgCenter::ShowToast("不可捐献，达到上限");
    if (!ItemPropManager::Instance().IsMoneyEnough(m_Row->CurrencyID, m_Row->Consume, /*istips*/ true)) return;
    // The callback holds the row's id and not the item, so confirming doesn't need this poster to
    // exist still.
    MsgCenter::ShowConfirm("确认捐献吗？", {}, {},
                           [id = m_Row->Id](const Value&) { DataAccess::fansManagerModel->CsFansDoPublicBenefit(id); });
}

void FansPublicBenefitItem::OnDonated(const GEvent& event) {
    const auto reply = event.GetData<std::shared_ptr<Velmark::SC_FANS_DO_PUBLIC_BENEFIT>>(0);
    // Each poster listens to the same event, so the id picks out the one that was donated to.
    if (m_Row && m_Row->Id == reply->benefit_id()) ShowCount(reply->daily_contribution());
}

}  // namespace CUI::View
