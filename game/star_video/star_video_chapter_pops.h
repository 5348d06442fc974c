// The chapters of a work: a list to read, and one to write in.
#pragma once

#include "engine/ui/input_field.h"
#include "game/star_video/work_widgets.h"
#include "ui/framework/base_pop.h"

namespace CUI::View {

// Number and mark of a chapter. Its texts are the player's own, or else those of its row.
class StarVideoChapterItem : public Component, public IPoolItem<Velmark::AVChapterInfo> {
public:
    void BindData(const Velmark::AVChapterInfo& chapter) override;

protected:
    virtual void ShowTexts(const std::string&, const std::string&) {}

private:
    Widget<TextBase> m_Number{this, "chapterNum"};
    Widget<Image> m_Mark{this, "chapterImg"};
};

class StarVideoPlotChaptersItem final : public StarVideoChapterItem {
    Widget<TextBase> m_Name{this, "chapterName"};
    Widget<TextBase> m_Brief{this, "chapterBrief"};

    void ShowTexts(const std::string& name, const std::string& brief) override;
};

class StarVideoPlotChangeChaptersItem final : public StarVideoChapterItem {
public:
    void WriteInto(Velmark::AVChapterInfo& chapter) const;

private:
    Widget<InputField> m_Name{this, "chapterName"};
    Widget<InputField> m_Brief{this, "chapterBrief"};

    void ShowTexts(const std::string& name, const std::string& brief) override;
};

class StarVideoPlotChangeChaptersPop final : public BasePop {
public:
    static void OpenUI(const AVWorkPtr& info);
    void InitData(const AVWorkPtr& info);

private:
    using BasePop::InitData;

    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};
    Widget<CustomButton> m_SaveBtn{this, "CustomBtn"};

    void InitUI() override;

    void CreatListHandler();
    void SaveHandler();

    AVWorkPtr m_Work;
    std::vector<Ref<StarVideoPlotChangeChaptersItem>> uiItemList;  // by chapter; none until it shows its texts
};

class StarVideoPlotChaptersPop final : public BasePop {
public:
    void InitData(const AVWorkPtr& info);

private:
    using BasePop::InitData;

    Widget<ListPool> m_ItemGridsPool{this, "ItemsGrids"};
    Widget<CustomButton> m_OpenChangeBtn{this, "CustomBtn"};

    void InitUI() override;

    void OpenChangeHandler();

    AVWorkPtr m_Work;
};

}  // namespace CUI::View
