/*
 * Runs two pop-ups: one for a new work, with an effect chosen by its quality and a button that
 * leads to the work, the other for a work that turned into debris. In the first, SetInfo keeps the
 * record and passes its cid to SetCfgID, while SetStatus stores the status; the click needs both
 * to open the work.
 */
#include "game/star_video/star_video_get_blank_pop.h"

#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/star_video/star_video_begin_creat_ui.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/effects/ui_effect_manager.h"

ENG_CLASS(StarVideoGetBlankPop, BasePop)
ENG_CLASS(StarVideoGetBlankDebrisPop, BasePop)

namespace CUI::View {

void StarVideoGetBlankPop::InitUI() {
    BasePop::InitUI();
    m_Btn->onClickCustom = Bind<&StarVideoGetBlankPop::OnClickCustom>(this);
}

void StarVideoGetBlankPop::SetStatus(int status) {
    // Stored before the check, so after another status the click just closes the pop-up.
    m_Status = status;
    if (status != AVWorksStatus::Created) return Log::Error("此处不应获得Created之外的其他状态的作品");
    m_Desc->SetText("恭喜您获得了新的作品题材，快去看看吧");
}

void StarVideoGetBlankPop::SetInfo(const AVWorkPtr& info) {
    m_Work = info;
    SetCfgID(info->cid());
}

void StarVideoGetBlankPop::SetCfgID(int cfgID) {
    constexpr int kEffectOrder = 3220;
    constexpr float kLongestLockSeconds = 1;
    m_Item->SetCfgIDWhenNoInfoProvided(cfgID);
    ToolKit::RemoveAllChild(m_EffectNode.Get());  // of an earlier work, when it is still open
    const auto* row = StarVideoRules::BaseRowOf(cfgID);
    // The lock is set only past this check, since without a row no effect plays.
    if (!row) return Log::Error("AVWorksBaseCfg has no row {0}", cfgID);
    UILock = true;
    UIEffectManager::Instance().PlayEffect(UIEffectManager::GetQualityEffect(row->Quality), m_EffectNode.Get(), {}, 1,
                                           kEffectOrder, Callback<Node*>(this, [this](Node*) { UILock = false; }));
    // Ends the lock after one second at the latest, should the effect's own callback come later or
    // not at all.
    ToolKit::DelayCall(kLongestLockSeconds, Callback<>(this, [this] { UILock = false; }));
}

void StarVideoGetBlankPop::OnClickCustom() {
    if (m_Work && m_Status == AVWorksStatus::Created) StarVideoBeginCreatUI::OpenUI(m_Work);
    OnClickCloseBtn(nullptr);
}

void StarVideoGetBlankDebrisPop::InitUI() {
    BasePop::InitUI();
    m_Btn->onClickCustom = Bind<&StarVideoGetBlankDebrisPop::OnClickCustom>(this);
}

void StarVideoGetBlankDebrisPop::SetCfgID(int cfgID) {
    const auto* row = StarVideoRules::BaseRowOf(cfgID);
    if (!row) return;
    // Type counts from 1 and the names from 0: Type 3 asks for index 2, which is 音乐.
    m_Desc->SetText(Format("恭喜您获得了{0}作品《{1}》碎片*{2}!", StarVideoModel::GetStarVideoType(row->Type - 1),
                           row->ThemeName, row->TransNum));
    m_Debris->Bind(std::make_shared<ItemInfoBase>(row->TransInto, row->TransNum, ThingType::Item));
}

}  // namespace CUI::View
