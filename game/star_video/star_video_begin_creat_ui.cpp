/*
 * Runs the screen of a single work. OpenUI checks the config row, shows the form and hands the
 * work to SetData, which stores work and row and redraws everything. The buttons pass the work on
 * to other forms, or ask the model to activate it. Replies come back as events; their handlers
 * renew m_Work first and then redraw only the part concerned, or all of it through SetData.
 */
#include "game/star_video/star_video_begin_creat_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/items/item_prop_manager.h"
#include "game/star_video/star_video_certificate_pop.h"
#include "game/star_video/star_video_change_attrs_pop.h"
#include "game/star_video/star_video_chapter_pops.h"
#include "game/star_video/star_video_text_pops.h"
#include "game/star_video/star_video_upgrade_ui.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/properties_grow_ui.h"

ENG_CLASS(StarVideoBeginCreatUI, BaseFullScreen)

namespace CUI::View {

void StarVideoBeginCreatUI::OpenUI(AVWorkPtr info) {
    // Checked before the form opens, so that a work without a row doesn't leave an empty screen
    // behind. SetData checks again because it can be called without OpenUI.
    if (!StarVideoRules::BaseRowOf(info->cid())) return Log::Error("AVWorksBaseCfg has no row {0}", info->cid());
    RenewWork(info);
    if (auto* form = UIManager::Instance().OpenUI<StarVideoBeginCreatUI>()) form->SetData(info);
}

void StarVideoBeginCreatUI::AddListeners() {
    using Self = StarVideoBeginCreatUI;
    Listen(EventConstants::StarVideo_ScAvworksModifyName, Bind<&Self::RefreshTexts>(this));
    Listen(EventConstants::StarVideo_ScAvworksModifyBrief, Bind<&Self::RefreshTexts>(this));
    Listen(EventConstants::StarVideo_ScAvworksActivate, Bind<&Self::OnAvworksActivate>(this));
    Listen(EventConstants::StarVideo_ScAvworksAdvertisingKeep, Bind<&Self::OnAdvertisingKeep>(this));
    Listen(EventConstants::StarVideo_ScAvworksModifyChapInfo, Bind<&Self::ScAvworksModifyChapInfo>(this));
    Listen(EventConstants::StarVideo_ScAvworksInviteDiscuss, Bind<&Self::OnAvworksUpgradeStarOrInviteSucc>(this));
    Listen(EventConstants::StarVideo_ScAvworksUpgradeStar, Bind<&Self::OnAvworksUpgradeStarOrInviteSucc>(this));
}

template <class Form>
Form* StarVideoBeginCreatUI::OpenWithWork() {
    // The work is renewed first, so the form doesn't start from an outdated one. The result is
    // null when RenewWork answers false or the form doesn't open, so a caller that does more with
    // the form has to check it.
    Form* form = RenewWork(m_Work) ? UIManager::Instance().OpenUI<Form>() : nullptr;
    if (form) form->SetData(m_Work);
    return form;
}

void StarVideoBeginCreatUI::InitUI() {
    const auto onClick = [this](Widget<CustomButton>& button, auto action) {
        button->onClickCustom = Callback<>(this, action);
    };
    onClick(m_EditTitle, [this] { OpenWithWork<StarVideoNameModifyPop>(); });
    onClick(m_EditBrief, [this] { OpenWithWork<StarVideoBriefModifyPop>(); });
    onClick(m_Certificate, [this] { OpenWithWork<StarVideoCertificatePop>(); });
    onClick(m_Advertising, [this] { OpenWithWork<StarVideoChangeAttrsPop>(); });
    m_EditChapters->onClickCustom = Bind<&StarVideoBeginCreatUI::OnEditChapButtonClick>(this);
    m_Upgrade->onClickCustom = Bind<&StarVideoBeginCreatUI::OnUpgradeButtonClick>(this);
    m_Activate->onClickCustom = Bind<&StarVideoBeginCreatUI::OnActivateButtonClick>(this);
}

void StarVideoBeginCreatUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    BackgroudUI::Instance()->OpenBackgroupUI(kStarVideoBackground);
    // m_Row is still null if the screen is displayed before its first SetData.
    if (m_Row) m_Debris.RefreshDebris(*m_Row);  // the player may come back from the shop
}

void StarVideoBeginCreatUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
}

void StarVideoBeginCreatUI::SetData(AVWorkPtr info) {
    const auto* row = StarVideoRules::BaseRowOf(info->cid());
    // Nothing has been stored yet at this point, so a missing row leaves the former work and row
    // in place as a pair.
    if (!row) return Log::Error("AVWorksBaseCfg has no row {0}", info->cid());
    DataAccess::starVideoModel->SetCurrentAVWorkInfo(info);
    // The parameter is moved from here, so the model has to get it before. Being passed by value,
    // it also lets the handlers call SetData(m_Work) while m_Work is being replaced.
    m_Work = std::move(info);
    m_Row = row;
    m_AdvertisingTip->Show(TipType::StarVideoBeginCreatUI_Advertising, row->Id);
    m_UpgradeTip->Show(TipType::StarVideoBeginCreatUI_Upgrade, row->Id);
    m_ActivateTip->Show(TipType::StarVideoBeginCreatUI_Activated, row->Id);
    RefreshUI();
}

// Uses m_Work and m_Row without a check, so it may run only after SetData has stored both.
void StarVideoBeginCreatUI::RefreshUI() {
    Log::Info("当前status是{0}", m_Work->status());
    m_Debris.RefreshDebris(*m_Row);
    m_Face.RefreshCover(*m_Row);
    m_Face.RefreshAttr(*m_Work);
    m_Face.RefreshTopInfo(*m_Work, *m_Row);
    m_Script.RefreshBrief(*m_Work);
    m_Script.RefreshChap(m_Work);
    RefreshButtons();
}

// Activated shows the six buttons for working on it, Created only the activation with its price.
// With any other status all seven stay hidden and an error is logged.
void StarVideoBeginCreatUI::RefreshButtons() {
    const bool isActivated = m_Work->status() == AVWorksStatus::Activated;
    const bool waits = m_Work->status() == AVWorksStatus::Created;
    for (const auto* button : {&m_Certificate, &m_EditTitle, &m_EditBrief, &m_EditChapters, &m_Upgrade, &m_Advertising})
        (*button)->Show(isActivated);
    m_Activate->Show(waits);
    if (waits) m_ActivateCost->SetUI(m_Row->ActivateCurrency, m_Row->ActivateCost);
    if (!waits && !isActivated) Log::Error("其他状态不可能进入当前界面");
}

void StarVideoBeginCreatUI::OnEditChapButtonClick() {
    if (RenewWork(m_Work)) StarVideoPlotChangeChaptersPop::OpenUI(m_Work);
}

void StarVideoBeginCreatUI::OnUpgradeButtonClick() {
    if (auto* form = OpenWithWork<StarVideoUpgradeUI>()) form->RefreshUI();
}

void StarVideoBeginCreatUI::OnActivateButtonClick() {
    if (!m_Work) return;
    if (m_Work->status() == AVWorksStatus::Activated) return Log::Error("作品已激活，当前按钮应隐藏");
    if (m_Work->status() == AVWorksStatus::Unknown) return Log::Error("作品还未获得，存在错误");
    // Having exactly the price is enough: 100 of 100 passes, 99 brings up the toast. m_Row needs
    // no check, since it is set whenever m_Work is.
    if (ItemPropManager::Instance().GetCurrencyCount(m_Row->ActivateCurrency) < m_Row->ActivateCost)
        return MsgCenter::ShowToast("银币不足");
    DataAccess::starVideoModel->CsAvworksActivate(m_Work->uuid());
}

// From the record, whichever work the reply was about.
void StarVideoBeginCreatUI::RefreshTexts() {
    if (!RenewWork(m_Work)) return;
    m_Face.RefreshTopInfo(*m_Work, *m_Row);
    m_Script.RefreshBrief(*m_Work);
}

void StarVideoBeginCreatUI::OnAvworksActivate(const GEvent& event) {
    if (!RenewWorkIfNamed(m_Work, event.GetData<AVWorkPtr>(0))) return;
    // Copies the list on purpose: the pointer that GetData returns is a temporary and may be gone
    // after this statement.
    const auto gains = event.GetData<std::shared_ptr<RoleAttrList>>(1)->Attrs;
    PropertiesGrowUI::OpenUI("激活成功", {gains.begin(), gains.end()});
    // Activation changes the status, so the buttons have to be swapped too, and a partial refresh
    // would not do.
    SetData(m_Work);
}

void StarVideoBeginCreatUI::OnAdvertisingKeep(const GEvent& event) {
    if (RenewWorkIfNamed(m_Work, event.GetData<AVWorkPtr>(0))) m_Face.RefreshAttr(*m_Work);
}

void StarVideoBeginCreatUI::ScAvworksModifyChapInfo(const GEvent& event) {
    // This reply carries its work as the second value, the other replies handled here as the
    // first.
    if (RenewWorkIfNamed(m_Work, event.GetData<AVWorkPtr>(1))) m_Script.RefreshChap(m_Work);
}

void StarVideoBeginCreatUI::OnAvworksUpgradeStarOrInviteSucc(const GEvent& event) {
    if (RenewWorkIfNamed(m_Work, event.GetData<AVWorkPtr>(0))) SetData(m_Work);
}

}  // namespace CUI::View
