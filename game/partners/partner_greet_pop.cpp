/*
 * Offers a chat and up to two commissions with the current partner, and plays the story that
 * belongs to each. Refresh takes the partner from the model, on display and on news, and the
 * buttons are drawn from that. A commission's button goes through PlayNextStep, which picks the
 * story by status, and the matching EndPlot method then talks to the server. A chat goes the other
 * way round: the server is asked first, and its reply starts the story. plotType and
 * partnerCommission carry the state from the start of a story to its end.
 */
#include "game/partners/partner_greet_pop.h"

#include <algorithm>

#include "config/conf_value.h"
#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/story/plot_manager.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PartnerGreetPop, PartnerPagePop)

namespace CUI::View {

// Without a commission the button is hidden. If only the config row is missing, the button stays
// visible with its former label.
static void ShowCommissionOn(CustomButton& button, const PartnerModel::Commission& commission) {
    button.Show(commission != nullptr);
    if (!commission) return;
    if (const auto* row = ConfigService::Instance().PartnerCommissionCfgList.GetOne(commission->commission_id()))
        button.SetLabel(row->Title);
}

void PartnerGreetPop::AddListeners() {
    Listen(EventConstants::PartnerGetChatUpdate, Bind<&PartnerGreetPop::OnPartnerGetChatUpdate>(this));
    for (const char* news : {EventConstants::PartnerChatPlotFinishUpdate, EventConstants::PartnerUpdateCommision,
                             PartnerModel::E_OnPartnersChange})
        Listen(news, Bind<&PartnerGreetPop::Refresh>(this));
}

void PartnerGreetPop::InitUI() {
    BasePop::InitUI();
    ChatBtn->onClickCustom = Bind<&PartnerGreetPop::OnChatBtn>(this);
    AuthorizeBtn->onClickCustom = Bind<&PartnerGreetPop::OnAuthorizeBtn>(this);
    AuthorizedBtn->onClickCustom = Bind<&PartnerGreetPop::OnAuthorizedBtn>(this);
    CloseRBtn->onClickCustom = Bind<&PartnerGreetPop::OnClickCloseBtn>(this);
}

void PartnerGreetPop::OnDisplay() {
    BasePop::OnDisplay();
    Refresh();
}

void PartnerGreetPop::Refresh() {
    // Must be set before BindData, which works from PartnerId and uses info just to see that the
    // partner exists.
    PartnerId = DataAccess::partnerModel->CurPartnerId;
    BindData(DataAccess::partnerModel->FindPartner(PartnerId));
}

void PartnerGreetPop::BindData(const PartnerModel::Partner& info) {
    const auto* row = ConfigService::Instance().PartnerCfgList.GetOne(PartnerId);
    if (!row) return;
    if (!info) return Log::Error("无此伙伴id {0}", PartnerId);
    TittleTxt->SetText(Format("{0}似乎有事找你，过去打个招呼吧：", row->Name));
    ChatBtn->SetLabel(Format("聊天(剩余次数:<color=#168505>{0}</color>)", ChatsLeft()));
    ShowCommissionOn(*AuthorizeBtn, OwnCommission());
    ShowCommissionOn(*AuthorizedBtn, BroughtCommission());
}

// The smaller of two allowances, the partner's own and that for all partners together. With 5
// chats allowed and 2 held, 3 remain; if the total allows 20 and 19 are used, the answer is 1. A
// negative count is taken as 0, and the result doesn't fall below 0.
int PartnerGreetPop::ChatsLeft() const {
    const auto* row = ConfigService::Instance().PartnerCfgList.GetOne(PartnerId);
    const auto partner = DataAccess::partnerModel->FindPartner(PartnerId);
    if (!row || !partner) return 0;
    const int withAll = ConfValue(Conf::MostPartnerChats) - DataAccess::partnerModel->GetAllChatTimes();
    return std::max(std::min(row->MaxValidChatTimes - std::max(partner->interact_times(), 0), withAll), 0);
}

void PartnerGreetPop::OnChatBtn() {
    const auto* row = ConfigService::Instance().PartnerCfgList.GetOne(PartnerId);
    if (!row) return;
    if (!DataAccess::partnerModel->FindPartner(PartnerId)) return Log::Error("无此伙伴id {0}", PartnerId);
    // No story starts yet; OnPartnerGetChatUpdate plays it when the reply comes.
    if (ChatsLeft() > 0) return DataAccess::partnerModel->CS_GET_PARTNER_CHAT(PartnerId);
    EventManager::Send(EventConstants::PartnerChatTip, row->ChatMaxLine);
    MsgCenter::ShowToast("今日聊天次数已达上限，明天再来看看吧");
}

void PartnerGreetPop::OnPartnerGetChatUpdate(const GEvent& event) {
    const auto reply = event.GetData<std::shared_ptr<Velmark::SC_GET_PARTNER_CHAT>>(0);
    // The player may have turned to another partner while waiting, and a reply for the former one
    // is dropped.
    if (reply->cid() != PartnerId) return Log::HarmlessError("聊天伙伴id不匹配");
    if (const auto* chat = ConfigService::Instance().PartnerChatCfgList.GetOne(reply->chat_id()))
        PlayPlot(PartnerPlotType::Chat, chat->PlotId, {});
}

// To be offered or settled here.
PartnerModel::Commission PartnerGreetPop::OwnCommission() const {
    const auto own = DataAccess::partnerModel->CommissionOf(PartnerId);
    // A commission under way is left to BroughtCommission, even if its target is the principal. A
    // finished one of partner 7 counts as own if it is settled with 7; if it is settled with 9, it
    // appears on the page of 9 as a brought one.
    const bool isDue = own && own->commission_status() != PartnerCommissionStatus::Taking &&
                       PartnerModel::NextPartnerOf(*own) == PartnerId;
    return isDue ? own : nullptr;
}

PartnerModel::Commission PartnerGreetPop::BroughtCommission() const {
    for (const auto& commission : DataAccess::partnerModel->PartnerCommissionDic) {
        // Leaves out the partner's own commission, so that one commission doesn't fill both
        // buttons. If several lead here, the first in the model's list wins.
        if (PartnerModel::NextPartnerOf(*commission) == PartnerId && commission != OwnCommission()) return commission;
    }
    return nullptr;
}

void PartnerGreetPop::PlayNextStep(const PartnerModel::Commission& commission) {
    if (!commission) return;
    const int id = commission->commission_id(), status = commission->commission_status();
    const auto* row = ConfigService::Instance().PartnerCommissionCfgList.GetOne(id);
    if (!row) return Log::Error(commission == OwnCommission() ? "无此伙伴配置：{0}" : "无此伙伴任务id：{0}", id);
    // Stored before the story starts, because EndPlot2 and EndPlot3 take the partner ids from it.
    partnerCommission = commission;
    if (status == PartnerCommissionStatus::Taking) {
        PlayPlot(PartnerPlotType::DoingCommision, row->PlotID2, Bind<&PartnerGreetPop::EndPlot2>(this));
    } else if (status == PartnerCommissionStatus::Done) {
        PlayPlot(PartnerPlotType::EndCommision, row->PlotID3, Bind<&PartnerGreetPop::EndPlot3>(this));
    } else {
        PlayPlot(PartnerPlotType::TakeCommision, row->PlotID1, Bind<&PartnerGreetPop::EndPlot1>(this));
    }
}

void PartnerGreetPop::EndPlot1() {
    // The commission may have gone from the model while the story played, so it is looked up again
    // before the question.
    if (plotType != PartnerPlotType::TakeCommision || !DataAccess::partnerModel->CommissionOf(PartnerId)) return;
    const auto take = [this](const Value&) {
        // Hidden on acceptance, not before, so a refusal leaves the offer on the page. It also
        // keeps the player from accepting twice while the server answers.
        AuthorizeBtn->Show(false);
        DataAccess::partnerModel->CS_TAKE_PARTNER_COMMISSION(PartnerId);
    };
    MsgCenter::ShowConfirm("是否接受委托？", {}, {}, {this, take});
}

void PartnerGreetPop::EndPlot2() {
    if (plotType != PartnerPlotType::DoingCommision) return;
    AuthorizedBtn->Show(false);
    // An ongoing commission is fulfilled with its target partner, a finished one in EndPlot3 with
    // the partner who settles it.
    DataAccess::partnerModel->CS_FULFILL_PARTNER_COMMISSION(partnerCommission->principal_id(),
                                                            partnerCommission->target_partner_id());
}

void PartnerGreetPop::EndPlot3() {
    if (plotType != PartnerPlotType::EndCommision) return;
    // Both buttons go, since a finished commission can have been opened from either: from the
    // first if the principal settles it, from the second if somebody else does.
    AuthorizeBtn->Show(false);
    AuthorizedBtn->Show(false);
    DataAccess::partnerModel->CS_FULFILL_PARTNER_COMMISSION(partnerCommission->principal_id(),
                                                            partnerCommission->settle_partner_id());
}

// A chat whose reply comes late doesn't break into another story.
void PartnerGreetPop::PlayPlot(PartnerPlotType type, int plotId, const Callback<>& end) {
    if (PlotManager::Isplaying || PlotManager::Instance().IsStarting()) return;
    // Set after the check, so a story that is turned away doesn't change the type of the one
    // playing, and before the start, so the end callback finds the right type.
    plotType = type;
    PlotManager::Instance().PlayGuidePlot(plotId, end);
}

}  // namespace CUI::View
