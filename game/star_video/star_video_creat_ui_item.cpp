/*
 * Fills a poster from one of three sources: a work of the player's own, a work of another player,
 * or only a row id. All three end in RefreshUI, which looks up the row by cid and draws title,
 * pictures and stars. The two kinds of work also store their record and bind the click to the
 * matching opener, while the row-only way stores nothing and binds no click.
 */
#include "game/star_video/star_video_creat_ui_item.h"

#include "core/log.h"
#include "game/star_video/star_video_begin_creat_of_others_pop.h"
#include "game/star_video/star_video_begin_creat_ui.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(StarVideoCreatUIItemRedTip, UI_RedTip, FIELD(redTipFrame))
ENG_CLASS(StarVideoCreatUIItem, eng::Component)

namespace CUI::View {

void StarVideoCreatUIItemRedTip::SetActiveTip(bool value) {
    UI_RedTip::SetActiveTip(value);
    if (redTipFrame) redTipFrame->SetActive(value);
}

void StarVideoCreatUIItem::InitData(const AVWorkPtr& info) {
    if (!info) return Log::Error("未获得正常的AVWorkInfo");
    m_Own = info;
    if (m_RedTip) m_RedTip->Show(TipType::StarVideoCreatUIItem, info->cid());
    RefreshUI(info->cid(), info->av_name(), info->star_level());
    if (m_TotalButton) m_TotalButton->onClickCustom = Bind<&StarVideoCreatUIItem::ShowItemUI>(this);
    if (m_LockPanel) m_LockPanel->SetActive(info->status() == AVWorksStatus::Created);
}

void StarVideoCreatUIItem::InitDataOfOthers(const std::shared_ptr<const Velmark::AVWorkInfo>& info) {
    m_Others = info;
    RefreshUI(info->cid(), info->av_name(), info->star_level());
    if (m_RedTip) m_RedTip->Reset();
    if (m_TotalButton) m_TotalButton->onClickCustom = Bind<&StarVideoCreatUIItem::ShowItemUIOfOthers>(this);
}

void StarVideoCreatUIItem::SetCfgIDWhenNoInfoProvided(int cfgId) {
    const auto* row = StarVideoRules::BaseRowOf(cfgId);
    // A cfgId without a row gives an empty title and 0 stars, and RefreshUI then hides the
    // pictures.
    RefreshUI(cfgId, row ? row->ThemeName : "", row ? row->InitStar : 0);
    if (m_RedTip) m_RedTip->Reset();
}

void StarVideoCreatUIItem::SetTitle(const std::string& title) {
    constexpr int kShownCharacters = 7;
    if (m_Title) UiExt::SetTxt(m_Title.Get(), title, kShownCharacters);
}

// A work without a row shows only its name.
void StarVideoCreatUIItem::RefreshUI(int cid, const std::string& title, int stars) {
    const auto* row = StarVideoRules::BaseRowOf(cid);
    SetTitle(title);
    // Switched both ways and before the early return, so that a reused poster shows its pictures
    // again after it stood for a work without a row.
    for (Image* picture : {m_Cover.Get(), m_Quality.Get(), m_Type.Get()})
        picture->node->SetActive(row != nullptr);
    // With a StarLevelLimit of 5 and 2 stars, 5 goes to the grey stars and 2 to the others;
    // without a row both get 0.
    ShowFirstNodes(m_GreyStars, row ? row->StarLevelLimit : 0);
    ShowFirstNodes(m_Stars, row ? stars : 0);
    if (!row) return;
    SpriteTool::SetSpriteByCfg(row->Icon, m_Cover.Get());
    ShowWorkBadge(*m_Quality, SpriteTool::GetRoleQualityIcon(row->Quality));
    SpriteTool::SetStarVideoTypeIcon(row->Type, m_Type.Get());
    // Reads the sprite back from m_Type, so it must come after the line that sets the type icon.
    ShowWorkBadge(*m_Type, m_Type->GetSprite());
}

void StarVideoCreatUIItem::ShowItemUI() {
    StarVideoBeginCreatUI::OpenUI(m_Own);
}

void StarVideoCreatUIItem::ShowItemUIOfOthers() {
    auto* pop = UIManager::Instance().OpenUI<StarVideoBeginCreatOfOthersPop>();
    if (pop) pop->SetDataOfOthers(m_Others);
}

}  // namespace CUI::View
