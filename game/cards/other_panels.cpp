/*
 * Fills the cards, videos and partners tabs of another player's page. Enable shows a panel and,
 * for cards and videos, sends a query while no answer is held; Init takes the answer and draws it;
 * Reset forgets it for the next player. Card records are joined with positions, attributes and
 * equipment into OtherCard values, while works are filtered, ranked and cut to a short list. Each
 * tab also writes its own collection line through ShowCollection.
 */
#include "game/cards/other_panels.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/account/player_info_model.h"
#include "game/cards/formation_data.h"
#include "game/cards/role_base.h"
#include "game/items/bag_items.h"
#include "game/star_video/star_video_creat_ui_item.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(OtherPanel, eng::Component)
ENG_CLASS(OtherCardsPanel, OtherPanel)
ENG_CLASS(OtherVideosPanel, OtherPanel)
ENG_CLASS(OtherPartnersPanel, OtherPanel)
ENG_CLASS(OtherPartnerItem, eng::Component)

namespace CUI::View {

constexpr size_t kMostShownWorks = 8;

// Rounds to a whole percent, halves upwards: 1 of 8 is 12.5 and gives "13%". An empty table gives
// "0%" instead of dividing by zero.
static std::string CollectedShare(int count, size_t total) {
    return Format("{0}%", total == 0 ? 0 : std::llround(100.0 * count / static_cast<double>(total)));
}

// The loading tips raised here are taken down by OtherFormationUI when a reply arrives.
static void AskAbout(uint64_t playerId, QueryType what) {
    DataAccess::playerInfoModel->CsQueryPlayer(playerId, static_cast<int>(what));
    MsgCenter::ShowLoadingTips();
}

void OtherPanel::ShowCollection(const char* icon, const char* label, const std::string& amount) {
    SpriteTool::SetSprite(kOthersAtlas, icon, m_CollectionIcon.Get());
    m_CollectionLabel->SetText(label);
    m_CollectionAmount->SetText(amount);
}

void OtherCardsPanel::Reset() {
    m_HasAnswer = false;
    m_CollectionNum = 0;
}

void OtherCardsPanel::Enable(uint64_t playerId) {
    if (!m_HasAnswer) {
        AskAbout(playerId, QueryType::QueryPlayerRole);
        // Hides the places drawn for the previous player until Init has new ones.
        m_ContentPanel->SetActive(false);
    }
    RefreshCollection();
    node->SetActive(true);
}

void OtherCardsPanel::Init(const Velmark::PlayerRoleCache& cache, const std::string& playerName) {
    // Set even if the formation turns out to be missing, so the panel does not ask again for this
    // player.
    m_HasAnswer = true;
    m_CollectionNum = cache.role_count();
    RefreshCollection();
    m_ContentPanel->SetActive(cache.has_embattle());
    if (!cache.has_embattle()) return MsgCenter::ShowToast("数据错误");
    Log::Info("阵型:{0}", cache.embattle().ShortDebugString());
    ShowPlaces(cache, playerName);
}

void OtherCardsPanel::RefreshCollection() {
    // Rows with IsPlayer set are left out of the total. Until an answer is there the amount stays
    // blank, so that it does not read as 0%.
    const size_t total =
        ConfigService::Instance().CardCfgList.FindAll([](const auto& row) { return row.IsPlayer == 0; }).size();
    Log::Info("角色收集:{0}/{1}", m_CollectionNum, total);
    ShowCollection("comp_cktrxx_jssj", "角色收集", m_HasAnswer ? CollectedShare(m_CollectionNum, total) : "");
}

// Without a role when the record is missing or names an unknown card.
static OtherCard OtherCardOf(const Velmark::PlayerRoleCache& cache, const Velmark::RolePosInfo& position, int record) {
    OtherCard card;
    // The bounds check must come first, since roles(record) is only valid within the list.
    if (record >= cache.roles_size() || !ConfigService::Instance().CardCfgList.GetOne(cache.roles(record).cid()))
        return card;
    // The role and position are copied out of the cache, so the card stays usable after the reply
    // is gone.
    card.role = std::make_shared<RoleBase>(std::make_shared<Velmark::RoleInfo>(cache.roles(record)));
    card.position = std::make_shared<Velmark::RolePosInfo>(position);
    // The attributes run parallel to the records. If their list is shorter, the power stays 0.
    if (record < cache.role_attrs_size()) card.power = cache.role_attrs(record).fight_power();
    for (const Velmark::EquipInfo& equip : cache.equips()) {
        // Pieces belong to a card by its position number, and those without a config row are
        // dropped.
        if (equip.role_pos() == position.pos() && ConfigService::Instance().EquipsCfgList.GetOne(equip.base().cid()))
            card.equips.push_back(std::make_shared<ItemEquipInfo>(equip));
    }
    return card;
}

// The records of cards go, in their order, to the positions that hold one and have a place.
void OtherCardsPanel::ShowPlaces(const Velmark::PlayerRoleCache& cache, const std::string& playerName) {
    // Everything is hidden first, so a place that no position maps to stays blank instead of
    // keeping an old card.
    for (size_t place = 0; place < m_ItemArr.Size(); ++place) {
        m_ItemArr[place]->node->SetActive(false);
        m_SlotArr[place]->SetActive(false);
    }
    int record = 0;
    for (int index = 0; index < cache.role_pos_size(); ++index) {
        const auto place = static_cast<size_t>(FormationData::GetFormPosByRolePos(index + 1, cache.embattle()));
        // Places count from 1, and 0 means that the position has none in this formation. Skipping
        // it here also leaves the record counter alone.
        if (place == 0) continue;
        const Velmark::RolePosInfo& position = cache.role_pos(index);
        // The counter moves only for occupied positions: if the first and third are occupied and
        // the second is empty, they take records 0 and 1. A record with an unknown card is used up
        // too, so later cards do not shift, and its place shows the empty slot.
        OtherCard card = position.role_uuid() ? OtherCardOf(cache, position, record++) : OtherCard();
        card.playerName = playerName;
        m_ItemArr[place - 1]->node->SetActive(card.role != nullptr);
        m_SlotArr[place - 1]->SetActive(!card.role);
        if (card.role) m_ItemArr[place - 1]->SetData(card);
    }
}

void OtherVideosPanel::Reset() {
    m_HasAnswer = false;
    m_CollectionNum = 0;
    m_ShownWorks.clear();
    m_VideosListPool->Clear();
    m_EmptyHint->SetActive(false);
}

void OtherVideosPanel::Enable(uint64_t playerId) {
    if (!m_HasAnswer) AskAbout(playerId, QueryType::QueryPlayerAvworks);
    RefreshCollection();
    node->SetActive(true);
}

void OtherVideosPanel::Init(const Velmark::PlayerAVWorksCache& cache) {
    m_HasAnswer = true;
    m_ShownWorks.clear();
    for (const Velmark::AVWorkInfo& work : cache.works()) {
        if (work.status() == AVWorksStatus::Activated)
            m_ShownWorks.push_back(std::make_shared<Velmark::AVWorkInfo>(work));
    }
    // Counted before the list is cut: with 20 activated works the share is based on 20, though 8
    // are shown.
    m_CollectionNum = static_cast<int>(m_ShownWorks.size());
    RefreshCollection();
    // Highest quality first, then most stars, then the lowest id. The id is negated for that:
    // between 5 and 9, -5 is greater, so 5 leads. A work without a config row ranks as quality 0.
    std::ranges::stable_sort(m_ShownWorks, std::greater(), [](const auto& work) {
        const auto* row = ConfigService::Instance().AVWorksBaseCfgList.GetOne(work->cid());
        return std::tuple(row ? row->Quality : 0, work->star_level(), -int64_t{work->cid()});
    });
    m_ShownWorks.resize(std::min(m_ShownWorks.size(), kMostShownWorks));
    // The callback reads m_ShownWorks by index, so the list must have its final order and length
    // before the pool is built.
    m_VideosListPool->Create(static_cast<int>(m_ShownWorks.size()), [this](int index) {
        m_VideosListPool->GetItemComponent<StarVideoCreatUIItem>(index)->InitDataOfOthers(
            m_ShownWorks[static_cast<size_t>(index)]);
    });
    m_EmptyHint->SetActive(m_ShownWorks.empty());
}

void OtherVideosPanel::RefreshCollection() {
    const auto& works = ConfigService::Instance().AVWorksBaseCfgList;
    const auto total = static_cast<size_t>(std::distance(works.begin(), works.end()));
    ShowCollection("comp_cktrxx_zpsj", "作品收集", m_HasAnswer ? CollectedShare(m_CollectionNum, total) : "");
}

// No query is sent: both bond lists stay hidden and the line shows bondageNum, which starts at 0.
void OtherPartnersPanel::Enable() {
    m_PlayerAndRoles->SetActive(false);
    m_RolesAndRoles->SetActive(false);
    ShowCollection("comp_cktrxx_zjbz", "总羁绊", std::to_string(bondageNum));
    node->SetActive(true);
}

}  // namespace CUI::View
