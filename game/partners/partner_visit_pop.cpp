/*
 * Stages a partner's visit: a story plays first, then a gift is accepted at once, while a
 * challenge leaves the player two buttons. SetPlotData starts the chain, m_EventId carries the
 * visit through to the server's answer, and m_IsTelling says that the story's end is still
 * awaited. Each path finishes in Close, which hands over to the next cached visit or to the queue
 * of pop-ups.
 */
#include "game/partners/partner_visit_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/battle/forms/fight_before_pop.h"
#include "game/partners/partner_model.h"
#include "game/partners/partner_tables.h"
#include "game/story/plot_manager.h"
#include "game/story/plot_view.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_pop_event_manager.h"

ENG_CLASS(PartnerVisitPop, BasePop)

namespace CUI::View {

// The answers that CsPartnerEventHandle sends for a visit.
constexpr int kDeclineVisit = 0, kAcceptVisit = 1;

void PartnerVisitPop::AddListeners() {
    Listen(EventConstants::E_OnPlotEnd, Bind<&PartnerVisitPop::OnAnyPlotEnd>(this));
}

void PartnerVisitPop::InitUI() {
    confirmBtn->onClickCustom = Bind<&PartnerVisitPop::OnClickConfirmBtn>(this);
    cancelBtn->onClickCustom = Bind<&PartnerVisitPop::OnClickCancelBtn>(this);
}

void PartnerVisitPop::SetPlotData(int eventId) {
    constexpr const char* kOpenDoor = "110145";
    constexpr float kSwingDegrees = 6, kSwingSeconds = 1.2f;
    constexpr int kSwings = 3;
    // The buttons stay hidden until OnPlotEnd, so nobody can answer before the story is over.
    ShowChoice(false);
    const int type = PartnerModel::GetPartnerEventType(eventId);
    if (type != PartnerModel::kGiftVisit && type != PartnerModel::kChallengeVisit) {
        Log::Error("The event {0} brings no known kind of visit", eventId);
        return Close();
    }
    m_EventId = eventId;
    m_Door->SetBg(kOpenDoor);
    m_GiftGo->SetActive(type == PartnerModel::kGiftVisit);
    m_ChallengeGo->SetActive(type == PartnerModel::kChallengeVisit);
    // Both are swung, though only the one activated above can be seen.
    for (Node* hanger : {m_GiftGo.Get(), m_ChallengeGo.Get()})
        PunchRotation(hanger, {0, 0, kSwingDegrees}, kSwingSeconds, kSwings);
    PlotBegin(PartnerTables::VisitOf(eventId)->PlotId);
}

void PartnerVisitPop::PlotBegin(int plotId) {
    auto* plot = m_PlotNode ? UIManager::Instance().AddFormsTo<PlotView>("PlotUI", m_PlotNode.Get(), false) : nullptr;
    // Without a story there would be no end to bring up the buttons, so the visit closes instead
    // of getting stuck.
    if (!plot) return Close();
    plot->Show(true);
    plot->ShowSkip(false);
    plot->ShowSettingPanel(false);
    // Set before the story starts, so that even an end reported during PlayNewPlot is recognised.
    m_IsTelling = true;
    SoundManager::Instance().StopBGMSound(/*isEnterPlot*/ true);
    plot->PlayNewPlot(plotId, Bind<&PartnerVisitPop::OnPlotEnd>(this), PlotData::kEndChain, this);
}

// A story that begins during the visit takes its place, end callback and all.
void PartnerVisitPop::OnAnyPlotEnd() {
    // The event comes for any story. It counts only if this visit still waits and nothing is
    // playing any more; after the regular callback m_IsTelling is false, so the end is not handled
    // twice.
    if (m_IsTelling && !PlotManager::Isplaying) OnPlotEnd();
}

void PartnerVisitPop::OnPlotEnd() {
    // Cleared first, so that a later end event cannot lead here again.
    m_IsTelling = false;
    Log::RedInfo("剧情结束");
    if (PartnerModel::GetPartnerEventType(m_EventId) == PartnerModel::kGiftVisit) {
        DataAccess::partnerModel->CsPartnerEventHandle(m_EventId, kAcceptVisit);
        return Close();
    }
    // Whoever the story brought waits for an answer. A figure and its card's picture have the same name.
    const auto* cast =
        ConfigService::Instance().PlotResPreloadCfgList.GetOne(PartnerTables::VisitOf(m_EventId)->PlotId);
    const bool isSomebody = cast && !cast->RoleRes.empty();
    // front() needs a list with at least one name, which isSomebody has made sure of.
    if (isSomebody) SpriteTool::SetRoleTexture(cast->RoleRes.front(), m_Visitor.Get());
    m_Visitor->node->SetActive(isSomebody);
    ShowChoice(true);
}

void PartnerVisitPop::ShowChoice(bool isShow) {
    confirmBtn->Show(isShow);
    cancelBtn->Show(isShow);
}

// The challenge is the next main stage, and the server hears nothing of it.
void PartnerVisitPop::OnClickConfirmBtn() {
    if (auto* pop = UIManager::Instance().OpenUI<FightBeforePop>()) pop->SetPanelInfo(FightMode::Main);
    Close();
}

void PartnerVisitPop::OnClickCancelBtn() {
    // Unlike a confirmed challenge, a refusal is reported to the server.
    DataAccess::partnerModel->CsPartnerEventHandle(m_EventId, kDeclineVisit);
    Close();
}

// The queue of pop-ups rests while a visit is shown.
void PartnerVisitPop::Close() {
    // The order matters: this pop-up must be gone before IsUIShow is asked, or it would count
    // itself. If ShowCachedVisit has opened another visit, the queue goes on waiting; otherwise
    // Next resumes it.
    ReleaseSelf();
    DataAccess::partnerModel->ShowCachedVisit();
    if (!UIManager::Instance().IsUIShow(UIConst::PartnerVisitPop)) UIPopEventManager::Instance().Next();
}

}  // namespace CUI::View
