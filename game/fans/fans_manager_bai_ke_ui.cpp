/*
 * Draws the player's fan profile and follows it through events of the fans model. Enable redraws
 * the page when it is shown, while FansChangeHandler and FansEditorHandler also run on their own
 * events and leave the old texts when there is no profile. FansChangeHandler passes the count on
 * to FansButtomUI for the level, its bar and its attributes. The cat goes a separate way: CatUI
 * starts loading one of two animations, and the matching callback sets its scale, its movement
 * and, for one of them, its skin.
 */
#include "game/fans/fans_manager_bai_ke_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "game/account/player_role_info.h"
#include "game/fans/fans_add_path_way_pop.h"
#include "game/fans/fans_contract_change_info_pop.h"
#include "game/fans/fans_manager_bai_ke_ui_attr_item.h"
#include "game/fans/fans_manager_model.h"
#include "game/fans/fans_state_pop.h"
#include "game/fans/skin_const.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(FansManagerBaiKeUI, UIBaseBehaviour)

namespace CUI::View {

static bool HasCatAGift() {
    return DataAccess::fansManagerModel->GetHaveZeroblackReward() == 1;
}

void FansManagerBaiKeUI::AddListeners() {
    Listen(EventConstants::FansManager_FansChange, Bind<&FansManagerBaiKeUI::FansChangeHandler>(this));
    Listen(EventConstants::FansManager_FansEditor, Bind<&FansManagerBaiKeUI::FansEditorHandler>(this));
    Listen(EventConstants::FansManager_HaveZeroblackRewardChange, Bind<&FansManagerBaiKeUI::CatUI>(this));
}

void FansManagerBaiKeUI::OnStart() {
    m_ContractDownBtn->onClickCustom = Bind<&FansManagerBaiKeUI::OpenContractDownUI>(this);
    m_BtnFansPathWay->onClickCustom = Bind<&FansManagerBaiKeUI::OpenAddFansPathWayUI>(this);
    m_BtnFansStatus->onClickCustom = Bind<&FansManagerBaiKeUI::OpenFansStatusUI>(this);
    m_CatClick->onClickCustom = Bind<&FansManagerBaiKeUI::CatClickHandler>(this);
    // Enable merely scales the cat, so the first load has to be started here; later ones come from
    // the reward event.
    CatUI();
}

void FansManagerBaiKeUI::Enable() {
    node->SetActive(true);
    FansChangeHandler();
    m_Head->SetIconByID(PlayerRoleInfo::PlayerHeadIcon);
    m_Head->SetName(PlayerRoleInfo::Name);
    m_Head->SetLevel(PlayerRoleInfo::Level);
    FansEditorHandler();
    ScaleCat();
}

void FansManagerBaiKeUI::FansChangeHandler() {
    const Velmark::PlayerFansInfo* profile = DataAccess::fansManagerModel->GetPlayerFansInfo();
    if (!profile) return;
    // The two parts add up to 100: a black_ratio of 3 gives 97, the text "97/3" and a bar filled
    // to 0.97.
    const int64_t realFans = int64_t{100} - profile->black_ratio();
    m_FansNum->SetText(Format("{0:N0}", profile->fans()));
    m_RedBlack->SetText(Format("{0}/{1}", realFans, profile->black_ratio()));
    m_RedBar->SetFillAmount(static_cast<float>(realFans) / 100);
    DataAccess::fansManagerModel->SetFansBigGrade(m_FansGrade.Get());
    FansButtomUI(profile->fans());
}

void FansManagerBaiKeUI::FansEditorHandler() {
    const Velmark::PlayerFansInfo* profile = DataAccess::fansManagerModel->GetPlayerFansInfo();
    if (!profile) return;
    const std::string& signature = profile->signature();
    // The player typed this text, so it is escaped to keep markup in it from being interpreted.
    m_TxtSign->SetText(signature.empty() ? "暂无个人签名，可在我的档案中设定" : eng::RichEscape(signature));
}

void FansManagerBaiKeUI::FansButtomUI(int fans) {
    const FansManagerModel& model = *DataAccess::fansManagerModel;
    const auto& levels = ConfigService::Instance().FansAttrCfgList;
    const int level = model.GetCurrentFansLevel();
    const auto* row = levels.GetOne(level);
    if (!row) return Log::Error("FansAttrCfg has no row {0}", level);
    // UpperLimit is the last count that still belongs to the level, so the next begins one above
    // it. With a limit of 999 and 400 fans the text is "400/1000" and 600 are still needed. The
    // sum is made in 64 bits, since a limit at the top of int would overflow.
    const int64_t target = int64_t{row->UpperLimit} + 1;
    m_FansLimit->SetText(Format("{0}/{1}", fans, target));
    // The bar is measured against the limit itself, so it is full at the last count of the level;
    // the test keeps a limit of 0 from dividing by zero.
    m_FansBar->SetFillAmount(row->UpperLimit > 0 ? static_cast<float>(fans) / static_cast<float>(row->UpperLimit) : 0);
    model.SetFansLabelGrade(m_ImgCur.Get());

    // At the top level, or if the following row is absent, next is null and the page shows the
    // text for a full count.
    const auto* next = model.HasNextFansLevel() ? levels.GetOne(level + 1) : nullptr;
    m_HasNextLevel->SetActive(next != nullptr);
    m_TxtFansFull->SetActive(!next);
    // This comes before the return because the top level has attributes too; GetFansAttrList gives
    // an empty list for a level without a row, and Fill then leaves out the arrows.
    FansManagerBaiKeUIAttrItem::Fill(m_ItemGridsPool, model.GetFansAttrList(level), model.GetFansAttrList(level + 1));
    if (!next) return;
    m_TxtCanAdd->SetText(std::to_string(target - fans));
    SpriteTool::SetFansGradeIcon(Format("AgentGrade{0}_2", next->Grade), m_ImgNext.Get());
}

void FansManagerBaiKeUI::CatUI() {
    m_Cat->Clear();
    if (HasCatAGift()) return m_Cat->BeginLoad("ui_banbanaixin", Bind<&FansManagerBaiKeUI::LoadSpineBack1>(this));
    m_Cat->BeginLoad("ui_banbandacall", Bind<&FansManagerBaiKeUI::LoadSpineBack2>(this));
}

// The two animations need different scales, so the test here has to agree with the choice in
// CatUI. It runs again after a load and whenever the page is enabled.
void FansManagerBaiKeUI::ScaleCat() {
    constexpr float kWithHeart = 0.2f, kCheering = 0.13f;
    m_Cat->SetScalePos(HasCatAGift() ? kWithHeart : kCheering, {});
}

void FansManagerBaiKeUI::LoadSpineBack1() {
    ScaleCat();
    m_Cat->SetAnimation("idle2");
}

void FansManagerBaiKeUI::LoadSpineBack2() {
    const Velmark::PlayerFansInfo* profile = DataAccess::fansManagerModel->GetPlayerFansInfo();
    ScaleCat();
    // The skin follows the colour of the fans in the contract; without a profile, colour 0 is
    // looked up.
    m_Cat->ChangeAllSkin(SkinConst::GetBanBanColorCode(profile ? profile->fans_color() : 0));
    m_Cat->SetAnimation("idle");
}

void FansManagerBaiKeUI::OpenContractDownUI() {
    UIManager::Instance().OpenUI<FansContractChangeInfoPop>();
}

void FansManagerBaiKeUI::OpenAddFansPathWayUI() {
    UIManager::Instance().OpenUI<FansAddPathWayPop>();
}

void FansManagerBaiKeUI::OpenFansStatusUI() {
    UIManager::Instance().OpenUI<FansStatePop>();
}

void FansManagerBaiKeUI::CatClickHandler() {
    // This just asks for the gift. The cat itself changes later, when the reward event calls
    // CatUI.
    if (HasCatAGift()) DataAccess::fansManagerModel->CsFansClubZeroblackReward();
}

}  // namespace CUI::View
