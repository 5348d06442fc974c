// The requests of the grade arena and their answers.
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "game/grade/grade_model.h"
#include "game/grade/grade_sign_result_mail_pop.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

// Each pointer is to an entry inside the reply but shares ownership of the reply as a whole, so no
// entry is copied, and one that is still held keeps all of them alive. A reply without entries
// gives an empty list.
template <class Reply>
static std::vector<ArenaEntry> EntriesOf(const std::shared_ptr<Reply>& reply) {
    std::vector<ArenaEntry> entries;
    for (const auto& entry : reply->arena_info())
        entries.emplace_back(reply, &entry);
    return entries;
}

// Handlers whose message is kept in the model take it as a shared pointer; the others get a
// reference. A new message needs its line here as well as its handler.
void GradeModel::InitAddTocHandler() {
    AddTocHandler<&GradeModel::SC_GRADE_REGISTER_INFO>();
    AddTocHandler<&GradeModel::NTF_PLAYER_GRADE>();
    AddTocHandler<&GradeModel::SC_GRADE_CHALLENGE>();
    AddTocHandler<&GradeModel::SC_GRADE_REGISTER>();
    AddTocHandler<&GradeModel::SC_GRADE_CANCEL_REGISTER>();
    AddTocHandler<&GradeModel::SC_GRADE_CHALLENGE_RESULT>();
    AddTocHandler<&GradeModel::SC_GRADE_INFO>();
    AddTocHandler<&GradeModel::SC_GRADE_ARENA>();
    AddTocHandler<&GradeModel::SC_GRADE_ALL_ARENA>();
    AddTocHandler<&GradeModel::SC_GRADE_ARENA_BUYTIMES>();
    AddTocHandler<&GradeModel::SC_GRADE_ARENA_REWARD>();
    AddTocHandler<&GradeModel::SC_GRADE_CHALLENGE_ARENA>();
    AddTocHandler<&GradeModel::SC_GRADE_ARENA_JJACHIEVE>();
}

void GradeModel::CS_GRADE_INFO() {
    SendTos(Velmark::CS_GRADE_INFO());
}

void GradeModel::CS_GRADE_REGISTER_INFO() {
    Velmark::CS_GRADE_REGISTER_INFO message;
    // The grade sent is the one the player holds, not the one the contest leads to, and 1 while it
    // is unknown.
    message.set_grade(CurrentGrade());
    SendTos(message);
}

void GradeModel::CS_GRADE_CHALLENGE() {
    Velmark::CS_GRADE_CHALLENGE message;
    message.set_grade(CurrentGrade());
    SendTos(message);
}

void GradeModel::CS_GRADE_REGISTER() {
    Velmark::CS_GRADE_REGISTER message;
    message.set_grade(CurrentGrade());
    SendTos(message);
}

void GradeModel::CS_GRADE_CANCEL_REGISTER() {
    Velmark::CS_GRADE_CANCEL_REGISTER message;
    message.set_grade(CurrentGrade());
    SendTos(message);
}

void GradeModel::CS_GRADE_CHALLENGE_RESULT() {
    SendTos(Velmark::CS_GRADE_CHALLENGE_RESULT());
}

void GradeModel::CS_GRADE_ARENA(int rankBegin, int rankEnd) {
    Velmark::CS_GRADE_ARENA message;
    message.set_rank_begin(rankBegin);
    message.set_rank_end(rankEnd);
    SendTos(message);
}

void GradeModel::CS_GRADE_ALL_ARENA(int grade) {
    Velmark::CS_GRADE_ALL_ARENA message;
    message.set_grade(grade);
    SendTos(message);
}

void GradeModel::CS_GRADE_CHALLENGE_ARENA(int rank) {
    Velmark::CS_GRADE_CHALLENGE_ARENA message;
    message.set_rank(rank);
    SendTos(message);
}

void GradeModel::CS_GRADE_ARENA_REWARD() {
    SendTos(Velmark::CS_GRADE_ARENA_REWARD());
}

void GradeModel::CS_GRADE_ARENA_BUYTIMES(int buyTimes) {
    Velmark::CS_GRADE_ARENA_BUYTIMES message;
    message.set_buy_times(buyTimes);
    SendTos(message);
}

void GradeModel::CS_GRADE_ARENA_JJACHIEVE(int grade) {
    Velmark::CS_GRADE_ARENA_JJACHIEVE message;
    message.set_grade(grade);
    SendTos(message);
}

void GradeModel::SC_GRADE_REGISTER_INFO(const std::shared_ptr<Velmark::SC_GRADE_REGISTER_INFO>& message) {
    // Stored before the event, so that listeners find the new state in the model.
    GradeRegisterInfo = message;
    EventManager::Send(EventConstants::GradeRegisterInfoUpdate);
    RefreshRedpoint();
}

void GradeModel::NTF_PLAYER_GRADE(const Velmark::NTF_PLAYER_GRADE& message) {
    PlayerRoleInfo::PlayerGrade = mCurrentGrade = message.grade();
    GradeRegisterInfo = nullptr;  // it was about another contest
    ReplyRedpoint();
    // GradeRegisterInfo has just been emptied, so listeners must cope with null. If the next grade
    // has a contest, ReplyRedpoint has asked afresh, and the answer sends this event again.
    EventManager::Send(EventConstants::GradeRegisterInfoUpdate);
}

void GradeModel::SC_GRADE_CHALLENGE(const Velmark::SC_GRADE_CHALLENGE& message) {
    if (message.has_stage_result()) DataAccess::fightModel->GradeStageFight(message);  // a refusal has none
    ReplyRedpoint();
}

void GradeModel::SC_GRADE_REGISTER(const Velmark::SC_GRADE_REGISTER& message) {
    MsgCenter::ShowToast(message.result() ? "报名失败" : "报名成功");
    // Asked after a refusal too, so that the model holds the server's view of the contest either
    // way.
    CS_GRADE_REGISTER_INFO();
}

void GradeModel::SC_GRADE_CANCEL_REGISTER(const Velmark::SC_GRADE_CANCEL_REGISTER& message) {
    if (message.result()) return;
    MsgCenter::ShowToast("取消报名成功");
    CS_GRADE_REGISTER_INFO();
}

void GradeModel::SC_GRADE_CHALLENGE_RESULT(const std::shared_ptr<Velmark::SC_GRADE_CHALLENGE_RESULT>& message) {
    if (message->result()) return;
    // Kept before the form opens, as GetMatchInfoList, GetPromotionInfoList and IsPromote read it
    // from here. On a nonzero result the earlier one stays.
    ResultMailInfo = message;
    if (auto* pop = UIManager::Instance().OpenUI<CUI::View::GradeSignResultMailPop>()) pop->GradeMailResultUpdate();
}

void GradeModel::SC_GRADE_INFO(const std::shared_ptr<Velmark::SC_GRADE_INFO>& message) {
    GradeInfo = message;
    EventManager::Send(EventConstants::GradeArenaSelfInfoUpdate);
    // The dots for the daily reward, the fights left and the unclaimed grades all depend on
    // GradeInfo.
    RefreshRedpoint();
}

void GradeModel::SC_GRADE_ARENA(const std::shared_ptr<Velmark::SC_GRADE_ARENA>& message) {
    constexpr size_t kMostNeighbours = 4;  // only its length tells which request this answers
    GradeArenaInfoList = EntriesOf(message);
    // Five entries or more are announced as the wide list. Four or fewer pass for the neighbours
    // even if a range was asked for, which is why GradeFightListPop listens to both events.
    if (GradeArenaInfoList.size() > kMostNeighbours)
        return EventManager::Send(EventConstants::GradeArenaFightInfoUpdate);
    EventManager::Send(EventConstants::GradeArenaInfoUpdate);
    EventManager::Send(EventConstants::GradeArenaMyInfoUpdate);
}

void GradeModel::SC_GRADE_ALL_ARENA(const std::shared_ptr<Velmark::SC_GRADE_ALL_ARENA>& message) {
    GradeArenaInfoListAll = EntriesOf(message);
    EventManager::Send(EventConstants::GradeArenaAllInfoUpdate);
}

void GradeModel::SC_GRADE_ARENA_BUYTIMES(const Velmark::SC_GRADE_ARENA_BUYTIMES& message) {
    if (message.result() == 0) {
        MsgCenter::ShowToast("购买成功");
        CS_GRADE_INFO();
        // GradeInfo is still the old one here, until the request above is answered; the reply's
        // buy_times travels with the event.
        EventManager::Send(EventConstants::GradeChallengeBuyTimesUpdate, message.buy_times());
    }
    RefreshRedpoint();
}

void GradeModel::SC_GRADE_ARENA_REWARD(const Velmark::SC_GRADE_ARENA_REWARD& message) {
    if (message.result()) return MsgCenter::ShowToast("无法领取");
    MsgCenter::ShowToast("领取成功");
    // The new GradeInfo brings is_daily_reward with it, and its handler redraws the red dot.
    CS_GRADE_INFO();
}

void GradeModel::SC_GRADE_CHALLENGE_ARENA(const Velmark::SC_GRADE_CHALLENGE_ARENA& message) {
    if (!message.has_stage_result()) {
        CurFightArenaRoleInfo = nullptr;  // or the next battle of any kind would show this opponent
        // A refusal ends here without GradeChallengeUpdate. With result 0 the code goes on, so
        // GradeArenaFight can also get a message that has no stage result.
        if (message.result()) return CS_GRADE_INFO();
    }
    DataAccess::fightModel->GradeArenaFight(message);
    CS_GRADE_INFO();
    // The rank has to travel with the event, as GradeFightUI would otherwise show the one that
    // GradeInfo still holds.
    EventManager::Send(EventConstants::GradeChallengeUpdate, message.new_rank());
}

void GradeModel::SC_GRADE_ARENA_JJACHIEVE(const Velmark::SC_GRADE_ARENA_JJACHIEVE& message) {
    if (message.result()) return;
    MsgCenter::ShowToast("领取成功");
    // IsHasGetAchieveReward reads the claimed grades from GradeInfo, so a claim shows there only
    // after this is answered.
    CS_GRADE_INFO();
}
