// The requests about works, what the server answers, and its notices of new ones.
#include <utility>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/player_info_model.h"
#include "game/star_video/star_video_get_blank_pop.h"
#include "game/star_video/star_video_model.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

using namespace Velmark;

namespace {

template <class Request>
Request RequestAbout(uint64_t uuid) {
    Request request;
    request.set_works_uuid(uuid);
    return request;
}

// An attribute that is absent means something else than one of zeros.
template <class Reply>
void TakeKeptAttribute(AVWorkInfo& work, const Reply& reply) {
    work.clear_attr_info();
    if (reply.has_cur_attr()) *work.mutable_attr_info() = reply.cur_attr();
}

void ShowPowerGrowth() {
    PlayerInfoModel& player = *DataAccess::playerInfoModel;
    if (player.NewPowVal >= player.LastPowVal) player.ShowPowerChange();
}

}  // namespace

void StarVideoModel::InitAddTocHandler() {
    AddTocHandler<&StarVideoModel::NtfAvworksInfoList>();
    AddTocHandler<&StarVideoModel::ScAvworksInfo>();
    AddTocHandler<&StarVideoModel::NtfAvworksStatusChg>();
    AddTocHandler<&StarVideoModel::ScAvworksModifyName>();
    AddTocHandler<&StarVideoModel::ScAvworksModifyBrief>();
    AddTocHandler<&StarVideoModel::ScAvworksAdvertisingScour>();
    AddTocHandler<&StarVideoModel::ScAvworksAdvertisingKeep>();
    AddTocHandler<&StarVideoModel::ScAvworksModifyChapInfo>();
    AddTocHandler<&StarVideoModel::ScAvworksActivate>();
    AddTocHandler<&StarVideoModel::ScAvworksInviteDiscuss>();
    AddTocHandler<&StarVideoModel::ScAvworksUpgradeStar>();
}

void StarVideoModel::NtfAvworksInfoList(const NTF_AVWORKS_WORKS_LIST& message) {
    aVWorkInfoList.clear();
    for (const AVWorkInfo& work : message.works_info())
        aVWorkInfoList.push_back(std::make_shared<AVWorkInfo>(work));
    RedTipsStatus();
}

void StarVideoModel::CsAvworksInfo(uint64_t id) {
    SendTos(RequestAbout<CS_AVWORKS_INFO>(id));
}

void StarVideoModel::ScAvworksInfo(const SC_AVWORKS_INFO& message) {
    const int index = GetWorkIndex(message.works_uuid());
    if (index >= 0 && message.has_works_info()) *aVWorkInfoList[static_cast<size_t>(index)] = message.works_info();
}

void StarVideoModel::NtfAvworksStatusChg(const Notice& message) {
    const bool isWork = message->status() == AVWorksStatus::Created;
    if (GetWorkIndex(message->works_uuid()) >= 0) {
        Log::Info("modified:{0} {1}", message->works_info().av_name(), message->status());
    } else if (message->status() == AVWorksStatus::Activated) {
        Log::Error("不应直接新增已激活的作品");
    } else if (isWork ? message->has_works_info() : message->status() == AVWorksStatus::Unknown) {
        if (isWork) aVWorkInfoList.emplace_back(message, message->mutable_works_info());
        (isWork ? avworksStatusChgStoreInfo : avworksStatusChgStoreDebrisInfo) = message;
        if (UIManager::Instance().IsUIShow("MainUI")) StatusChgStoreInfo();
    }
    EventManager::Send(EventConstants::StarVideo_NtfAvworksStatusChg);
    RedTipsStatus();
}

void StarVideoModel::StatusChgStoreInfo() {
    constexpr int kUnannouncedWork = 1;
    if (avworksStatusChgStoreInfo && avworksStatusChgStoreInfo->works_info().cid() == kUnannouncedWork) return;
    if (const Notice notice = std::exchange(avworksStatusChgStoreInfo, nullptr)) {
        if (auto* pop = UIManager::Instance().OpenUI<StarVideoGetBlankPop>()) {
            pop->SetStatus(notice->status());
            pop->SetInfo(AVWorkPtr(notice, notice->mutable_works_info()));
            pop->SetItemName(notice->works_info().av_name());
        }
    }
    if (const Notice notice = std::exchange(avworksStatusChgStoreDebrisInfo, nullptr)) {
        if (auto* pop = UIManager::Instance().OpenUI<StarVideoGetBlankDebrisPop>()) pop->SetCfgID(notice->cid());
    }
}

void StarVideoModel::CsAvworksActivate(uint64_t uuid) {
    SendTos(RequestAbout<CS_AVWORKS_ACTIVATE>(uuid));
}

void StarVideoModel::ScAvworksActivate(const SC_AVWORKS_ACTIVATE& message) {
    if (message.result() != 0) return;
    const AVWorkPtr work = GetWorkByUUID(message.works_uuid());
    if (!work) return;
    work->set_status(static_cast<int>(AVWorksStatus::Activated));
    const BaseRow* row = StarVideoRules::BaseRowOf(work->cid());
    EventManager::Send(
        EventConstants::StarVideo_ScAvworksActivate, work,
        std::make_shared<RoleAttrList>(row ? StarVideoRules::AttributesOf(*row) : StarVideoRules::Attributes{}));
    MsgCenter::ShowToast("激活版权成功！");
    RedTipsStatus();
    ShowPowerGrowth();
}

void StarVideoModel::CsAvworksModifyName(uint64_t uuid, const std::string& name) {
    auto request = RequestAbout<CS_AVWORKS_MODIFY_NAME>(uuid);
    request.set_name(name);
    SendTos(request);
}

void StarVideoModel::ScAvworksModifyName(const std::shared_ptr<SC_AVWORKS_MODIFY_NAME>& message) {
    if (message->result() != 0) return Log::RedInfo("{0}", message->result());
    MsgCenter::ShowToast("改名成功");
    const AVWorkPtr work = GetWorkByUUID(message->works_uuid());
    if (!work) return;
    work->set_av_name(message->name());
    EventManager::Send(EventConstants::StarVideo_ScAvworksModifyName, message);
}

void StarVideoModel::CsAvworksModifyBrief(uint64_t uuid, const std::string& brief) {
    auto request = RequestAbout<CS_AVWORKS_MODIFY_BRIEF>(uuid);
    request.set_brief(brief);
    SendTos(request);
}

void StarVideoModel::ScAvworksModifyBrief(const SC_AVWORKS_MODIFY_BRIEF& message) {
    if (message.result() != 0) return Log::RedInfo("{0}", message.result());
    MsgCenter::ShowToast("改简介成功");
    const AVWorkPtr work = GetWorkByUUID(message.works_uuid());
    if (!work) return;
    work->set_av_brief(message.brief());
    EventManager::Send(EventConstants::StarVideo_ScAvworksModifyBrief, message.brief());
}

void StarVideoModel::CsAvworksModifyChapInfo(uint64_t uuid, const std::vector<AVChapterInfo>& list) {
    auto request = RequestAbout<CS_AVWORKS_MODIFY_CHAP_INFO>(uuid);
    request.mutable_chap_list()->Assign(list.begin(), list.end());
    SendTos(request);
}

void StarVideoModel::ScAvworksModifyChapInfo(const SC_AVWORKS_MODIFY_CHAP_INFO& message) {
    if (message.result() != 0) return MsgCenter::ShowToast("修改章节信息失败！");
    const AVWorkPtr work = GetWorkByUUID(message.works_uuid());
    if (!work) return;
    *work->mutable_chapter_info() = message.chap_list();
    const auto chapters =
        std::make_shared<std::vector<AVChapterInfo>>(message.chap_list().begin(), message.chap_list().end());
    EventManager::Send(EventConstants::StarVideo_ScAvworksModifyChapInfo, chapters, work);
    MsgCenter::ShowToast("修改章节信息成功！");
}

void StarVideoModel::CsAvworksAdvertisingScour(uint64_t uuid) {
    SendTos(RequestAbout<CS_AVWORKS_ADVERTISING_SCOUR>(uuid));
}

void StarVideoModel::ScAvworksAdvertisingScour(const SC_AVWORKS_ADVERTISING_SCOUR& message) {
    if (message.result() != 0) return;
    MsgCenter::ShowToast("宣传成功");
    const AVWorkPtr work = GetWorkByUUID(message.works_uuid());
    if (!work) return;
    TakeKeptAttribute(*work, message);
    work->clear_temp_attr();
    if (message.has_random_attr()) *work->mutable_temp_attr() = message.random_attr();
    EventManager::Send(EventConstants::StarVideo_ScAvworksAdvertisingScour, work);
    RedTipsEventCompleteAdvertisingJudge();
}

void StarVideoModel::CsAvworksAdvertisingKeep(uint64_t uuid, int isKeep) {
    auto request = RequestAbout<CS_AVWORKS_ADVERTISING_KEEP>(uuid);
    request.set_is_keep(isKeep);
    SendTos(request);
}

void StarVideoModel::ScAvworksAdvertisingKeep(const SC_AVWORKS_ADVERTISING_KEEP& message) {
    if (message.result() != 0) return;
    const AVWorkPtr work = GetWorkByUUID(message.works_uuid());
    if (!work) return;
    TakeKeptAttribute(*work, message);
    work->clear_temp_attr();
    EventManager::Send(EventConstants::StarVideo_ScAvworksAdvertisingKeep, work);
    RedTipsEventCompleteAdvertisingJudge();  // a first roll that was dropped leaves the work untried
    ShowPowerGrowth();
}

void StarVideoModel::CsAvworksInviteDiscuss(uint64_t uuid, int consumeType, int consumeNum) {
    auto request = RequestAbout<CS_AVWORKS_INVITE_DISCUSS>(uuid);
    request.set_consume_type(consumeType);
    request.set_consume_num(consumeNum);
    SendTos(request);
}

void StarVideoModel::ScAvworksInviteDiscuss(const SC_AVWORKS_INVITE_DISCUSS& message) {
    if (message.result() != 0) return MsgCenter::ShowToast("邀请点评失败");
    MsgCenter::ShowToast("邀请点评成功");
    const AVWorkPtr work = GetWorkByUUID(message.works_uuid());
    if (!work) return;
    const int oldDegree = work->discuss_degree();
    const RoleAttrList before = GetWholeWorkAttrList(*work);
    work->set_discuss_degree(message.discuss_degree());
    if (const int kind = message.consume_type(); kind >= 1 && kind <= work->disc_consume_nums_size()) {
        const int64_t used = int64_t{work->disc_consume_nums(kind - 1)} + message.consume_num();
        work->set_disc_consume_nums(kind - 1, static_cast<int>(used));
    }
    const auto gains = std::make_shared<RoleAttrList>(GetWholeWorkAttrList(*work) - before);
    const bool isNewStar = work->star_level() != message.star_level();
    if (isNewStar) work->set_discuss_degree(0);
    work->set_star_level(message.star_level());
    Log::Info("dat.DiscussDegree: {0}\ndat.StarLevel: {1}", message.discuss_degree(), message.star_level());
    EventManager::Send(EventConstants::StarVideo_ScAvworksInviteDiscuss, work, isNewStar, oldDegree, gains,
                       message.consume_type(), message.consume_num());
    RedTipsStatus();
    ShowPowerGrowth();
}

void StarVideoModel::CsAvworksUpgradeStar(uint64_t uuid, const std::vector<ItemBaseInfo>& itemList) {
    auto request = RequestAbout<CS_AVWORKS_UPGRADE_STAR>(uuid);
    request.mutable_items()->Assign(itemList.begin(), itemList.end());
    SendTos(request);
}

void StarVideoModel::ScAvworksUpgradeStar(const SC_AVWORKS_UPGRADE_STAR& message) {
    if (message.result() != 0) return MsgCenter::ShowToast("升星失败");
    MsgCenter::ShowToast("升星成功");
    const AVWorkPtr work = GetWorkByUUID(message.works_uuid());
    if (!work) return;
    work->set_star_level(message.star());
    work->set_discuss_degree(0);
    EventManager::Send(EventConstants::StarVideo_ScAvworksUpgradeStar, work);
    RedTipsStatus();
    ShowPowerGrowth();
}
