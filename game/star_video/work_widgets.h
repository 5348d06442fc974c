// What several forms show of a work alike. Each group binds its widgets below the form that holds it:
//
//     WorkFaceWidgets m_Face{this, "attrPool"};
#pragma once

#include <string>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/items/item_info_base.h"
#include "game/star_video/star_video_model.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

inline constexpr const char* kStarVideoBackground = "112008";

void ShowFirstNodes(const WidgetList<Node>& nodes, int count);     // stars and marks; hides the others
void ShowWorkBadge(Image& badge, std::shared_ptr<Sprite> sprite);  // as wide as its picture needs
const std::string* WorkTagName(int tagId);                         // none when the table lacks it
ItemInfoPtr OwnedOrEmptyItem(int itemId, ThingType type);

// Points the record at the model's present one. Answers false when the model no longer has the work.
bool RenewWork(AVWorkPtr& work);
// The same, and false also when an event is about another work.
bool RenewWorkIfNamed(AVWorkPtr& work, const AVWorkPtr& named);

class StarVideoAttrItem final : public Component, public IPoolItem<RoleAttr> {
public:
    void SetData(const RoleAttr& attr);
    void BindData(const RoleAttr& attr) override { SetData(attr); }

private:
    Widget<Image> m_Icon{this, "icon", kOptional};
    Widget<TextBase> m_Type{this, "txtType"};
    Widget<TextBase> m_Num{this, "txtNum"};
};

class WorkFaceWidgets {
public:
    WorkFaceWidgets(Component* form, const char* attrPool);

    void RefreshCover(const StarVideoRules::BaseRow& row);
    void RefreshAttr(const Velmark::AVWorkInfo& work);
    void RefreshTopInfo(const Velmark::AVWorkInfo& work, const StarVideoRules::BaseRow& row);  // name and tags

private:
    Widget<Image> m_Cover;
    Widget<Image> m_Quality;
    Widget<ListPool> m_Attrs;
    Widget<TextBase> m_Title;
    WidgetList<Node> m_Tags;
    WidgetList<TextBase> m_TagNames;
};

class WorkScriptWidgets {
public:
    explicit WorkScriptWidgets(Component* form);

    void RefreshBrief(const Velmark::AVWorkInfo& work);
    void RefreshChap(std::shared_ptr<const Velmark::AVWorkInfo> work);  // and shows the first one

private:
    void OnChapToggleSelected(int index);

    Component* m_Form;
    Widget<TextBase> m_Brief;
    Widget<TextBase> m_ChapterTitle;
    Widget<TextBase> m_ChapterContent;
    Widget<CustomToggleGroup> m_Tabs;
    std::shared_ptr<const Velmark::AVWorkInfo> m_Work;
};

class WorkDebrisWidgets {
public:
    explicit WorkDebrisWidgets(Component* form) : m_Icon(form, "debrisIcon"), m_Count(form, "debrisNumText") {}

    void RefreshDebris(const StarVideoRules::BaseRow& row);

private:
    Widget<Image> m_Icon;
    Widget<TextBase> m_Count;
};

}  // namespace CUI::View
