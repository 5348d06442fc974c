/*
 * Leads the player from an opening effect through the form to the signed contract. OnDisplay
 * starts the effect and a timer, after which ShowContents reveals the form. ClickBtnHandler checks
 * the entries and sends them, but the pop-up stays open until the event of the signing arrives.
 * FansSignContract then locks it and stamps the thumbprint, and PutAway closes it and opens the
 * completion pop-up.
 */
#include "game/fans/fans_contract_pop.h"

#include <span>
#include <vector>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/texts.h"
#include "core/tool_kit.h"
#include "engine/base/random.h"
#include "game/account/player_info_model.h"
#include "game/fans/fans_contract_color_pop.h"
#include "game/fans/fans_contract_complete_pop.h"
#include "game/fans/fans_manager_model.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FansContractPop, FansContractForms)

namespace CUI::View {

static std::vector<std::string> NumbersAsOptions(std::span<const int> numbers) {
    std::vector<std::string> options;
    for (const int number : numbers)
        options.push_back(std::to_string(number));
    return options;
}

void FansContractPop::AddListeners() {
    Listen(EventConstants::FansManager_FansSignContract, Bind<&FansContractPop::FansSignContract>(this));
}

void FansContractPop::InitUI() {
    FansContractForms::InitUI();
    ShowDate(DataAccess::playerInfoModel->GetNowTime());
    // Height and weight start with usable values, so the player may leave them alone.
    m_Height->SetText("150");
    m_Weight->SetText("40");
    m_Month->SetOptions(NumbersAsOptions(FansManagerModel::MonthArr));
    m_Day->SetOptions(NumbersAsOptions(FansManagerModel::DayArr));
    m_Month->onChange.Add(Bind<&FansContractPop::Dropdown_MonthDayValueChanged>(this));
    m_Day->onChange.Add(Bind<&FansContractPop::Dropdown_MonthDayValueChanged>(this));
    // No dropdown has reported a change yet, so the sign for the starting date, 1 January, has to
    // be set here.
    m_TxtStarMap->SetText(FansManagerModel::GetStarName(month, day));
    m_BtnRandomNickName->onClickCustom = Bind<&FansContractPop::RandomNickName>(this);
    m_FansColorBtn->onClickCustom = Bind<&FansContractPop::FansColorBtnClick>(this);
    m_ClickBtn->onClickCustom = Bind<&FansContractPop::ClickBtnHandler>(this);
    // There is no colour to show until SetThisColr brings one.
    m_FansColor->node->SetActive(false);
    // Stays hidden while the opening effect plays; ShowContents turns it on.
    m_Container->SetActive(false);
}

void FansContractPop::OnDisplay() {
    constexpr int kOpeningSound = 18;
    constexpr float kOpeningSeconds = 1.3f;
    BasePop::OnDisplay();
    ToolKit::PlayUISound(kOpeningSound);
    UIEffectManager::Instance().PlayEffect("ui_heyueshuchuxian_1", node, {}, 1, UINodesManager::kAbovePops);
    ToolKit::DelayCall(kOpeningSeconds, Bind<&FansContractPop::ShowContents>(this));
}

// Unsigned, it leaves the player at home.
void FansContractPop::OnClickCloseBtn(CustomButton* button) {
    // FansSignContract holds this lock while the thumbprint is shown. A click then neither closes
    // the contract nor starts the day music.
    if (UILock) return;
    FansContractForms::OnClickCloseBtn(button);
    SoundManager::Instance().PlayBGMSound(SoundEventIds::DAY_MUSIC);
}

void FansContractPop::ShowContents() {
    m_Container->SetActive(true);
    SoundManager::Instance().PlayBGMSound(SoundEventIds::M_SYS_SIGN_1_1);
    UIEffectManager::Instance().PlayEffect("ui_baidi_guangquan_8", m_ClickBtn->node, {}, 1, UINodesManager::kAbovePops);
}

void FansContractPop::Dropdown_MonthDayValueChanged(int) {
    // Either dropdown may have changed, so both are read again. They give the position of the
    // option and not its number, which is why it is looked up in the array that the options were
    // made from; at() throws if the two don't fit.
    month = FansManagerModel::MonthArr.at(static_cast<size_t>(m_Month->Chosen()));
    day = FansManagerModel::DayArr.at(static_cast<size_t>(m_Day->Chosen()));
    m_TxtStarMap->SetText(FansManagerModel::GetStarName(month, day));
}

void FansContractPop::RandomNickName() {
    const auto& names = ConfigService::Instance().FansNicknameCfgList;
    // Ids are drawn from 1 upwards, and one without a row leaves the name as it was.
    if (const auto* row = names.GetOne(eng::Random::Shared().Range(1, names.Count() + 1)))
        m_FansCall->SetText(row->FansName);
}

void FansContractPop::FansColorBtnClick() {
    if (auto* picker = UIManager::Instance().OpenUI<FansContractColorPop>())
        picker->SetAction(Bind<&FansContractPop::SetThisColr>(this));
}

void FansContractPop::SetThisColr(const std::string& color, int index) {
    // The picker counts from 1, so any choice replaces the 0 that holds back the signing.
    colorSelectIndex = index;
    SpriteTool::SetFansManagerIcon(color, m_FansColor.Get());
    m_FansColor->node->SetActive(true);
}

void FansContractPop::ClickBtnHandler() {
    // The checks stop at the first gap, so there is one toast at a time. Signature and tags aren't
    // checked and may stay empty.
    if (m_Height->GetText().empty()) return MsgCenter::ShowToast("身高没填写");
    if (m_Weight->GetText().empty()) return MsgCenter::ShowToast("体重没填写");
    if (m_FansCall->GetText().empty()) return MsgCenter::ShowToast("粉丝昵称没填写");
    if (colorSelectIndex == 0) return MsgCenter::ShowToast("没有选择粉丝应援色");
    const auto height = ParseNumber<int>(m_Height->GetText());
    const auto weight = ParseNumber<int>(m_Weight->GetText());
    // A text that is there but isn't a whole number ends up here, and nothing is sent.
    if (!height || !weight) return;
    // The birthday is packed as month times 100 plus day: 9 March is sent as 309.
    // FansContractChangeInfoPop takes it apart in the same way.
    DataAccess::fansManagerModel->CsFansSignContract(month * 100 + day, *height, *weight, m_Province->Chosen(),
                                                     kCityCode, colorSelectIndex, m_FansCall->GetText(),
                                                     m_Signature->GetText(), flagsList);
}

void FansContractPop::FansSignContract() {
    constexpr int kStampSound = 11;
    constexpr float kPrintScale = 50, kPrintSeconds = 0.5f;
    UILock = true;  // closed now, it would never tell that it is signed
    ToolKit::PlayUISound(kStampSound);
    // Takes away the effect that ShowContents has put on the button. It has to come before the
    // print, which goes onto the same node and would be removed with it.
    ToolKit::RemoveAllChild(m_ClickBtn->node);
    UIEffectManager::Instance().PlayEffect("ui_zhiwen", m_ClickBtn->node, {}, kPrintScale, UINodesManager::kAbovePops);
    ToolKit::DelayCall(kPrintSeconds, Bind<&FansContractPop::PutAway>(this));
}

void FansContractPop::PutAway() {
    UILock = false;
    // The base version is called on purpose: the one of this class would start the day music,
    // which is left to the button of the completion pop-up.
    FansContractForms::OnClickCloseBtn(nullptr);
    SoundManager::Instance().StopBGMSound(/*isEnterPlot*/ false);
    UIManager::Instance().OpenUI<FansContractCompletePop>();
}

}  // namespace CUI::View
