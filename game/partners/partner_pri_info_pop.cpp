/*
 * Fills a partner's profile pop-up from configuration rows and the shared partner model. BindData
 * stores the partner's id, and later redraws look the data up again through it, so the event
 * listeners can refresh names or acquaintances without being handed anything. Each acquaintance is
 * one item of a pooled list, and the item finds its own pair in the model. The two buttons hand
 * the current partner to the renaming pop-up.
 */
#include "game/partners/partner_pri_info_pop.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/text/markup.h"
#include "game/partners/partner_name_modify_pop.h"
#include "game/partners/partner_tables.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PartnerPriInfoPopItem, eng::Component)
ENG_CLASS(PartnerPriInfoPop, PartnerPagePop)

namespace CUI::View {

// A pair of which the player knows only one has no level yet.
void PartnerPriInfoPopItem::SetData(int mainID, int relationID) {
    // The model may hold a pair in either order, so both are compared: for mainID 1001 and
    // relationID 1002, an entry (1002, 1001) matches too.
    const auto& pairs = DataAccess::partnerModel->partnerRelationshipList;
    const auto pair = std::ranges::find_if(pairs, [&](const auto& each) {
        const int a = each->partner_a_id(), b = each->partner_b_id();
        return (a == mainID && b == relationID) || (a == relationID && b == mainID);
    });
    // The iterator may be dereferenced only if this is true. The conditionals below evaluate just
    // the chosen branch, so an unknown pair is never read.
    const bool isKnown = pair != pairs.end();
    txtRelation->SetText(isKnown ? PartnerTables::LevelName((*pair)->bondage_level()) : "还没听说");
    txtRelationLevel->SetText(isKnown ? std::to_string((*pair)->bondage_level()) : "?");
    txtName->SetText(PartnerTables::NameOf(relationID));
    if (const auto* card = PartnerTables::CardOf(relationID))
        SpriteTool::SetRoleHeadIcon(card->HeadIcon, imgRole.Get());
}

void PartnerPriInfoPop::AddListeners() {
    PartnerPagePop::AddListeners();
    // Both renaming events lead to the same method, because it redraws both names together with
    // their red marks.
    Listen(EventConstants::PartnerModityNickName, Bind<&PartnerPriInfoPop::ShowNames>(this));
    Listen(EventConstants::PartnerModityBondageName, Bind<&PartnerPriInfoPop::ShowNames>(this));
    Listen(EventConstants::PartnerGetRelationship, Bind<&PartnerPriInfoPop::ShowAcquaintances>(this));
}

void PartnerPriInfoPop::InitUI() {
    BasePop::InitUI();
    btnNickName->onClickCustom = Bind<&PartnerPriInfoPop::NickNameHandler>(this);
    btnRelation->onClickCustom = Bind<&PartnerPriInfoPop::RelationHandler>(this);
}

// Looks the partner up at each call instead of keeping the one given to BindData. The result can
// be empty, so callers test it first.
PartnerModel::Partner PartnerPriInfoPop::Partner() const {
    return DataAccess::partnerModel->FindPartner(m_PartnerId);
}

void PartnerPriInfoPop::BindData(const PartnerModel::Partner& info) {
    // Stored before anything is drawn, since ShowNames, ShowEntry and ShowAcquaintances all read
    // it.
    m_PartnerId = info->cid();
    const auto* cfg = ConfigService::Instance().PartnerDataCfgList.GetOne(m_PartnerId);
    if (!cfg) return Log::Error("PartnerDataCfg has no row {0}", m_PartnerId);
    txtName->SetText(cfg->Name);
    txtCV->SetText(Format("(cv:{0})", cfg->CvName));
    if (const auto* card = PartnerTables::CardOf(m_PartnerId))
        SpriteTool::SetRoleHeadIcon(card->HeadIcon, imgHead.Get());
    ShowNames();

    // Each entry has its own opening level, so a profile can be partly open. The first argument
    // has to match the node names in the template.
    ShowEntry("Age", cfg->Birth, cfg->BirthOpenLevel);
    ShowEntry("Height", cfg->Height, cfg->HeightOpenLevel);
    ShowEntry("Weight", cfg->Weight, cfg->WeightOpenLevel);
    ShowEntry("Blood", cfg->Bloodtype, cfg->BloodOpenLevel);
    ShowEntry("XingGe1", cfg->Character1, cfg->Character1OpenLevel);
    ShowEntry("XingGe2", cfg->Character2, cfg->Character2OpenLevel);
    ShowEntry("Like1", cfg->Habit1, cfg->Habit1OpenLevel);
    ShowEntry("Like2", cfg->Habit2, cfg->Habit2OpenLevel);
    ShowEntry("Like3", cfg->Habit3, cfg->Habit3OpenLevel);
    ShowEntry("Hate1", cfg->Hate1, cfg->Hate1OpenLevel);
    ShowEntry("Hate2", cfg->Hate2, cfg->Hate2OpenLevel);
    ShowEntry("Hate3", cfg->Hate3, cfg->Hate3OpenLevel);
    ShowAcquaintances();
}

void PartnerPriInfoPop::ShowAcquaintances() {
    const std::vector<int> relationIDs = PartnerModel::GetRelationshipIDs(m_PartnerId);
    // The ids are captured by copy, so they stay valid even if the list calls back after this
    // method has returned.
    itemList->Create(static_cast<int>(relationIDs.size()), [this, relationIDs](int index) {
        auto* item = itemList->GetItemComponent<PartnerPriInfoPopItem>(index);
        item->SetData(m_PartnerId, relationIDs[static_cast<size_t>(index)]);
    });
}

void PartnerPriInfoPop::ShowNames() {
    const auto partner = Partner();
    if (!partner) return;
    // The nickname is free text, so it is escaped to keep its characters from being read as
    // markup. BondNameOf below escapes by itself and must not be escaped a second time.
    txtNickName->SetText(Format("昵称:{0}", RichEscape(partner->nick_name())));
    imgRedNickName->SetActive(partner->nick_name().empty());
    txtRelation->SetText(PartnerTables::BondNameOf(*partner));
    // The mark appears only when the player can act on it: no name given yet, and the level that
    // RelationHandler demands has been reached.
    imgRedRelation->SetActive(partner->bondage_name().empty() &&
                              partner->bondage_level() >= PartnerModel::kBondNamingLevel);
}

// The entry "Age" has the text "txtAge" and the lock "btnAge".
void PartnerPriInfoPop::ShowEntry(const std::string& name, const std::string& value, int openLevel) {
    // Without a partner the entry counts as locked. With openLevel 3, a bond of level 2 shows
    // "羁绊度3级" and the lock, while level 3 shows the value.
    const bool isOpen = Partner() && Partner()->bondage_level() >= openLevel;
    FindComponent<TextBase>("txt" + name)->SetText(isOpen ? value : Format("羁绊度{0}级", openLevel));
    auto* lock = FindComponent<CustomButton>("btn" + name);
    lock->Show(!isOpen);
    // openLevel is captured by value, because the click comes long after this call has ended.
    lock->onClickCustom = {this, [openLevel] { MsgCenter::ShowToast(Format("羁绊度{0}级开启", openLevel)); }};
}

void PartnerPriInfoPop::NickNameHandler() {
    if (const auto partner = Partner()) PartnerNameModifyPop::OpenUI(*partner, PartnerNameModifyPop::kNickname);
}

void PartnerPriInfoPop::RelationHandler() {
    const auto partner = Partner();
    if (!partner) return;
    // The 3 in the toast is plain text and does not follow a change of kBondNamingLevel.
    if (partner->bondage_level() < PartnerModel::kBondNamingLevel)
        return MsgCenter::ShowToast("羁绊度3级开放修改亲密度名称");
    PartnerNameModifyPop::OpenUI(*partner, PartnerNameModifyPop::kBondName);
}

}  // namespace CUI::View
