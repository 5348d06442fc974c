/*
 * Fills the widgets that several forms share with the data of a work: cover, title, tags,
 * attributes, chapters and debris. The values come from the work's record, and config rows supply
 * pictures, names and default texts. The renewing helpers replace a record that a form holds with
 * the model's present one, so that a later refresh draws current values. Of the widget groups only
 * the script one keeps its work, because chapter tabs are selected after the refresh; RefreshChap
 * therefore has to run before a chapter can be shown.
 */
#include "game/star_video/work_widgets.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "engine/gfx/sprite.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/controls/custom_toggle.h"
#include "ui/overlays/msg_center.h"

using Velmark::Core::XProto::ConfigService;

ENG_CLASS(StarVideoAttrItem, eng::Component)

namespace CUI::View {

void ShowFirstNodes(const WidgetList<Node>& nodes, int count) {
    const int size = static_cast<int>(nodes.Size());
    // A count out of range is only logged, and the loop copes with it: of five nodes, 7 shows all
    // and -1 none.
    if (count < 0 || count > size) Log::Error("{0} can't show {1}", nodes.Name(), count);
    for (int index = 0; index < size; ++index)
        nodes[static_cast<size_t>(index)]->SetActive(index < count);
}

void ShowWorkBadge(Image& badge, std::shared_ptr<Sprite> sprite) {
    if (!sprite) return;
    const Vec2 size = sprite->size;
    // The height stays and the width follows the picture: a sprite of 120 by 40 in a badge 30 high
    // makes it 90 wide. A sprite without height leaves the width as it was.
    if (size.y > 0) badge.node->SetWidth(badge.node->Height() * size.x / size.y);
    badge.SetSprite(std::move(sprite));
}

const std::string* WorkTagName(int tagId) {
    const auto* row =
        ConfigService::Instance().AVWorksCommentCfgList.Find([=](const auto& each) { return each.TagID == tagId; });
    // Points into the table's row; the name is not copied.
    return row ? &row->TagName : nullptr;
}

ItemInfoPtr OwnedOrEmptyItem(int itemId, ThingType type) {
    // An item that the manager lacks gets a fresh record, so callers need no null check.
    if (ItemInfoPtr owned = ItemPropManager::Instance().GetItem(itemId)) return owned;
    return std::make_shared<ItemInfoBase>(itemId, 0, type);
}

bool RenewWork(AVWorkPtr& work) {
    const AVWorkPtr present = work ? DataAccess::starVideoModel->GetWorkByUUID(work->uuid()) : nullptr;
    // When the model lacks the work, the caller keeps its old record and learns of it only by the
    // answer.
    if (present) work = present;
    return present != nullptr;
}

bool RenewWorkIfNamed(AVWorkPtr& work, const AVWorkPtr& named) {
    // The null checks guard the comparison, and the record is touched only after the ids match.
    return work && named && work->uuid() == named->uuid() && RenewWork(work);
}

void StarVideoAttrItem::SetData(const RoleAttr& attr) {
    // The icon is optional, so a form's item may come without one.
    if (m_Icon) m_Icon->SetSprite(SpriteTool::GetRoleAttrIcon(attr.IntAttrType()));
    m_Type->SetText(RoleAttr::GetAttrName(static_cast<int>(attr.AttrType)));
    m_Num->SetText(Format("+{0}", attr.AttrValue));
}

WorkFaceWidgets::WorkFaceWidgets(Component* form, const char* attrPool)
    : m_Cover(form, "coverImg"),
      m_Quality(form, "qualityIcon"),
      m_Attrs(form, attrPool),
      m_Title(form, "titleText"),
      m_Tags(form, "imageTags"),
      m_TagNames(form, "txtTags") {}

void WorkFaceWidgets::RefreshCover(const StarVideoRules::BaseRow& row) {
    SpriteTool::SetSpriteByCfg(row.Icon, m_Cover.Get());
    ShowWorkBadge(*m_Quality, SpriteTool::GetRoleQualityIcon(row.Quality));
}

void WorkFaceWidgets::RefreshAttr(const Velmark::AVWorkInfo& work) {
    auto attrs = StarVideoModel::GetWholeWorkAttrList(work).Attrs;
    // Highest value first, and between equal values the higher type: 30, 50, 50 becomes 50, 50,
    // 30.
    std::ranges::sort(attrs, std::greater(),
                      [](const RoleAttr& attr) { return std::pair(attr.AttrValue, attr.AttrType); });
    m_Attrs->Create(attrs);
}

void WorkFaceWidgets::RefreshTopInfo(const Velmark::AVWorkInfo& work, const StarVideoRules::BaseRow& row) {
    m_Title->SetText(work.av_name());
    for (size_t index = 0; index < m_Tags.Size(); ++index) {
        // Widgets beyond the work's flags are hidden, and so is one whose tag has no name in the
        // table. Flags beyond the widgets are not shown.
        const bool isUsed = index < row.Flag.size();
        const std::string* name = isUsed ? WorkTagName(row.Flag[index]) : nullptr;
        if (isUsed && !name) Log::Error("该标签id没有对应的标签名，请检查AVWorksComment表:{0}", row.Flag[index]);
        m_Tags[index]->SetActive(name != nullptr);
        if (name) m_TagNames[index]->SetText(*name);
    }
}

WorkScriptWidgets::WorkScriptWidgets(Component* form)
    : m_Form(form),
      m_Brief(form, "briefText"),
      m_ChapterTitle(form, "chapTitleText"),
      m_ChapterContent(form, "chapContentText"),
      m_Tabs(form, "chapTabBar") {}

void WorkScriptWidgets::RefreshBrief(const Velmark::AVWorkInfo& work) {
    m_Brief->SetText(work.av_brief());
}

void WorkScriptWidgets::RefreshChap(std::shared_ptr<const Velmark::AVWorkInfo> work) {
    // Stored before the tabs are built, because the handler set below reads it when a tab is
    // selected.
    m_Work = std::move(work);
    m_Tabs->E_OnNotifyToggleOn =
        Callback<CustomToggle*>(m_Form, [this](CustomToggle* tab) { OnChapToggleSelected(tab->ToggleId()); });
    const int count = m_Work->chapter_info_size();
    m_Tabs->ItemsPool()->Create(count, [this, count](int index) {
        auto* tab = m_Tabs->ItemsPool()->GetItemComponent<CustomToggle>(index);
        tab->SetToggleId(index);
        tab->Label->SetText(std::to_string(index + 1));
        // Waits for the last tab, so that the first is not switched on while others are still to
        // be set up.
        if (index == count - 1) m_Tabs->SetToggleOn(0);
    });
    // Without chapters there is no tab to switch on, and this call still replaces the texts of the
    // work shown before.
    OnChapToggleSelected(0);
}

void WorkScriptWidgets::OnChapToggleSelected(int index) {
    // Both branches refer to objects that outlive this call, so nothing is copied. The default
    // chapter stands in when the index is past the end.
    const auto& chapter =
        index < m_Work->chapter_info_size() ? m_Work->chapter_info(index) : Velmark::AVChapterInfo::default_instance();
    const auto* row = ConfigService::Instance().AVWorksChapCfgList.GetOne(chapter.chapter_id());
    // A custom name wins over the table, and without a row it is used even if empty. Otherwise the
    // title is built from the row, with index 1 giving "第2章:" and its title.
    const bool hasOwnTitle = !row || !chapter.custom_name().empty();
    m_ChapterTitle->SetText(hasOwnTitle ? chapter.custom_name() : Format("第{0}章:{1}", index + 1, row->Title));
    // Chosen apart from the title, so a custom name can stand above the table's brief.
    m_ChapterContent->SetText(row && chapter.custom_brief().empty() ? row->Brief : chapter.custom_brief());
}

void WorkDebrisWidgets::RefreshDebris(const StarVideoRules::BaseRow& row) {
    const auto* debris = ConfigService::Instance().ItemsCfgList.GetOne(row.TransInto);
    // The icon and count keep what they showed before.
    if (!debris) return MsgCenter::ShowToast("未找到碎片配置");
    SpriteTool::SetSpriteByCfg(debris->Icon, m_Icon.Get());
    m_Count->SetText(Format("X{0}", ItemPropManager::Instance().GetItemCount(debris->Id)));
}

}  // namespace CUI::View
