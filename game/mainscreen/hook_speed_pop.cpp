/*
 * Offers faster idle earnings, spending free uses before those paid with diamonds. SetData copies
 * the remaining uses from the message and works out the price, and the button decides by these
 * copies. The pop-up closes when the model's event about fetched earnings arrives.
 */
#include "game/mainscreen/hook_speed_pop.h"

#include "config/conf_value.h"
#include "config/earning_rules.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/common_types.pb.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(HookSpeedPop, BasePop)

namespace CUI::View {

void HookSpeedPop::AddListeners() {
    Listen(EventConstants::OnHookModel_IdleInfoGet, Bind<&HookSpeedPop::IdleInfoAddHandler>(this));
}

void HookSpeedPop::InitUI() {
    BasePop::InitUI();
    m_BtnAddSpeed->onClickCustom = Bind<&HookSpeedPop::AddSpeedHandler>(this);
}

void HookSpeedPop::SetData(const Velmark::IdlePlayInfo& info) {
    m_FreeNum = info.free_time();
    m_FeeNum = info.fee_time();
    // The price depends on the paid uses left, so m_FeeNum has to be set first.
    m_UseGem = EarningRules::IdleSpeedUpPrice(m_FeeNum);
    // Exactly one of the three nodes shows: 0 free and 2 paid uses show the cost, 0 and 0 show
    // NoTimes.
    m_Free->SetActive(m_FreeNum >= 1);
    m_Cost->SetActive(m_FreeNum < 1 && m_FeeNum >= 1);
    m_NoTimes->SetActive(m_FreeNum < 1 && m_FeeNum < 1);
    m_Content2->SetText(std::to_string(m_UseGem));
    m_Content3->SetText(Format("剩余免费次数：{0}/{1}", m_FreeNum, ConfValue(Conf::IdleFreeSpeedUps)));
    m_Content4->SetText(PlayerRoleInfo::Level < ConfValue(Conf::IdlePaidSpeedUpLevel)
                            ? Format("{0}级开放钻石加速", ConfValue(Conf::IdlePaidSpeedUpLevel))
                            : Format("剩余钻石加速次数：{0}/{1}", m_FeeNum, ConfValue(Conf::IdlePaidSpeedUps)));
}

void HookSpeedPop::AddSpeedHandler() {
    // Free uses need neither a level nor a confirmation, so they are tested first.
    if (m_FreeNum > 0) return DataAccess::onHookModel->CsIdlePlayGet(OnHookModel::kSpeedUp, OnHookModel::kFree);
    if (m_FeeNum < 1) return MsgCenter::ShowToast("已经没有加速次数了");
    if (PlayerRoleInfo::Level < ConfValue(Conf::IdlePaidSpeedUpLevel))
        return MsgCenter::ShowToast(
            Format("当前免费加速次数用尽，{0}级开放钻石加速", ConfValue(Conf::IdlePaidSpeedUpLevel)));
    // The price is already in the text and the lambda captures nothing, so the answer doesn't
    // depend on this pop-up still existing.
    MsgCenter::ShowConfirm(Format("是否花费{0}钻石进行挂机加速?", m_UseGem), {}, {}, [](const Value&) {
        DataAccess::onHookModel->CsIdlePlayGet(OnHookModel::kSpeedUp, OnHookModel::kForDiamonds);
    });
}

}  // namespace CUI::View
