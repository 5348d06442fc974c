// Recruiting: what the server says of the two pools, and the draws from them.
#pragma once

#include <map>
#include <memory>

#include "core/timer_heap.h"
#include "net/base_model.h"
#include "proto/messages_fwd.h"

class RecruitCardsModel final : public BaseModel {
public:
    static constexpr int kSimple = 1;   // gives debris
    static constexpr int kSpecial = 2;  // gives cards, and has a daily limit and a box

    std::map<int, std::shared_ptr<const Velmark::RecruitInfo>> RecruitInfoDic;  // by the pool's type
    const Velmark::RecruitInfo* InfoOf(int type) const;                         // none until the server has told it

    void CS_ROLE_RECRUIT(int type, int isFee, int isMulti);
    void CS_RECRUIT_TREASURE(int type);

    bool HasFreeDraw(int type) const;  // its time has come, and the day has one left
    bool IsAtDailyLimit(int type) const;
    bool IsRecruitCard() const;  // its form is shown, and presents new cards itself

    void RefreshRedpoint();
    void RefreshRecruitRedtip();

    void InitAddTocHandler() override;
    void InitData() override;
    void Clear() override;

private:
    void NTF_ROLE_RECRUIT_INFO(const Velmark::NTF_ROLE_RECRUIT_INFO& message);
    void SC_ROLE_RECRUIT(const std::shared_ptr<Velmark::SC_ROLE_RECRUIT>& message);
    void SC_RECRUIT_TREASURE(const std::shared_ptr<Velmark::SC_RECRUIT_TREASURE>& message);

    Timer m_PerHourTimer;
};
