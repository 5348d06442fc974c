#pragma once

#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The attributes of a card at the first and at the highest level.
class AttrsDetailPreviewUI final : public BasePop {
public:
    static void OpenUI(int cardId);
    void SetUI(int cardId);

private:
    Widget<TextBase> m_HighestTitle{this, "Label2"};
    Widget<ListPool> m_AttrList1{this, "AttrList1"};
    Widget<ListPool> m_AttrList2{this, "AttrList2"};
};

// The attributes of a piece of equipment as it comes, and fully strengthened.
class AttrsDetailPreviewUI2 final : public BasePop {
public:
    static void OpenUI(int epId);
    void SetUI(int epId);

private:
    Widget<ListPool> m_AttrList1{this, "AttrList1"};
    Widget<ListPool> m_AttrList2{this, "AttrList2"};
};

}  // namespace CUI::View
