// The requests, and what the server answers or tells by itself.
#include <algorithm>

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/fans/fans_manager_model.h"
#include "game/fans/fans_public_benefit_reward_pop.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

// Gives each record a heap copy of its own, in the order of the field; an empty field gives an
// empty list. A later change to a copy, such as the new daily_contribution in
// ScFansDoPublicBenefit, doesn't reach the message it came from.
template <class Record>
static std::vector<std::shared_ptr<Record>> CopiesOf(const google::protobuf::RepeatedPtrField<Record>& records) {
    std::vector<std::shared_ptr<Record>> copies;
    for (const Record& record : records)
        copies.push_back(std::make_shared<Record>(record));
    return copies;
}

void FansManagerModel::CsFansInfo() {
    SendTos(CS_FANS_INFO());
}

// Replaces the whole profile object, so a pointer taken from an earlier answer goes on showing the
// old values. Notes and club tasks are copied out into lists of their own: from then on the lists
// are what the other handlers update, not the repeated fields inside playerFansInfo. No event goes
// out from here.
void FansManagerModel::ScFansInfo(const SC_FANS_INFO& message) {
    playerFansInfo = std::make_shared<PlayerFansInfo>(message.fans_info());
    fansNoteList = CopiesOf(playerFansInfo->fans_notes());
    ClubActivityList = CopiesOf(playerFansInfo->club_activity().club_activitys());
    HaveZeroblackReward = playerFansInfo->have_zeroblack_reward();
    RedTipData();
}

void FansManagerModel::NtfFansChange(const NTF_FANS_CHANGE& message) {
    // Without a profile only the totals are skipped; the note is still listed and announced.
    if (playerFansInfo) {
        playerFansInfo->set_fans(message.cur_fans());
        playerFansInfo->set_black_ratio(message.cur_black_ratio());
    }
    const auto note = std::make_shared<FansNote>(message.note());
    Log::RedInfo("NTF通知增加{0}粉丝，减少{1}粉丝，增加黑粉比例{2}%，减少黑粉比例{3}%，时间戳是{4}", note->add_fans(),
                 note->sub_fans(), note->add_black_ratio(), note->sub_black_ratio(), note->notification_time());
    fansNoteList.push_back(note);
    // The note is in fansNoteList before the event, but joins NotMainUINoteList after it. A
    // listener that looks during the event finds it in the first list only. Both lists hold the
    // same note object, not two copies.
    EventManager::Send(EventConstants::FansManager_FansChange);
    NotMainUINoteList.push_back(note);
    CheckShowFansAddDelPop(message.cur_fans());
}

void FansManagerModel::CsFansSignContract(int birthday, int height, int weight, int province_code, int city_code,
                                          int fans_color, const std::string& fans_call, const std::string& signature,
                                          const std::vector<int>& flags) {
    CS_FANS_SIGN_CONTRACT message;
    message.set_birthday(birthday);
    message.set_height(height);
    message.set_weight(weight);
    message.set_province_code(province_code);
    message.set_city_code(city_code);
    message.set_fans_color(fans_color);
    message.set_fans_call(fans_call);
    message.set_signature(signature);
    message.mutable_flags()->Add(flags.begin(), flags.end());
    SendTos(message);
}

// The signed profile comes in a message of its own.
void FansManagerModel::ScFansSignContract(const SC_FANS_SIGN_CONTRACT& message) {
    // Zero means success in the replies that carry a result; on anything else the handlers here
    // change nothing and send no event.
    if (message.result() == 0) EventManager::Send(EventConstants::FansManager_FansSignContract);
}

void FansManagerModel::CsFansEditInfo(int height, int weight, int province_code, int city_code,
                                      const std::string& signature, const std::vector<int>& flags) {
    CS_FANS_EDIT_INFO message;
    message.set_height(height);
    message.set_weight(weight);
    message.set_province_code(province_code);
    message.set_city_code(city_code);
    message.set_signature(signature);
    message.mutable_flags()->Add(flags.begin(), flags.end());
    SendTos(message);
}

// Takes the values from the reply, not from what was typed, so the profile holds what the server
// sent back. The flags are replaced as a whole rather than added to the old ones. Listeners are
// told after the profile has changed, and also when there is no profile to change.
void FansManagerModel::ScFansEditInfo(const SC_FANS_EDIT_INFO& message) {
    if (message.result() != 0) return;
    if (playerFansInfo) {
        playerFansInfo->set_signature(message.signature());
        playerFansInfo->set_height(message.height());
        playerFansInfo->set_weight(message.weight());
        playerFansInfo->set_province_code(message.province_code());
        playerFansInfo->set_city_code(message.city_code());
        *playerFansInfo->mutable_flags() = message.flags();
    }
    EventManager::Send(EventConstants::FansManager_FansEditor);
}

void FansManagerModel::CsFansClubZeroblackReward() {
    SendTos(CS_FANS_CLUB_ZEROBLACK_REWARD());
}

void FansManagerModel::ScFansClubZeroblackReward(const SC_FANS_CLUB_ZEROBLACK_REWARD& message) {
    // A claimed reward clears the flag at once, without waiting for a notice from the server.
    if (message.result() == 0) SetZeroblackReward(0);
}

void FansManagerModel::NtfFansClubZeroblackReward(const NTF_FANS_ZEROBLACK_REWARD& message) {
    SetZeroblackReward(message.is_zeroblack_reward());
}

// Both the claim reply and the server's notice come through here, so that the stored value, the
// event and the red dot change together. The dot is lit for exactly 1: a 2 would be stored and
// announced, but leave it dark.
void FansManagerModel::SetZeroblackReward(int waiting) {
    HaveZeroblackReward = waiting;
    EventManager::Send(EventConstants::FansManager_HaveZeroblackRewardChange);
    RedTipManager::Instance().Notice(TipType::FansManagerCatRedPoint, waiting == 1);
}

void FansManagerModel::CsFansPublicBenefit() {
    SendTos(CS_FANS_PUBLIC_BENEFIT());
}

void FansManagerModel::NtfFansPublicBenefit(const NTF_FANS_PUBLIC_BENEFIT& message) {
    PublicBenefitList = CopiesOf(message.public_benefits());
    // Listeners get a container of their own, so the next notice, which reassigns
    // PublicBenefitList, doesn't alter what they were handed.
    EventManager::Send(EventConstants::FansManager_FansPublicBenefit, std::make_shared<Benefits>(PublicBenefitList));
}

void FansManagerModel::CsFansDoPublicBenefit(int id) {
    CS_FANS_DO_PUBLIC_BENEFIT message;
    message.set_benefit_id(id);
    SendTos(message);
}

// Updates the contribution in the list, tells listeners, and opens the reward popup last, only for
// a benefit whose row has a DropID. An id that isn't in the list is no error. The event goes out
// before the row is looked up, so listeners hear of the change even when the row is missing.
void FansManagerModel::ScFansDoPublicBenefit(Kept<SC_FANS_DO_PUBLIC_BENEFIT> message) {
    if (message->result() != 0) return;
    const int id = message->benefit_id();
    // The projection is called through each shared pointer, so the search compares benefit_id and
    // not the pointers.
    const auto listed = std::ranges::find(PublicBenefitList, id, &FansPublicBenefit::benefit_id);
    if (listed != PublicBenefitList.end()) (*listed)->set_daily_contribution(message->daily_contribution());
    EventManager::Send(EventConstants::FansManager_FansPublicBenefitChange, message);
    const auto* row = ConfigService::Instance().FansPublicBenefitCfgList.GetOne(id);
    if (!row) return Log::Error("FansPublicBenefitCfg has no row {0}", id);
    if (row->DropID == 0) return;
    if (auto* pop = UIManager::Instance().OpenUI<FansPublicBenefitRewardPop>()) pop->SetData(id);
}

void FansManagerModel::CsFansClubActivities() {
    SendTos(CS_FANS_CLUB_ACTIVITIES());
}

// Until the profile has arrived the notice is dropped whole: no round, no lists, no event.
// FansManagerOperationUI::AskServer relies on this rule when it refuses to ask without a profile.
void FansManagerModel::NtfFansClubActivities(const NTF_FANS_CLUB_ACTIVITIES& message) {
    if (!playerFansInfo) return;
    const auto club = std::make_shared<FansClubActivityInfo>(message.club_activity_info());
    clubRound = club->club_round();
    playerFansInfo->mutable_club_activity()->set_invite_fc_num(club->invite_fc_num());
    FansClassInfoList = CopiesOf(club->fans_classes());
    ClubActivityList = CopiesOf(club->club_activitys());
    // Listeners share this one object, while the model's lists are separate copies; a listener
    // that wants to edit the club should copy it first, as FansManagerOperationUI does.
    EventManager::Send(EventConstants::FansManager_FansClubActivities, club);
    RedTipData();
    SecondsTickHandler();  // the dot of a task that was claimed doesn't wait for the next tick
}

void FansManagerModel::CsFansInviteFansClass(int imagetext, int antiblack, int resource, int data) {
    CS_FANS_INVITE_FANS_CLASS message;
    message.set_add_imagetext_num(imagetext);
    message.set_add_antiblack_num(antiblack);
    message.set_add_resource_num(resource);
    message.set_add_data_num(data);
    SendTos(message);
}

// Unlike the club notice, this works without a profile: the groups are replaced in any case and
// only the count of applicants needs one.
void FansManagerModel::ScFansInviteFansClass(Kept<SC_FANS_INVITE_FANS_CLASS> message) {
    if (message->result() != 0) return;
    FansClassInfoList = CopiesOf(message->fans_classes());
    if (playerFansInfo) playerFansInfo->mutable_club_activity()->set_invite_fc_num(message->invite_fc_num());
    EventManager::Send(EventConstants::FansManager_FansClassInfoListChange, message);
    RedTipData();
}

void FansManagerModel::CsFansClubRefreash() {
    SendTos(CS_FANS_CLUB_REFRESH());
}

void FansManagerModel::ScFansClubRefreash(Kept<SC_FANS_CLUB_REFRESH> message) {
    if (message->result() != 0) return;
    MsgCenter::ShowToast("成功刷新后援会任务");
    ClubActivityList = CopiesOf(message->club_activitys());
    // The refresh counts aren't stored here; they reach listeners inside the message.
    // FansManagerOperationUI reads it back as a std::shared_ptr to this message type, so the two
    // ends must change together.
    EventManager::Send(EventConstants::FansManager_FansClubRefreash, message);
    RedTipData();
}

void FansManagerModel::CsFansClubAddExtraTimes(int nums) {
    CS_FANS_CLUB_ADD_EXTRA_TIMES message;
    message.set_add_times(nums);
    SendTos(message);
}

void FansManagerModel::ScFansClubAddExtraTimes(Kept<SC_FANS_CLUB_ADD_EXTRA_TIMES> message) {
    if (message->result() == 0) EventManager::Send(EventConstants::FansManager_FansClubExtraTimes, message);
}

void FansManagerModel::CsFansClubReset() {
    SendTos(CS_FANS_CLUB_RESET());
}

void FansManagerModel::ScFansClubReset(Kept<SC_FANS_CLUB_RESET> message) {
    if (message->result() != 0) return;
    // Round and tasks are replaced before the event, so a listener that reads them from the model
    // while redrawing finds the new round.
    clubRound = message->club_round();
    ClubActivityList = CopiesOf(message->club_activitys());
    EventManager::Send(EventConstants::FansManager_FansClubReset, message);
    RedTipData();
}

void FansManagerModel::CsFansClubArrange(int clubActID) {
    CS_FANS_CLUB_ARRANGE message;
    message.set_club_activity_id(clubActID);
    SendTos(message);
}

void FansManagerModel::ScFansClubArrange(const SC_FANS_CLUB_ARRANGE& message) {
    if (message.result() != 0) return;
    MsgCenter::ShowToast("安排上了");
    // The reply is used for its result alone. The new state of tasks and groups comes from asking
    // for the whole club again, which ends in NtfFansClubActivities; ScFansClubFinish does the
    // same after a claim.
    CsFansClubActivities();
}

void FansManagerModel::CsFansClubFinish(int fansClubActivityID) {
    CS_FANS_CLUB_FINISH message;
    message.set_club_activity_id(fansClubActivityID);
    SendTos(message);
}

void FansManagerModel::ScFansClubFinish(const SC_FANS_CLUB_FINISH& message) {
    if (message.result() == 0) CsFansClubActivities();
}

void FansManagerModel::CsFansPopularityStatus() {
    SendTos(CS_FANS_POPULARITY_STATUS());
}

void FansManagerModel::NtfFansPopularityStatus(Kept<NTF_FANS_POPULARITY_STATUS> message) {
    EventManager::Send(EventConstants::FansManager_FansPopularityStatus, message);
}

void FansManagerModel::CsFansPopularityStage(int popuID) {
    CS_FANS_POPULARITY_STAGE message;
    message.set_popularity_id(popuID);
    SendTos(message);
}

void FansManagerModel::ScFansPopularityStage(Kept<SC_FANS_POPULARITY_STAGE> message) {
    if (message->result() == 0) EventManager::Send(EventConstants::FansManager_FansPopularityStage, message);
}

void FansManagerModel::CsFansPopularityBuyTimes(int popuID) {
    CS_FANS_POPULARITY_BUY_TIMES message;
    message.set_popularity_id(popuID);
    SendTos(message);
}

void FansManagerModel::ScFansPopularityBuyTimes(Kept<SC_FANS_POPULARITY_BUY_TIMES> message) {
    if (message->result() == 0) EventManager::Send(EventConstants::FansManager_FansPopularityBuyTimes, message);
}
