#include "game/cards/role_base.h"

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "engine/base/error.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"

using Velmark::RoleInfo;
using Velmark::Core::XProto::ConfigService;

RoleBase::RoleBase(CardInfo info) : Uuid(info->uuid()), Info(std::move(info)) {
    SetCfgID(Info->cid());
}

void RoleBase::SetCfgID(int32_t id) {
    const auto* row = ConfigService::Instance().CardCfgList.GetOne(id);
    if (!row) throw eng::Error(eng::Format("未找到卡牌配置数据:{0}", id));
    CfgInfo = row;
    CfgID = id;
}

int32_t RoleBase::Level() const {
    return Info->level();
}
int32_t RoleBase::CurExp() const {
    return Info->exp();
}
int32_t RoleBase::SkinID() const {
    return Info->skin();
}
bool RoleBase::IsPlayer() const {
    return Info->is_player() == 1;
}

// At the highest level it is what the card has, so that bars are full.
int32_t RoleBase::GetMaxExp() const {
    const auto* next = ConfigService::Instance().CardLevelUpCfgList.Find(
        [this](const auto& row) { return row.UpID == CfgInfo->LevelID && row.Level == Level() + 1; });
    return next ? next->NeedExp : CurExp();
}

void RoleBase::ChangeAvatar(int32_t skin) {
    auto changed = std::make_shared<RoleInfo>(*Info);
    changed->set_skin(skin);
    Info = std::move(changed);
}

void RoleBase::ResetData(CardInfo info) {
    const CardInfo old = std::exchange(Info, std::move(info));
    if (IsPlayer()) {
        SetCfgID(Info->cid());
        PlayerRoleInfo::Level = Level();
        PlayerRoleInfo::Exp = CurExp();
    }
    if (Level() > old->level()) {
        Log::Info("{0}角色升级:{1}", Uuid, Level());
        if (IsPlayer()) EventManager::Send(E_OnPlayerLevelUp);
        EventManager::Send(E_OnRoleLevelUp, Uuid);
    }
    if (IsPlayer() && CurExp() != old->exp()) EventManager::Send(EventConstants::Player_ExpChange);
}
