// The rankings. The client asks for one at a time and keeps the last answer.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "net/base_model.h"
#include "proto/messages_fwd.h"

class RankModel final : public BaseModel {
public:
    enum class RankDataType : int32_t {
        NORMAL = 0,
        SHI_LI = 1,
        DENG_JI = 2,
        KA_WEI = 3,
        YI_REN_RENQI = 4,
        ZUORI_RENQI = 5,
        FANS = 6,
        LIAN_MENG = 100,  // of guilds; all others are of players
    };

    // A player or a guild; what only the other has is empty.
    struct RankItemInfo {
        RankDataType type = RankDataType::NORMAL;
        int32_t rank = 0;
        uint64_t id = 0;
        std::string name{};
        std::string guild_name{};
        int32_t faction = 0;
        int32_t sex = 0;
        int32_t fight_power = 0;
        int32_t level = 0;
        int32_t kawei = 0;  // GradeCfg
        int32_t fansNum = 0;
        int32_t popularity = 0;
        int32_t yesterday_popularity = 0;
        int32_t guild_number = 0;  // of members
        std::string guild_leader_name{};
        int32_t impact = 0;
    };

    void InitAddTocHandler() override;
    void InitData() override { rankListInfo.emplace(); }
    void Clear() override;

    void CsRankList(int RankType, int start, int end);  // places from 1, both included
    void CsRankSelf(int RankType);

    // None while nobody plays; no own row either for a player without a guild in the ranking of guilds.
    const std::vector<RankItemInfo>* GetInfos() const { return rankListInfo ? &*rankListInfo : nullptr; }
    const RankItemInfo* SelfItemInfo() const { return m_Self ? &*m_Self : nullptr; }

private:
    void ScRankList(const Velmark::SC_RANK_LIST& message);
    void ScRankSelf(const Velmark::SC_RANK_SELF& message);

    std::optional<std::vector<RankItemInfo>> rankListInfo;
    std::optional<RankItemInfo> m_Self;
};

using RankDataType = RankModel::RankDataType;
using RankItemInfo = RankModel::RankItemInfo;
