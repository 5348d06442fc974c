/*
 * Binds a server record to its row of the card table and derives the card's skills, attributes and
 * announcements from both. After the constructor, Init must run once to fill the skill slots; from
 * then on ResetData brings new records and RefreshAttr new attributes, on separate paths.
 * ResetData compares the old record with the new one to send level and experience events.
 * Attribute banners need AwaitAttrChange at the request and NotifyAttrChange at the reply, with
 * RefreshAttr coming in between or afterwards.
 */
#include "game/cards/role_base.h"

#include <algorithm>
#include <cmath>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "engine/base/error.h"
#include "engine/loop/clock.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/cards/card_tables.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/widgets/properties_grow_ui.h"

constexpr const char* kUnknownCard = "未找到卡牌配置数据:{0}";

// Members are initialised in the order of their declaration. Uuid stands before Info, so the
// pointer is read before it is moved away.
RoleBase::RoleBase(CardInfo info) : Uuid(info->uuid()), Info(std::move(info)) {
    if (!SetCfgID(Info->cid())) throw eng::Error(eng::Format(kUnknownCard, Info->cid()));
}

// On an unknown id neither CfgInfo nor CfgID changes, so a card that had a row keeps it.
bool RoleBase::SetCfgID(int32_t id) {
    const auto* row = ConfigService::Instance().CardCfgList.GetOne(id);
    if (!row) return false;
    CfgInfo = row;
    CfgID = id;
    return true;
}

void RoleBase::Init() {
    // An id of 0 means that the row has no such skill, and the slot stays empty. Skills start at
    // level 1 here; the Refresh at the end of Init sets the real levels of the first two.
    const auto give = [this](int type, int id) {
        if (id != 0) Skills[static_cast<size_t>(type)].emplace(id, 1, type);
    };
    give(SkillInfo::kUltimate, CfgInfo->SkillUltilate.empty() ? 0 : CfgInfo->SkillUltilate[0]);
    give(SkillInfo::kPassive, CfgInfo->Passiveness.empty() ? 0 : CfgInfo->Passiveness[0]);
    give(SkillInfo::kNormal, CfgInfo->SkillNormal);
    Refresh();
}

void RoleBase::Refresh() {
    const auto follow = [this](std::optional<SkillInfo>& skill, int chosen, int level) {
        if (!skill) return;
        // Only the player's own card can choose between skills, so the others keep the id that
        // Init took from the row. The normal skill has no level in the record that is read here
        // and isn't followed.
        if (IsPlayer()) skill->UpdateId(chosen);
        skill->UpdateLevel(level);
    };
    follow(Skills[SkillInfo::kUltimate], Info->using_ultimate_skill(), Info->ultimate_skill_level());
    follow(Skills[SkillInfo::kPassive], Info->using_passive_skill(), Info->passive_skill_level());
}

std::string RoleBase::Name() const {
    std::string name = CfgInfo->Name;
    UiExt::DecodeText(name);
    return name;
}

int32_t RoleBase::Level() const {
    return Info->level();
}
bool RoleBase::IsMaxLv() const {
    return Level() >= PlayerRoleInfo::MaxLv;
}
int32_t RoleBase::CurExp() const {
    return Info->exp();
}
int32_t RoleBase::BreakLevel() const {
    return Info->breakthrough();
}
int32_t RoleBase::AwakenLevel() const {
    return Info->awaken();
}
int32_t RoleBase::SkinID() const {
    return Info->skin();
}
bool RoleBase::IsPlayer() const {
    return Info->is_player() == 1;
}

// At the highest level it is what the card has, so that bars are full.
int32_t RoleBase::GetMaxExp() const {
    // NeedExp stands in the row of the level to be reached: a card of level 7 reads row 8.
    const auto* next = CardTables::LevelRow(CfgInfo->LevelID, int64_t{Level()} + 1);
    return next ? next->NeedExp : CurExp();
}

// The per cents of all stars up to the present one are added up and then applied once, not
// compounded. With two stars of 5 and 10 per cent for Hp, a gain of 200 becomes 200 * 115 / 100 =
// 230. The other seven attributes have no per cents and come back unchanged.
RoleAttrList RoleBase::WithStars(const RoleAttrList& gains) const {
    RoleAttrList percent;
    for (int star = 1; star <= AwakenLevel(); ++star) {
        const auto* row = CardTables::AwakenRow(*CfgInfo, star);
        if (!row) continue;
        percent.AddVal(static_cast<int>(RoleAttrType::Hp), row->AddHPPercent);
        percent.AddVal(static_cast<int>(RoleAttrType::Attack), row->AddAttackPercent);
        percent.AddVal(static_cast<int>(RoleAttrType::Defend), row->AddDefinePercent);
    }
    RoleAttrList raised;
    for (int type = 0; type < RoleAttrList::kCount; ++type)
        raised.SetVal(type, static_cast<int>(std::lround(gains.GetVal(type) * (100 + percent.GetVal(type)) / 100.0)));
    return raised;
}

RoleAttrList RoleBase::LevelGains(int64_t from, int64_t to) const {
    const auto* before = CardTables::LevelRow(CfgInfo->LevelID, from);
    const auto* after = CardTables::LevelRow(CfgInfo->LevelID, to);
    if (!before || !after) return {};
    // Both levels are raised and rounded before the subtraction, so the gain matches the
    // difference of the two rounded totals. At 15 per cent, 10 becomes 12 and 20 becomes 23, a
    // gain of 11, while raising the bare difference of 10 would give 12.
    return WithStars(CardTables::AttrsOf(*after)) - WithStars(CardTables::AttrsOf(*before));
}

void RoleBase::TryGetUnlockSkills(std::vector<int>& skills, int skType) const {
    if (skType != SkillInfo::kUltimate && skType != SkillInfo::kPassive) return;
    const auto& skill = Skills[static_cast<size_t>(skType)];
    // This return comes before the clear, so the caller's list keeps what it held. A card that
    // isn't the player's own gets an empty list instead.
    if (!skill || skill->Level <= 0) return;
    skills.clear();
    if (!IsPlayer()) return;
    // Skill levels start at 1 and list places at 0: at level 3 a row offers the skill at place 2,
    // and a row with a shorter list offers none.
    const auto place = static_cast<size_t>(skill->Level - 1);
    for (const auto& row : ConfigService::Instance().CardCfgList) {
        if (row.CardCode != CfgInfo->CardCode) continue;
        const auto& byLevel = skType == SkillInfo::kPassive ? row.Passiveness : row.SkillUltilate;
        const int id = place < byLevel.size() ? byLevel[place] : 0;
        if (id != 0 && std::ranges::find(skills, id) == skills.end()) skills.push_back(id);
        // Compares addresses, not ids. The walk ends at the very row that CfgInfo points to, so
        // rows of the same CardCode further down the table add nothing; the order of the table
        // matters.
        if (&row == CfgInfo) return;
    }
}

int RoleBase::CompareSpeed(const RoleBase& a, const RoleBase& b) {
    const auto rank = [](const RoleBase& card) {
        // Arrays compare from the front, so a later entry decides only when those before it are
        // equal. Two cards of speed 120 at levels 30 and 28 give -1 for the first, whatever their
        // attack. CfgID comes last to keep the order steady between different cards.
        return std::array{card.GetAttrVal(RoleAttrType::Speed), card.Level(), card.GetAttrVal(RoleAttrType::Attack),
                          card.CfgID};
    };
    return rank(a) > rank(b) ? -1 : rank(a) < rank(b) ? 1 : 0;
}

void RoleBase::ChangeAvatar(int32_t skin) {
    // The record is const and may be shared with other holders, so a changed copy takes its place
    // and they keep the old one.
    auto changed = std::make_shared<Velmark::RoleInfo>(*Info);
    changed->set_skin(skin);
    Info = std::move(changed);
}

void RoleBase::ResetData(CardInfo info) {
    // The old record must outlive the swap, as the comparisons below need its level and
    // experience.
    const CardInfo old = std::exchange(Info, std::move(info));
    if (IsPlayer()) {
        // Unlike in the constructor, an unknown id is just logged, and the card goes on with its
        // former row.
        if (!SetCfgID(Info->cid())) Log::Error(kUnknownCard, Info->cid());
        // Copied before the events go out, so that a listener who reads PlayerRoleInfo finds the
        // new level.
        PlayerRoleInfo::Level = Level();
        PlayerRoleInfo::Exp = CurExp();
    }
    if (Level() > old->level()) {
        Log::Info("{0}角色升级:{1}", Uuid, Level());
        if (IsPlayer()) {
            EventManager::Send(E_OnPlayerLevelUp);
            UIPopEventManager::Instance().Add(PopEventType::PLAYER_LEVELUP, Level(), Pow, old->level(),
                                              CfgInfo->LevelID, IsPlayer(), Uuid);
        }
        EventManager::Send(E_OnRoleLevelUp, Uuid);
    }
    if (IsPlayer() && CurExp() != old->exp()) EventManager::Send(EventConstants::Player_ExpChange);
    Refresh();
}

void RoleBase::RefreshAttr(const Velmark::RoleAttrInfo& attrs) {
    // The first attributes have nothing to be compared with and leave m_OldAttrInfo empty. From
    // the second time on, the present ones are kept there before the next line overwrites them.
    if (std::exchange(m_HasAttrs, true)) m_OldAttrInfo = Attrs;
    Attrs = RoleAttrList({attrs.hp(), attrs.speed(), attrs.attack(), attrs.define(), attrs.hit(), attrs.evade(),
                          attrs.crit(), attrs.tenacity(), attrs.statehit(), attrs.stateevade()});
    Pow = attrs.fight_power();
    // Taken and cleared in one step, so a waiting flag is used up by the first attributes that
    // come, whether or not they are still in time.
    const auto untold = std::exchange(m_Untold, {});
    if (untold && eng::Clock::Time() < m_UntoldUntil) NotifyAttrChange(*untold);
}

void RoleBase::AwaitAttrChange() {
    // With the old attributes forgotten, m_OldAttrInfo tells whether new ones have come since the
    // request. A flag left from an earlier request is dropped too.
    m_OldAttrInfo.reset();
    m_Untold.reset();
}

// A banner that is still there gives way to the new one. A growth may change none, and what comes much later has
// another cause.
void RoleBase::NotifyAttrChange(AttrChangeFlag flag) {
    constexpr double kPatience = 5;  // seconds
    if (!m_HasAttrs) return Log::Error("无属性数据");
    // The reply came first: the flag waits, and RefreshAttr calls this method again if the
    // attributes come within the time. If they came first, m_OldAttrInfo is filled already and the
    // banner opens at once.
    if (!m_OldAttrInfo) {
        m_Untold = flag;
        m_UntoldUntil = eng::Clock::Time() + kPatience;
        return;
    }
    const std::vector<RoleAttr> changes = (Attrs - *m_OldAttrInfo).GetNonNegativeList();
    if (changes.empty()) return Log::RedInfo("无属性变化");
    PropertiesGrowUI::OpenUI(flag, changes);
    PowChange();
}

void RoleBase::PowChange() {
    DataAccess::playerInfoModel->ShowPowerChange();
}
