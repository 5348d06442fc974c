/*
 * Fills a popup about a grown bond from one of two server messages, and passes on waiting news
 * when it closes. Both entry points run ShowTitle first, then the text for the level, then
 * ShowGains. ShowTitle hides the naming button and ShowRise may bring it back, so their order
 * matters. partnerCfg is the shared state: it is set for a partner of the player and null for a
 * pair, and both the naming button and the closing line depend on it.
 */
#include "game/partners/partner_commision_complete_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/partners/partner_model.h"
#include "game/partners/partner_name_modify_pop.h"
#include "game/partners/partner_tables.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PartnerCommisionCompletePop, BasePop)

namespace CUI::View {

void PartnerCommisionCompletePop::InitUI() {
    BasePop::InitUI();
    ChangeRelationBtn->onClickCustom = Bind<&PartnerCommisionCompletePop::OnChangeRelationBtn>(this);
    PhoneBtn->onClickCustom = {this, [] { MsgCenter::ShowToast("敬请期待"); }};
}

void PartnerCommisionCompletePop::SetBondageInfo(const Velmark::NTF_BONDAGE_LEVEL_CHG& info) {
    ShowTitle("Pop_Title22");
    partnerCfg = ConfigService::Instance().PartnerCfgList.GetOne(info.cid());
    m_Level = info.bondage_level();
    // Without a row for the partner or for the levels the method stops here. The title picture has
    // changed by then, but the texts keep what they had.
    if (!partnerCfg || !ShowRise("你和" + partnerCfg->Name, m_Level)) return;
    ShowGains("", info.add_bondage(), info.add_bondage());
}

void PartnerCommisionCompletePop::SetRelationshipInfo(const Velmark::NTF_PARTNER_RELATIONSHIP_CHG& info) {
    ShowTitle("Pop_Title8");
    // Cleared before the returns below, so that a partner from an earlier message can't be named
    // or speak when this popup is used for a pair.
    partnerCfg = nullptr;
    const std::string first = PartnerTables::NameOf(info.info().partner_a_id());
    const std::string second = PartnerTables::NameOf(info.info().partner_b_id());
    const int level = info.info().bondage_level();
    if (first.empty() || second.empty()) return;
    // Only the value 1 counts as a new level. At level 3 it gives "2级→3级" through ShowRise, and
    // other values give just "3级".
    if (info.is_bondage_level_chg() != 1) {
        TittleTxt->SetText(Format("{0}和{1}的友谊更进一步", first, second));
        LevelValueTxt->SetText(Format("{0}级", level));
    } else if (!ShowRise(Format("{0}和{1}", first, second), level)) {
        return;
    }
    ShowGains(Format("{0}&{1}", first, second), info.add_bondage(), info.popularity());
}

void PartnerCommisionCompletePop::ShowTitle(const std::string& picture) {
    SpriteTool::SetPop2Sprite(picture, TittleImg.Get());
    TittleImg->TakeNaturalSize();
    // Hidden up front because ShowRise may return before it decides about the button, or may not
    // be called at all.
    ChangeRelationBtn->Show(false);
}

// Needs the row of the level and that of the one below, since both names go into the title. Level
// 4 reads "3级→4级". If either row is missing it returns false before writing anything, and the
// caller must stop.
bool PartnerCommisionCompletePop::ShowRise(const std::string& who, int level) {
    const auto& levels = ConfigService::Instance().PartnerBondageCfgList;
    const auto* now = levels.GetOne(level);
    const auto* before = now ? levels.GetOne(level - 1) : nullptr;
    if (!before) return false;
    TittleTxt->SetText(Format("{0}的友谊更进一步,由{1}变为{2}", who, before->Name, now->Name));
    LevelValueTxt->SetText(Format("{0}级→{1}级", level - 1, level));
    ChangeRelationBtn->Show(level == PartnerModel::kBondNamingLevel);
    return true;
}

void PartnerCommisionCompletePop::ShowGains(const std::string& whose, int bond, int popularity) {
    LevelTxt->SetText(whose + "亲密度等级");
    IntimacyTxt->SetText(whose + "亲密度");
    IntimacyValueTxt->SetText(Format("+{0}", bond));
    MotionTxt->SetText("人缘指数");
    MotionValueTxt->SetText(Format("+{0}", popularity));
}

// The bond of a pair can't be named.
void PartnerCommisionCompletePop::OnChangeRelationBtn() {
    const auto partner = partnerCfg ? DataAccess::partnerModel->FindPartner(partnerCfg->Id) : nullptr;
    if (!partner) return MsgCenter::ShowToast("敬请期待");
    PartnerNameModifyPop::OpenUI(*partner, PartnerNameModifyPop::kBondName);
}

void PartnerCommisionCompletePop::OnClickCloseBtn(CustomButton* btn) {
    BasePop::OnClickCloseBtn(btn);
    // The exchange empties partnerCfg, so a second close doesn't send the line again, and a pair
    // sends none.
    if (const auto* speaker = std::exchange(partnerCfg, nullptr)) {
        EventManager::Send(EventConstants::PartnerChatTip,
                           PartnerTables::IsTopLevel(m_Level) ? speaker->UpgradeLine : speaker->UpgradeMaxLine);
    }
    // TellGains holds back a new popularity level while this popup is shown, so it has to come
    // after the base class has handled the close.
    DataAccess::partnerModel->TellGains();
}

}  // namespace CUI::View
