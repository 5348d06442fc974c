// The player's star videos, "works": what they add, what their next star needs, and all requests about them. The
// records are shared with forms and events, and replies change them in place.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "config/star_video_rules.h"
#include "game/cards/role_attr.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

class ItemPropInfo;

using AVWorkPtr = std::shared_ptr<Velmark::AVWorkInfo>;

class StarVideoModel final : public BaseModel {
public:
    using BaseRow = StarVideoRules::BaseRow;
    using Works = std::vector<AVWorkPtr>;

    void InitAddTocHandler() override;
    void Clear() override;

    // In the server's order, new ones last.
    Works GetAVList(const std::function<bool(const Velmark::AVWorkInfo&)>& filter = nullptr) const;
    Works GetAVListByType(int type) const;
    Works GetAVListByStatus(int status) const;
    AVWorkPtr GetWorkByUUID(uint64_t id) const;
    int GetWorkIndex(uint64_t id) const;  // -1 when the player has no such work

    void SetCurrentAVWorkInfo(const AVWorkPtr& info) { currentAVWorkInfo = info; }
    const AVWorkPtr& GetCurrentAVWorkInfo() const { return currentAVWorkInfo; }

    static std::string GetStarVideoType(int index);                                     // the genre's name, from 0
    static int StarEventCompare(const Velmark::AVEvent& x, const Velmark::AVEvent& y);  // those not handled first

    // All 0 for a work that is unknown.
    static RoleAttrList GetWholeWorkAttrList(const Velmark::AVWorkInfo& work);
    RoleAttrList GetWholeWorkAttrList(uint64_t uuid) const;

    // Whether the bag holds what the next star needs.
    bool IsUpgradeItemEnough(const Velmark::AVWorkInfo& info, const BaseRow& baseCfg) const;
    static bool IsMaxDiscussionLevelPossible(const Velmark::AVWorkInfo& info, const BaseRow& baseCfg);
    bool IsReadyForNextStar(const Velmark::AVWorkInfo& info) const;             // both
    std::vector<std::shared_ptr<ItemPropInfo>> GetDonorDebris(int slot) const;  // what may pay for that slot

    void RedTipsStatus() const;
    void StatusChgStoreInfo();  // shows the work and the debris that the player got meanwhile

    void CsAvworksInfo(uint64_t id);
    void CsAvworksActivate(uint64_t uuid);
    void CsAvworksModifyName(uint64_t uuid, const std::string& name);
    void CsAvworksModifyBrief(uint64_t uuid, const std::string& brief);
    void CsAvworksModifyChapInfo(uint64_t uuid, const std::vector<Velmark::AVChapterInfo>& list);
    void CsAvworksAdvertisingScour(uint64_t uuid);
    void CsAvworksAdvertisingKeep(uint64_t uuid, int isKeep);
    void CsAvworksInviteDiscuss(uint64_t uuid, int consumeType, int consumeNum);
    void CsAvworksUpgradeStar(uint64_t uuid, const std::vector<Velmark::ItemBaseInfo>& itemList);

private:
    using Notice = std::shared_ptr<Velmark::NTF_AVWORKS_STATUS_CHG>;

    void NtfAvworksInfoList(const Velmark::NTF_AVWORKS_WORKS_LIST& message);
    void ScAvworksInfo(const Velmark::SC_AVWORKS_INFO& message);
    void NtfAvworksStatusChg(const Notice& message);
    void ScAvworksModifyName(const std::shared_ptr<Velmark::SC_AVWORKS_MODIFY_NAME>& message);
    void ScAvworksModifyBrief(const Velmark::SC_AVWORKS_MODIFY_BRIEF& message);
    void ScAvworksAdvertisingScour(const Velmark::SC_AVWORKS_ADVERTISING_SCOUR& message);
    void ScAvworksAdvertisingKeep(const Velmark::SC_AVWORKS_ADVERTISING_KEEP& message);
    void ScAvworksModifyChapInfo(const Velmark::SC_AVWORKS_MODIFY_CHAP_INFO& message);
    void ScAvworksActivate(const Velmark::SC_AVWORKS_ACTIVATE& message);
    void ScAvworksInviteDiscuss(const Velmark::SC_AVWORKS_INVITE_DISCUSS& message);
    void ScAvworksUpgradeStar(const Velmark::SC_AVWORKS_UPGRADE_STAR& message);

    void RedTipsEventActivatedJudge() const;
    void RedTipsEventUpgradeJudge() const;
    void RedTipsEventCompleteAdvertisingJudge() const;

    Works aVWorkInfoList;
    AVWorkPtr currentAVWorkInfo;
    // The latest of each kind that was not shown yet.
    Notice avworksStatusChgStoreInfo;
    Notice avworksStatusChgStoreDebrisInfo;
};

struct StarVideoEventCompare {
    int Compare(const Velmark::AVEvent& x, const Velmark::AVEvent& y) const {
        return StarVideoModel::StarEventCompare(x, y);
    }
};

// Who plays in a work.
struct StarVideoActorModel {
    std::string actorName;
    int actorType = 0;
    int actorSex = 0;
};
