/*
 * Shows a work's chapters and lets the player rewrite their names and briefs. The base item works
 * out number, mark and texts from chapter and config row, and its two subclasses put the texts
 * into their own widgets. The viewing pop can hand its work to the editing pop. That one binds an
 * item to each chapter, and on saving collects the texts, sends the list through the model and
 * closes without waiting for the reply.
 */
#include "game/star_video/star_video_chapter_pops.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(StarVideoChapterItem, eng::Component)
ENG_CLASS(StarVideoPlotChaptersItem, StarVideoChapterItem)
ENG_CLASS(StarVideoPlotChangeChaptersItem, StarVideoChapterItem)
ENG_CLASS(StarVideoPlotChangeChaptersPop, BasePop)
ENG_CLASS(StarVideoPlotChaptersPop, BasePop)

namespace CUI::View {

// A text of the player's own wins over the row's, and an empty one falls back to it. Without a row
// the number is blank, the mark hidden, and the chapter's own texts are shown even if empty.
void StarVideoChapterItem::BindData(const Velmark::AVChapterInfo& chapter) {
    constexpr int kThemeSong = 1;
    const auto* row = Velmark::Core::XProto::ConfigService::Instance().AVWorksChapCfgList.GetOne(chapter.chapter_id());
    m_Number->SetText(row ? Format("第{0}章", ToolKit::GetChineseDigit(row->Chapter)) : "");
    const bool isMarked = row && row->HighOrEnd != 0;
    m_Mark->node->SetActive(isMarked);
    if (isMarked) {
        // HighOrEnd 0 has no mark, 1 gets the theme song's, and any other value the ending's.
        SpriteTool::SetStarVideoIcon(row->HighOrEnd == kThemeSong ? "ThemeSong" : "Ending", m_Mark.Get());
        // Has to follow SetStarVideoIcon, as it is given the sprite the mark has by then.
        ShowWorkBadge(*m_Mark, m_Mark->GetSprite());
    }
    ShowTexts(row && chapter.custom_name().empty() ? row->Title : chapter.custom_name(),
              row && chapter.custom_brief().empty() ? row->Brief : chapter.custom_brief());
}

void StarVideoPlotChaptersItem::ShowTexts(const std::string& name, const std::string& brief) {
    m_Name->SetText(name);
    m_Brief->SetText(brief);
}

void StarVideoPlotChangeChaptersItem::ShowTexts(const std::string& name, const std::string& brief) {
    m_Name->SetText(name);
    m_Brief->SetText(brief);
}

// What the row says already is no text of the player's own: a title of hers is shown without the chapter's number.
void StarVideoPlotChangeChaptersItem::WriteInto(Velmark::AVChapterInfo& chapter) const {
    const auto* row = Velmark::Core::XProto::ConfigService::Instance().AVWorksChapCfgList.GetOne(chapter.chapter_id());
    const std::string name = m_Name->GetText(), brief = m_Brief->GetText();
    // Stored as empty when it equals the row's title, so that BindData goes on taking the title
    // from the config. Without a row the text is stored as it stands.
    chapter.set_custom_name(row && name == row->Title ? "" : name);
    chapter.set_custom_brief(row && brief == row->Brief ? "" : brief);
}

void StarVideoPlotChangeChaptersPop::OpenUI(const AVWorkPtr& info) {
    auto* pop = UIManager::Instance().OpenUI<StarVideoPlotChangeChaptersPop>();
    if (pop) pop->InitData(info);
}

void StarVideoPlotChangeChaptersPop::InitUI() {
    BasePop::InitUI();
    m_SaveBtn->onClickCustom = Bind<&StarVideoPlotChangeChaptersPop::SaveHandler>(this);
}

void StarVideoPlotChangeChaptersPop::InitData(const AVWorkPtr& info) {
    m_Work = info;
    CreatListHandler();
}

void StarVideoPlotChangeChaptersPop::CreatListHandler() {
    // Must come before Create, whose callback writes by index. It also clears the items of a work
    // shown earlier: going from five chapters to three leaves three empty entries to fill.
    uiItemList.assign(static_cast<size_t>(m_Work->chapter_info_size()), {});
    m_ItemGridsPool->Create(m_Work->chapter_info_size(), [this](int index) {
        auto* item = m_ItemGridsPool->GetItemComponent<StarVideoPlotChangeChaptersItem>(index);
        if (!item || index >= m_Work->chapter_info_size()) return;
        item->BindData(m_Work->chapter_info(index));
        uiItemList[static_cast<size_t>(index)] = item;
    });
}

// The list that comes back replaces all chapters, so those without an entry go along as they are.
void StarVideoPlotChangeChaptersPop::SaveHandler() {
    if (!m_Work) return;
    // The texts go into copies, so m_Work keeps its old chapters after the request is sent.
    std::vector<Velmark::AVChapterInfo> chapters(m_Work->chapter_info().begin(), m_Work->chapter_info().end());
    // Stops at the shorter list, so a difference in length never reads past either end.
    for (size_t index = 0; index < std::min(chapters.size(), uiItemList.size()); ++index) {
        if (uiItemList[index]) uiItemList[index]->WriteInto(chapters[index]);
    }
    DataAccess::starVideoModel->CsAvworksModifyChapInfo(m_Work->uuid(), chapters);
    OnClickCloseBtn(nullptr);
}

void StarVideoPlotChaptersPop::InitUI() {
    BasePop::InitUI();
    m_OpenChangeBtn->onClickCustom = Bind<&StarVideoPlotChaptersPop::OpenChangeHandler>(this);
}

void StarVideoPlotChaptersPop::InitData(const AVWorkPtr& info) {
    m_Work = info;
    m_ItemGridsPool->Create(info->chapter_info());
    // Chapters of a work that is only created, not yet activated, can be read but not changed from
    // here.
    m_OpenChangeBtn->Show(info->status() != AVWorksStatus::Created);
}

void StarVideoPlotChaptersPop::OpenChangeHandler() {
    if (!m_Work) return;
    StarVideoPlotChangeChaptersPop::OpenUI(m_Work);
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
