/*
 * Shows one group of the fan club with its leader and its letters. SetType reads the group's row,
 * fills the head of the pop-up and creates a list item for each letter of that group, locked ones
 * included. InitData decides from the player's level whether an item shows its subject or a hint,
 * and a click opens the letter and takes its red dots away.
 */
#include "game/fans/fans_manager_group_info_pop.h"

#include "config/config_service.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/fans/fans_manager_group_letter_pop.h"
#include "game/fans/fans_texts.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/reddot/red_tip_manager.h"

ENG_CLASS(FansManagerGroupInfoPop, BasePop)
ENG_CLASS(FansManagerGroupInfoPopItem, eng::Component)

namespace CUI::View {

void FansManagerGroupInfoPop::SetType(int type) {
    const auto& tables = ConfigService::Instance();
    const auto* group = tables.FansClassCfgList.GetOne(type);
    // An unknown type leaves the texts, pictures and list as they were.
    if (!group) return Log::Error("FansClassCfg has no row {0}", type);
    m_Title->SetText(group->Desc);
    m_TxtGroupName->SetText(group->Desc);
    m_TxtGroupDesc->SetText(DecodedText(group->FansGroupDesc));
    ShowGroupIcon(type, m_ImgGroup.Get());
    SpriteTool::SetFansManagerIcon(Format("Group{0}Icon2", type), m_ImgLeaderTitle.Get());
    SpriteTool::SetSpriteByCfg(OfPlayersSex(group->FansLeaderPic1, group->FansLeaderPic2), m_ImgHead.Get());
    m_TxtFansLeaderName->SetText(DecodedText(OfPlayersSex(group->FansLeaderName1, group->FansLeaderName2)));

    const auto letters =
        tables.FansClassLetterCfgList.FindAll([=](const auto& row) { return row.FansClassID == type; });
    // The callback owns a copy of the list of pointers, while the rows themselves stay in the
    // config table.
    m_ItemGridsPool->Create(static_cast<int>(letters.size()), [this, letters](int index) {
        m_ItemGridsPool->GetItemComponent<FansManagerGroupInfoPopItem>(index)->InitData(
            *letters[static_cast<size_t>(index)]);
    });
}

void FansManagerGroupInfoPopItem::InitData(const Letter& cfg) {
    m_Letter = &cfg;
    // The dot is keyed by the letter's level, as in FansManagerModel::CaiHongRedTip, so both
    // places have to use the same key.
    m_RedTip->Show(TipType::FansManagerCaiHongIn, cfg.Level);
    m_Subject->SetText(DecodedText(OfPlayersSex(cfg.LetterTitle1, cfg.LetterTitle2)));
    m_LockedHint->SetText(Format("<color=#E2A0AB>{0}级</color>将会收获新的留言", cfg.Level));
    // The level itself counts: at level 10 a letter for 10 can be opened, while one for 11 still
    // shows the hint.
    const bool hasCome = PlayerRoleInfo::Level >= cfg.Level;
    m_Subject->node->SetActive(hasCome);
    m_LockedHint->node->SetActive(!hasCome);
    m_Btn->Show(hasCome);
    m_Btn->onClickCustom = Bind<&FansManagerGroupInfoPopItem::ClickHandler>(this);
}

void FansManagerGroupInfoPopItem::ClickHandler() {
    if (auto* pop = UIManager::Instance().OpenUI<FansManagerGroupLetterPop>()) pop->SetCfg(*m_Letter);
    // The inner dot goes by level and the outer one by group, the same keys with which the model
    // raises them. Both are cleared even if the letter's pop-up could not be opened.
    RedTipManager::Instance().Notice(TipType::FansManagerCaiHongIn, false, m_Letter->Level);
    RedTipManager::Instance().Notice(TipType::FansManagerCaiHongOut, false, m_Letter->FansClassID);
}

}  // namespace CUI::View
