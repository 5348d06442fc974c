/*
 * Draws one stage of a chapter's list. SetData fills the row from config and progress; SetItemImg
 * adds the special drop later, when the server has answered, and needs the stage that SetData
 * stored.
 */
#include "game/stages/sweep/play_sweep_section_item.h"

#include "config/config_service.h"
#include "game/items/items_tool.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(PlaySweepSectionItem, CustomToggle)

namespace CUI::View {

void PlaySweepSectionItem::SetData(int index, const PlaySweepModel::SweepStageCfg& row, const PlaySweepStatus& status) {
    CurSweepStageCfg = &row;
    SetToggleId(index);
    // Hidden until SetItemImg says otherwise; a row used before may still show it.
    m_SpecialBg->SetActive(false);
    m_Name->SetText(row.SweepName);
    m_Number->SetText(Format("{0}-{1}", row.SweepMainStage, row.SweepStageIndex));
    m_FirstRewards->Init(ItemInfoList());

    // The index counts from 0 and PassStageCnt is a number of stages. With 2 passed, rows 0 and 1
    // are done, row 2 is in progress and rows from 3 on are locked.
    const bool isLocked = index > status.PassStageCnt;
    m_Lock->SetActive(isLocked);
    SetInteractable(!isLocked);
    if (isLocked) return m_State->SetText("<color=#ffffff>未开启</color>");
    if (index < status.PassStageCnt) return m_State->SetText("<color=#ffffff>已通过试镜</color>");
    m_State->SetText("<color=#FFF7A0>进行中</color>");
    ShowFirstRewards();
}

void PlaySweepSectionItem::ShowFirstRewards() {
    const ConfigService& tables = ConfigService::Instance();
    const int dropId = CurSweepStageCfg->FirstDropID.Get(0);
    const auto* drop = tables.DropCfgList.Find([&](const auto& row) { return row.DropID == dropId; });
    ItemInfoList items;
    // A drop or item without a config row is left out, and the experience below is still shown.
    if (const auto* item = drop ? tables.ItemsCfgList.GetOne(drop->ItemID) : nullptr)
        items.push_back(std::make_shared<ItemInfoBase>(drop->ItemID, drop->Num, item->Type));
    if (CurSweepStageCfg->Exp > 0)
        items.push_back(std::make_shared<ItemInfoBase>(static_cast<int>(CurrencyID::CydExp), CurSweepStageCfg->Exp,
                                                       ThingType::Item));
    m_FirstRewards->Init(items);
}

void PlaySweepSectionItem::SetItemImg(bool isShow) {
    m_SpecialBg->SetActive(isShow);
    m_Special->node->SetActive(isShow);
    if (!isShow) return;
    ItemInfoList items;
    ItemsTool::FillDropItems(CurSweepStageCfg->SpecialDropID, items);
    // The icon stands for the first item of the drop, even if there are more.
    if (!items.empty()) SpriteTool::SetSpriteByCfg(items.front()->Icon, m_Special.Get());
}

}  // namespace CUI::View
