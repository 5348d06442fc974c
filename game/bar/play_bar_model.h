// The midnight bar: the cat is fed and calls a guest, who is served a drink, leaves a tip and maybe a collectible, and
// writes letters later. The server decides all of that.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "net/base_model.h"
#include "proto/messages_fwd.h"

namespace Velmark::Core::Model {
struct PlayBarEventCfg;
struct PlayBarTreasureCfg;
}  // namespace Velmark::Core::Model

// The kinds of collectibles.
struct TreasureData {
    static constexpr const char* TreasureFood = "食物";
    static constexpr const char* TreasureDailyUse = "物品";
    static constexpr const char* TreasureSouvenir = "纪念品";
    static constexpr const char* TreasureOther = "其他";
};

class PlayBarModel final : public BaseModel {
public:
    using Guest = Velmark::Core::Model::PlayBarEventCfg;
    using Treasure = Velmark::Core::Model::PlayBarTreasureCfg;
    using Treasures = std::vector<const Treasure*>;

    static constexpr const char* E_IsPlayBarDuring = "E_IsPlayBarDuring";  // it has opened or closed
    static constexpr const char* E_FeedRefused = "E_PlayBarFeedRefused";
    static constexpr const char* E_DrinkJudged = "E_PlayBarDrinkJudged";  // PassWineResult has come
    static constexpr int kFeedItems[] = {7, 8};                           // by fishType

    static bool IsPlayerTooYoung();  // for the level at which its door in the city unlocks

    std::shared_ptr<const Velmark::PlayBarInfo> BarInfo;
    std::shared_ptr<const Velmark::SC_PLAYBAR_PASSWINE> PassWineResult;  // of the last drink, if it was accepted
    int32_t BarLetterId = 0;                                             // the last one that came
    int32_t CurEventId = 1;                                              // whom the last feeding called
    const Guest* eventCfg = nullptr;                                     // what GetCurPlotId found
    Treasures AllTreasureList;
    std::map<std::string, Treasures> AllTreasureDic;

    bool IsDuring() const { return m_IsDuring; }  // it is open
    void RefreshRedpoint();

    // The guest whom the server knows to be waiting, or else the one called last. 0 is no story or step.
    const Guest* GetCurEventCfg() const;
    bool HasGuest() const;  // one is waiting or on the way
    int32_t GetCurPlotId();
    int32_t GetCurChooseWineStepID() const;
    int32_t GetCurGotoStepID() const;  // where skipping leads

    bool IsOpenTreasure(int32_t treasureId) const;  // the player owns it
    bool IsHasLetter(int32_t letterId) const;
    void SetAllTreasureList();
    void SetAllTreasureDic();
    void AddTreasure(const std::string& key, const Treasure* row) { AllTreasureDic[key].push_back(row); }
    const Treasures* GetTreasuresByType(const std::string& type) const;
    static int32_t GetItemCount(int32_t itemId);

    void CS_PLAYBAR_SOLICIT_CUSTOMERS(int32_t fishType);
    void CS_PLAYBAR_PASSWINE(int32_t wineId);
    void CS_PLAYBAR_CANCELREDMARK(int32_t treasureId);

    void InitAddTocHandler() override;
    void Clear() override;

private:
    void NTF_MIDNIGHT_INFO(const Velmark::NTF_MIDNIGHT_INFO& message);
    void NTF_PLAYBAR_LETTER(const Velmark::NTF_PLAYBAR_LETTER& message);
    void SC_PLAYBAR_SOLICIT_CUSTOMERS(const Velmark::SC_PLAYBAR_SOLICIT_CUSTOMERS& message);
    void SC_PLAYBAR_PASSWINE(const std::shared_ptr<Velmark::SC_PLAYBAR_PASSWINE>& message);
    void SC_PLAYBAR_CANCELREDMARK(const Velmark::SC_PLAYBAR_CANCELREDMARK&) {}  // the dot goes with the next push

    void UpdatePlayBarState();
    void SetIsDuring(bool isDuring);
    void RefreshFeedRedtip();
    void RefreshTreasureRedtip();

    bool m_IsDuring = false;
    bool m_IsGuestMissing = false;        // he was called, but BarInfo doesn't know him yet
    std::set<int32_t> m_DottedTreasures;  // whose dot may be lit
};
