/*
 * Fills a pop with the buffs of the climb. OnDisplay takes the joined list from the model and
 * gives it to the pool, whose cells look up their own config row in BindData.
 */
#include "game/stages/tower/play_climb_buff_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "res/sprites/sprite_tool.h"

using Velmark::Core::XProto::ConfigService;

ENG_CLASS(PlayClimbBuffPop, BasePop)
ENG_CLASS(PlayClimbBuffItem, eng::Component)

namespace CUI::View {

void PlayClimbBuffPop::OnDisplay() {
    BasePop::OnDisplay();
    const auto buffs = DataAccess::playClimbModel->GetBuffShowList();
    m_Empty->SetActive(buffs.empty());
    m_ItemListPool->Create(buffs);
}

void PlayClimbBuffItem::BindData(const ClimbBuffData& buff) {
    const auto* row = ConfigService::Instance().TowerBuffCfgList.GetOne(buff.buffId);
    // An id without a row leaves the cell's text and pictures as they were.
    if (!row) return;
    m_NameTxt->SetText(row->Desc);
    SpriteTool::SetClimbBuffIcon(row->BuffIcon, m_IconImg.Get());
    // The title picture tells bought buffs from those won on grids.
    SpriteTool::SetClimbIcon(buff.isShop ? "Tower_shpotips" : "Tower_playtips", m_TittleImg.Get());
    SpriteTool::SetClimbIcon("Tower_up", m_TypeImg.Get());
}

}  // namespace CUI::View
