/*
 * Takes a ranking from the choice of a tab to the rows on screen. OnChangeRankDataType records the
 * type and asks again; AskServer requests the list and the player's own place, and RankModel
 * answers each with an event. Both handlers compare the type in the event with the current one,
 * since the player may have moved on before the reply came. m_FromTheTop decides whether a list
 * starts afresh or updates the rows where they stand.
 */
#include "game/shop/rank/rank_ui.h"

#include <utility>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/shop/rank/rank_reward_pop.h"
#include "game/social/player_interaction_pop.h"
#include "res/sprites/sprite_tool.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_utils.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(RankTreeTableItem, UI_TreeTableItem)
ENG_CLASS(RankUI, BaseFullScreen)

namespace CUI::View {

static std::string NameOfRanking(RankDataType type) {
    constexpr const char* kNames[] = {"NORMAL", "SHI_LI", "DENG_JI", "KA_WEI", "YI_REN_RENQI", "ZUORI_RENQI", "FANS"};
    // Tested first, as it has no slot in the table. For the others the number is the index: 3
    // gives "KA_WEI", and a number outside 0 to 6 is printed as it is.
    if (type == RankDataType::LIAN_MENG) return "LIAN_MENG";
    const int number = static_cast<int>(type);
    return number >= 0 && number < std::ssize(kNames) ? kNames[number] : std::to_string(number);
}

void RankTreeTableItem::UpdatItem(UI_TreeTableData* entry) {
    UI_TreeTableItem::UpdatItem(entry);
    m_TypeName->SetText(entry->name);
}

void RankTreeTableItem::UpdateSelectState() {
    const bool isGroup = data->isParent;
    // A selected group asks for the sprite "Tab_A_Sel", an unselected single ranking for
    // "Tab_B_Nor".
    SpriteTool::SetControl(Format("Tab_{0}_{1}", isGroup ? "A" : "B", SelectState() ? "Sel" : "Nor"),
                           m_Background.Get());
    m_Background->node->SetSize(m_Background->NaturalSize());
    m_TypeName->size = isGroup ? 26 : 22;
    m_TypeName->MarkText();
    m_TypeName->SetColor(SelectState() ? UIUtils::tabSelectedColor : UIUtils::tabNormalColor);
    m_Arrow->SetActive(isGroup);
    // One arrow serves both states: a vertical scale of -1 turns it over while the group is not
    // selected.
    m_Arrow->SetLocalScale({1, SelectState() ? 1.f : -1.f, 1});
}

void RankUI::AddListeners() {
    Listen(EventConstants::RankUI_GetList, Bind<&RankUI::GetRankListData>(this));
    Listen(EventConstants::RankUI_GetSelf, Bind<&RankUI::GetRankSelfData>(this));
}

void RankUI::InitData() {
    const auto root = std::make_shared<UI_TreeTableData>();
    // This group only gathers the four rankings below it, so choosing it is not to be reported.
    // The guild group further down carries a ranking type of its own.
    auto* players = root->AddChild(/*isGroup=*/true, "个人榜", RankDataType::NORMAL, /*isReported=*/false);
    for (const auto& [label, type] : {std::pair{"实力", RankDataType::SHI_LI},
                                      {"等级", RankDataType::DENG_JI},
                                      {"咖位", RankDataType::KA_WEI},
                                      {"粉丝", RankDataType::FANS}})
        players->AddChild(/*isGroup=*/false, label, type);
    root->AddChild(/*isGroup=*/true, "艺人协会榜", RankDataType::LIAN_MENG);
    m_TypeTree->Init(root);
}

void RankUI::InitUI() {
    m_TabNav->LabelNormalColor = UIUtils::tabNormalColor;
    m_TabNav->LabelSelectColor = UIUtils::tabSelectedColor;
    m_TypeTree->selectItemCallBack = Bind<&RankUI::OnChangeRankDataType>(this);
    m_ItemsSelectGroup->E_OnNotifyToggleOn = Bind<&RankUI::OnItemSelected>(this);
    m_BtnReward->onClickCustom = Bind<&RankUI::BtnRewardHandler>(this);
}

void RankUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    m_FromTheTop = true;
    m_TabNav->SetToggleOn(0);
    m_TypeTree->ShowItem(static_cast<int>(RankDataType::SHI_LI));
    m_TypeTree->isAutoSelectFrist = true;
    BackgroudUI::Instance()->OpenBackgroupUI("112010");
}

void RankUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
}

void RankUI::OnChangeRankDataType(UI_TreeTableData* entry) {
    m_CurRankDataType = entry->data.Get<RankDataType>();
    // Set before asking, since GetRankListData uses it up with the list that comes back.
    m_FromTheTop = true;
    AskAgain();
}

void RankUI::AskServer() {
    // Places count from 1, so the request covers 1 to 100.
    constexpr int kLastPlace = 100;
    DataAccess::rankModel->CsRankList(static_cast<int>(m_CurRankDataType), 1, kLastPlace);
    DataAccess::rankModel->CsRankSelf(static_cast<int>(m_CurRankDataType));
    MsgCenter::ShowLoadingTips();
}

void RankUI::GetRankListData(const GEvent& event) {
    MsgCenter::HideLoadingTips();
    const RankDataType type{event.data.Get<int>()};
    // A late reply for a ranking left behind is dropped here, before it can use up the
    // m_FromTheTop meant for the current one.
    if (type != m_CurRankDataType) {
        return Log::HarmlessError("排行榜类型：客户端想拉取 ={0} 服务器返回 = {1}", NameOfRanking(m_CurRankDataType),
                                  NameOfRanking(type));
    }
    m_RankTitle->InitTitle(type);
    const auto* row = ConfigService::Instance().RankItemCfgList.GetOne(static_cast<int>(type));
    m_TypeDesc->node->SetActive(row && !row->Tip.empty());
    if (row) m_TypeDesc->SetText(row->Tip);

    // The rows come over several frames, and meanwhile none of the last ranking may stand among them.
    if (std::exchange(m_FromTheTop, false)) {
        // Happens once for each time the flag is set; a list that was merely asked for again keeps
        // the rows and the scroll position.
        m_ItemGridsPool->Clear();
        m_ItemGridsPool->node->SetAnchoredPosition({0, 0});
    }
    if (const auto* infos = DataAccess::rankModel->GetInfos()) m_ItemGridsPool->Create(*infos);
}

void RankUI::GetRankSelfData(const GEvent& event) {
    if (RankDataType{event.data.Get<int>()} != m_CurRankDataType) return;
    const RankItemInfo* own = DataAccess::rankModel->SelfItemInfo();
    // Without an entry the player's own row is hidden, and in the guild ranking NoGuild is shown
    // instead.
    m_SelfRankItem->Show(own != nullptr);
    m_NoGuild->SetActive(!own && m_CurRankDataType == RankDataType::LIAN_MENG);
    if (own) m_SelfRankItem->InitData(*own);
}

// No row stays on: it would swallow the first tap when it shows someone else.
void RankUI::OnItemSelected(CustomToggle* toggle) {
    const RankItemInfo& info = toggle->node->Get<RankItem>()->GetCurInfo();
    // In a guild ranking the id is that of a guild, so there is no player to open. The player's
    // own row opens nothing either.
    if (info.type != RankDataType::LIAN_MENG && info.id != PlayerRoleInfo::PlayerId) {
        if (auto* pop = UIManager::Instance().OpenUI<PlayerInteractionPop>()) pop->SetData(info.id);
    }
    m_ItemsSelectGroup->SetAllTogglesOff();
}

void RankUI::BtnRewardHandler() {
    const auto* row = ConfigService::Instance().RankItemCfgList.GetOne(static_cast<int>(m_CurRankDataType));
    // Tested before the pop-up is opened, so that it does not come up with nothing to show.
    if (!row) return Log::Error("RankItemCfg has no row {0}", static_cast<int>(m_CurRankDataType));
    if (auto* pop = UIManager::Instance().OpenUI<RankRewardPop>()) pop->BindData(*row);
}

}  // namespace CUI::View
