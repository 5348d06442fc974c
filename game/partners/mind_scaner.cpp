/*
 * Lets the player choose a reply to a partner in the middle of a story, and scan the partner to
 * learn which reply suits. Play loads the labels and keeps the story's callback; a choice goes
 * through Answer to the server, then GotoPlot queues the reply and lets the story go on. A scan
 * runs ShowStage from Ready through Scanning to End, driven by m_Timer. The server's finding
 * arrives separately in OnPartnerChatMindUpdate and is held in resultOption until the bar is full.
 * PartnerId is taken in OnEnable, and requests and lookups use it.
 */
#include "game/partners/mind_scaner.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/partners/partner_model.h"
#include "game/partners/partner_tables.h"
#include "game/story/plot_view.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "proto/game_message.pb.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(MindScaner, UIBaseBehaviour)

namespace CUI::View {

// Keys in LocalDataSave. A 1 under either means that the player knows this step, and its hint
// arrow is no longer shown.
constexpr const char* kHasAnalyzed = "MindScanerBeginBtn";
constexpr const char* kKnowsWayBack = "MindScanerCloseBtn";
constexpr int kAboveStory = 24000;  // sorting order
constexpr int kArrowAbove = 1;

void MindScaner::AddListeners() {
    Listen(EventConstants::PartnerChatMindUpdate, Bind<&MindScaner::OnPartnerChatMindUpdate>(this));
}

void MindScaner::OnCreate() {
    UIBaseBehaviour::OnCreate();
    m_ChooseBtn1->onClickCustom = {this, [this] { Answer(kFirst); }};
    m_ChooseBtn2->onClickCustom = {this, [this] { Answer(kSecond); }};
    m_ExtraBtn->onClickCustom = {this, [this] { Answer(kExtra); }};
    // The third button gives no answer; it opens the scan.
    m_ChooseBtn3->onClickCustom = Bind<&MindScaner::OpenScanPanel>(this);
    m_AnalyzeBtn->onClickCustom = Bind<&MindScaner::OnClickAnalyzeBtn>(this);
    for (CustomButton* coming : {m_SearchBtn.Get(), m_ElectricBtn.Get()})
        coming->onClickCustom = {this, [] { MsgCenter::ShowToast("敬请期待"); }};
    for (CustomButton* back : {m_QuitBtn.Get(), m_BackBtn.Get()})
        back->onClickCustom = Bind<&MindScaner::OnClickQuitBtn>(this);
}

void MindScaner::OnEnable() {
    // The extra reply stays hidden until a scan finds that it is the right one.
    m_ExtraBtn->Show(false);
    m_ScanPanel->SetActive(false);
    m_Selection->SetActive(true);
    PartnerId = DataAccess::partnerModel->CurPartnerId;
    if (const auto* card = PartnerTables::CardOf(PartnerId)) SpriteTool::SetRoleTexture(card->BodyPic, RolePic.Get());
    const auto partner = DataAccess::partnerModel->FindPartner(PartnerId);
    // A scan is offered only while the partner has no finding yet. OnPartnerChatMindUpdate writes
    // the finding back to the partner, which keeps the button hidden the next time.
    m_ChooseBtn3->Show(partner && partner->correct_chat_option() == kNoFinding);
}

void MindScaner::Play(int plotid, int stepid, Callback<> callback) {
    m_ChatCfg = ConfigService::Instance().PartnerChatCfgList.Find(
        [&](const auto& row) { return row.PlotId == plotid && row.StepId == stepid; });
    // Without a row for this step there is nothing to choose, so the story continues at once.
    if (!m_ChatCfg) return callback();
    m_Continue = std::move(callback);
    m_ChooseBtn1->SetLabel(m_ChatCfg->Selection1);
    m_ChooseBtn2->SetLabel(m_ChatCfg->Selection2);
    m_ExtraBtn->SetLabel(m_ChatCfg->ExtraSelection);
}

void MindScaner::PlotRelease() {
    // The timer calls back into this object, so it is stopped before the node goes.
    m_Timer.Stop();
    Destroy(node);
}

void MindScaner::Answer(Option option) {
    DataAccess::partnerModel->CS_PARTNER_CHAT_ANSWER(PartnerId, option);
    GotoPlot(option);
}

void MindScaner::GotoPlot(Option option) {
    if (!m_ChatCfg) return Log::Error("抱歉,ChatCfg表不存在此伙伴 {0}", PartnerId);
    // Indexed by the distance from kFirst, as the answers in UpdateScanResult are. The order of
    // both arrays has to follow the values of Option.
    const int replies[] = {m_ChatCfg->PlotIdSelection1, m_ChatCfg->PlotIdSelection2, m_ChatCfg->PlotExtraId};
    // Taken out of the member before it is called, so that a Play started from within the callback
    // can store its own without losing it.
    const Callback<> goOn = std::exchange(m_Continue, {});
    // A reply of 0 means that no plot follows this choice. The reply is pushed before goOn, so it
    // is in place when the story moves on.
    if (const int reply = replies[option - kFirst]; reply && PlotView::Instance)
        PlotView::Instance->PushPlotPlay(reply, PlotData::kResumePaused);
    goOn();
}

void MindScaner::OpenScanPanel() {
    m_Selection->SetActive(false);
    m_ScanPanel->SetActive(true);
    // Quitting the panel doesn't stop the timer, so a scan may still be under way; its progress is
    // kept instead of going back to Ready.
    if (m_Timer.IsRunning()) return;  // a scan that was left is still running
    ShowStage(Stage::Ready);
    if (LocalDataSave::Instance().GetIntData(kHasAnalyzed)) return;
    DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg("点击这里,查看角色当天心情晴雨", m_AnalyzeBtn.Get(),
                                                         kArrowAbove, kAboveStory);
}

// m_ScaningTip covers both Scanning and End; the needle and the result tell these two apart.
void MindScaner::ShowStage(Stage stage) {
    m_SelectionPage->SetActive(stage == Stage::Ready);
    m_ScaningTip->SetActive(stage != Stage::Ready);
    m_Needle->SetActive(stage == Stage::Scanning);
    m_ResultTips->SetActive(stage == Stage::End);
}

void MindScaner::OnClickAnalyzeBtn() {
    LocalDataSave::Instance().SaveData(kHasAnalyzed, 1);
    DataAccess::partnerModel->CS_PARTNER_CHAT_MIND_READ(PartnerId);
    // The bar starts without waiting for the server. When the answer comes,
    // OnPartnerChatMindUpdate starts it over.
    Scanning();
}

void MindScaner::OnPartnerChatMindUpdate(const GEvent& event) {
    // Stored before the bar restarts, because End reads it when the bar is full.
    resultOption = event.GetData<std::shared_ptr<Velmark::SC_PARTNER_CHAT_MIND_READ>>(0)->correct_chat_option();
    Scanning();
    m_ChooseBtn3->Show(false);
    if (const auto partner = DataAccess::partnerModel->FindPartner(PartnerId))
        partner->set_correct_chat_option(resultOption);
}

void MindScaner::Scanning() {
    constexpr int kTickMilliseconds = 150;
    ShowStage(Stage::Scanning);
    // Scanning can run twice for one click, so old effects are removed first or they would pile
    // up.
    ToolKit::RemoveAllChild(EffectLayer.Get());
    for (const char* effect : {"ui_huoban_02_xunhuan", "ui_huoban_01"})
        UIEffectManager::Instance().PlayEffect(effect, EffectLayer.Get(), {}, 1, kAboveStory);
    SoundManager::Instance().PlaySESound(SoundEventIds::S_UI_SCAN_01_01);
    m_Percent = 0;
    // At 5 percent a tick the bar needs 20 ticks of 150 milliseconds, about three seconds.
    m_Timer.Start(0, kTickMilliseconds, Bind<&MindScaner::Tick>(this));
}

void MindScaner::Tick() {
    constexpr int kPercentATick = 5;
    m_Percent += kPercentATick;
    m_ScaningTip1->SetText(Format("数据分析中，请稍等......<color=#90f8ff>{0}%</color>", m_Percent));
    // Tests for equality, so the step has to divide 100. Steps of 5 meet it exactly; steps of 15
    // would go from 90 to 105 and the timer would run on.
    if (m_Percent == 100) End();
}

void MindScaner::End() {
    m_Timer.Stop();
    ToolKit::RemoveAllChild(EffectLayer.Get());
    // An answer that comes after this still gets its showing, since it starts the bar again.
    if (resultOption < kFirst || resultOption > kScanFailed) return ShowStage(Stage::Ready);  // refused, or slow
    ShowStage(Stage::End);
    UpdateScanResult();
    m_ExtraBtn->Show(resultOption == kExtra);

    LocalDataSave& saved = LocalDataSave::Instance();
    // The arrow to the way back appears only for a player who has started a scan and has not yet
    // left the panel or seen this hint.
    if (!saved.GetIntData(kHasAnalyzed) || saved.GetIntData(kKnowsWayBack)) return;
    DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg("点击这里,回到聊天", m_QuitBtn.Get(), kArrowAbove,
                                                         kAboveStory);
    saved.SaveData(kKnowsWayBack, 1);
}

void MindScaner::UpdateScanResult() {
    constexpr Color colorY{0.5647059f, 0.972549f, 1, 1}, colorN{0.8117647f, 0.43137255f, 0.42745098f, 1};
    const bool hasFailed = resultOption == kScanFailed;
    SoundManager::Instance().PlaySESound(hasFailed ? SoundEventIds::S_UI_FAIL_01_01
                                                   : SoundEventIds::S_UI_SUCCESS_01_01);
    SpriteTool::SetPartnerIcon(hasFailed ? "comp_hbsm_xl3" : "comp_hbsm_xl4", m_ResultIcon.Get());
    m_ResultTxt1->SetColor(hasFailed ? colorN : colorY);
    m_ResultTxt1->SetText(hasFailed ? "扫描失败!" : "扫描成功!");
    // Sound, icon and headline need no chat row; only the text below them does.
    if (!m_ChatCfg) return;
    if (hasFailed) return m_ResultTxt2->SetText(m_ChatCfg->FailDesc);
    // End lets through only kFirst to kScanFailed, and a failure has returned above, so what is
    // left names one of these replies.
    const std::string answers[] = {m_ChatCfg->Selection1, m_ChatCfg->Selection2, m_ChatCfg->ExtraSelection};
    m_ResultTxt2->SetText(
        Format("{0}\n建议选择：<color=#168505>{1}</color>", m_ChatCfg->SuccessDesc, answers[resultOption - kFirst]));
}

void MindScaner::OnClickQuitBtn() {
    // Only the view changes: the timer keeps running, and OpenScanPanel picks the scan up again.
    // The effects are removed and are not played again for that scan unless Scanning restarts.
    m_ScanPanel->SetActive(false);
    m_Selection->SetActive(true);
    ToolKit::RemoveAllChild(EffectLayer.Get());
    // A player who found the way out alone needs no arrow to it later.
    LocalDataSave::Instance().SaveData(kKnowsWayBack, 1);
}

}  // namespace CUI::View
