// A member of the band picks two labels that no other member has.
#pragma once

#include "config/rows/guild.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/pool_item.h"

namespace CUI::View {

// One label in the list. It can be picked only while the model doesn't report it as taken.
class TagItem final : public CustomToggle, public IPoolItem<Velmark::Core::Model::MemberLabelCfg> {
public:
    int TagId = 0;

private:
    Widget<Text> m_Mark{this, "Mark"};
    Widget<Text> m_Label{this, "OOlabel"};

    using CustomToggle::BindData;
    // The using-declaration above keeps CustomToggle's own BindData overloads visible, which this
    // one would otherwise hide.
    void BindData(const Velmark::Core::Model::MemberLabelCfg& row) override;
};

class ActTagsSelectUI final : public BasePop {
public:
    static void OpenUI();

private:
    // Both the most that MaySwitch lets through and the least that Confirm accepts, so exactly two
    // labels are sent.
    static constexpr size_t kLabelsEach = 2;

    Widget<Text> m_Tips{this, "Tips"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    Widget<CustomToggleGroup> m_ItemsGrids{this, "ItemsGrids"};

    void AddListeners() override;
    void InitUI() override;
    void AskServer() override;

    void Refresh();
    std::vector<int> Picked() const;  // in the order of the list
    // Not a silent test: a refusal also shows a toast.
    bool MaySwitch(bool toOn) const;
    void Confirm();
};

}  // namespace CUI::View
