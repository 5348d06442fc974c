/*
 * Shows a card's level, experience and coming gains, and spends experience items to raise it. A
 * tap plans the items into m_Stuffs and sends them; when the model reports new experience, the
 * same list tells which items fly to the bar. RefreshUI takes in the new numbers at once, but
 * after an upgrade the bar and levels wait for the flight to end. m_LastLevel bridges that wait,
 * as it still holds the level shown before.
 */
#include "game/cards/role_upgrade_page.h"

#include <algorithm>

#include "core/data_access.h"
#include "core/log.h"
#include "game/cards/attr_rows.h"
#include "game/cards/card_tables.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(RoleUpgradePage, SubBaseForms)

namespace CUI::View {

constexpr int kAtPlayerLevelText = 100003;
constexpr int kNoExpItemsText = 302001;

// These run parallel to CardTables::kExpItems, and the item list is built in that order too: one
// index picks the item, its effect and its widget. A new kind of item needs an entry here.
constexpr const char* kExpItemEffects[] = {"ui_mkl_fen_6", "ui_mkl_huang_6", "ui_mkl_zuan_6"};
constexpr int kExpItemEffectOrder = 3201;
constexpr float kExpFlightSeconds = 1;

// Defined here because destroying m_Stuffs needs the full ItemBaseInfo, which this file includes.
RoleUpgradePage::RoleUpgradePage() = default;
RoleUpgradePage::~RoleUpgradePage() = default;

void RoleUpgradePage::AddListeners() {
    Listen(RolesModel::Event_OnNormalRoleExpUpdate, Bind<&RoleUpgradePage::OnNormalRoleExpUpdate>(this));
}

void RoleUpgradePage::InitUI() {
    m_FastUpgradeBtn->onClickCustom = Bind<&RoleUpgradePage::OnClickFastUpgrade>(this);
    m_NormalUpgradeBtn->onClickCustom = Bind<&RoleUpgradePage::OnClickNormalUpgrade>(this);
    InitStuffList();
}

void RoleUpgradePage::InitStuffList() {
    ItemInfoList items;
    for (const int id : CardTables::kExpItems)
        items.push_back(
            std::make_shared<ItemInfoBase>(id, ItemPropManager::Instance().GetItemCount(id), ThingType::Item));
    m_StuffList->Init(items, {}, ItemToggle::kTapForDetails);
}

void RoleUpgradePage::RefreshStuffList() {
    m_StuffList->ItemForeach([](ItemToggle* item) { item->Refresh(); });
}

void RoleUpgradePage::RefreshUI(uint64_t uid, BarTiming timing) {
    // An uid of 0 means the card already shown.
    const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByUid(uid != 0 ? uid : m_Uuid);
    if (!card) return Log::Error("绑定数据有误");
    m_Uuid = card->Uuid;
    m_CurLevel = card->Level();
    const auto* current = CardTables::LevelRow(card->CfgInfo->LevelID, m_CurLevel);
    // The sum is made in 64 bits so that it can't overflow an int.
    const auto* next = CardTables::LevelRow(card->CfgInfo->LevelID, int64_t{m_CurLevel} + 1);
    m_IsMaxLevel = !next;
    // Without a row for the next level the card is at its maximum, and the bar is drawn full: a
    // need of 500 gives 500 of 500. Below it, the card's own experience counts, say 120 of 300.
    // With neither row both are 0.
    m_NeedExp = next ? next->NeedExp : current ? current->NeedExp : 0;
    m_Exp = next ? card->CurExp() : m_NeedExp;
    RefreshStuffList();
    SetAttribute(*card);
    if (timing == kAfterEffect) {
        // A second reply during the flight starts no second wait. The end that is already pending
        // reads the members then, and so shows the newest numbers.
        if (!Pending(m_EffectEnd)) m_EffectEnd = After(kExpFlightSeconds, Bind<&RoleUpgradePage::OnEffectEnd>(this));
        return;
    }
    StopAll();
    SetLevel();
    m_ExpProgress->SetValue(m_Exp, m_NeedExp, 0);
}

void RoleUpgradePage::SetAttribute(const RoleBase& card) {
    const RoleAttrList gains = card.LevelGains(m_CurLevel, int64_t{m_CurLevel} + 1);
    // The callback holds copies of the attributes and gains, so it doesn't depend on the card
    // after this call.
    m_AttrList->Create(RoleAttrList::kCount, [this, gains, attrs = card.Attrs](int type) {
        m_AttrList->GetItemComponent<AttrPreGrowItem>(type)->Init(type, attrs.GetVal(type), gains.GetVal(type));
    });
}

void RoleUpgradePage::SetLevel() {
    m_LastLevel = m_CurLevel;
    m_LvBf->SetText(std::to_string(m_CurLevel));
    m_LvAf->SetText(std::to_string(m_IsMaxLevel ? m_CurLevel : m_CurLevel + 1));
}

void RoleUpgradePage::DoUpgrade(bool isfast) {
    const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByUid(m_Uuid);
    // The plan is written into m_Stuffs even though only the request needs it now, because
    // PlayEffect reads it when the reply comes.
    if (card && IsCanUpgrade(RoleRedtipModel::TryUpgradeRole(isfast, *card, m_Stuffs)))
        DataAccess::rolesModel->SendRoleLevelupReq(m_Uuid, m_Stuffs);
}

bool RoleUpgradePage::IsCanUpgrade(RoleRedtipModel::UpgradeLimit limittype) {
    if (limittype == RoleRedtipModel::kCanUpgrade) return true;
    MsgCenter::ShowToast(limittype == RoleRedtipModel::kAtPlayerLevel ? kAtPlayerLevelText : kNoExpItemsText);
    return false;
}

// The player may have selected another card before the reply came.
void RoleUpgradePage::OnNormalRoleExpUpdate(const GEvent& event) {
    if (event.GetData<uint64_t>(0) != m_Uuid || !node->ActiveInTree()) return;
    RefreshUI(m_Uuid, kAfterEffect);
    PlayEffect();
}

void RoleUpgradePage::PlayEffect() {
    for (size_t kind = 0; kind < CardTables::kExpItems.size(); ++kind) {
        // Each kind of item flies once, however many of it were spent.
        if (std::ranges::count(m_Stuffs, CardTables::kExpItems[kind], &Velmark::ItemBaseInfo::cid) > 0) DoEffect(kind);
    }
}

void RoleUpgradePage::DoEffect(size_t kind) {
    const ItemToggle* item = m_StuffList->GetItemUI(static_cast<int>(kind));
    if (!item) return;
    const Callback<Node*> fly(
        this, [this](Node* effect) { MoveInWorld(effect, m_ExpProgress->node->WorldCenter(), kExpFlightSeconds); });
    UIEffectManager::Instance().PlayEffect(kExpItemEffects[kind], item->node, {}, 1, kExpItemEffectOrder, fly);
}

void RoleUpgradePage::OnEffectEnd() {
    if (!node->ActiveInTree()) return;
    StopAll();
    // The old level must be compared before SetLevel overwrites it. Going from 5 to 7 within one
    // wait, 5 < 7 tells the bar that a level was passed.
    Start(m_ExpProgress->PlayProgress(m_Exp, m_NeedExp, m_LastLevel < m_CurLevel, {}));
    SetLevel();
}

}  // namespace CUI::View
