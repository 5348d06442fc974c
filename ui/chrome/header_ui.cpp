/*
 * Fills the one shared header bar from a form's table row and passes on what is clicked in it.
 * OpenHeaderUI shows the bar, brings it to the front and then sets state, currencies, help and
 * title. The way back stays in m_OnClickBack until SetUI replaces it. Currency events arrive
 * through AddListeners and refresh only the counts, not the icons or links.
 */
#include "ui/chrome/header_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "game/items/item_prop_manager.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "game/tutorial/new_guide_weak_ui.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(HeaderUI, SharedPart)

using Velmark::Core::Model::UIFormsTableCfg;
using Velmark::Core::Model::UIHeaderCfg;

namespace CUI::View {

constexpr int kBackSound = 4;
constexpr float kSlide = 40;  // units from above
constexpr float kSlideSeconds = 0.22f;
// The order matters: InitUI gives the first entrance button the first form, and so on, so the
// layout needs a button for each name.
constexpr const char* kEntrances[] = {"MailPop", "ChatUI", "FriendUI"};

void HeaderUI::OpenHeaderUI(const UIFormsTableCfg& row, const Callback<>& back, HeaderState state) {
    HeaderUI* header = Shared(Instance, "HeaderUI");
    header->Show(true);
    header->node->ToLast();
    header->m_Entrances->SetActive(row.SocialMenu == 1);
    header->SetState(state);
    header->SetUI(row.HeaderId, back);
    header->SetHelpBtn(row.HelpId);
    header->SetTitle(row.HelpId);
}

void HeaderUI::AddListeners() {
    Listen(ItemPropManager::Event_OnUpdateCurrency, Bind<&HeaderUI::OnUpdateCurrency>(this));
    Listen(EventConstants::NewGuide_WeakGuideCommonHeaderUI, Bind<&HeaderUI::WeakGuideCommonHeaderUI>(this));
}

void HeaderUI::InitUI() {
    m_BackBtn->onClickCustom = Bind<&HeaderUI::OnClickBackBtn>(this);
    for (size_t i = 0; i < std::size(kEntrances); ++i)
        m_EntranceBtns[i]->onClickCustom = [form = kEntrances[i]] { UIManager::Instance().OpenUI(form); };
}

void HeaderUI::OnDisplay() {
    RefreshWidget();
    // From() turns the move round: the bar starts at the offset and slides to its own place.
    MoveAnchoredY(node, kSlide, kSlideSeconds).From();
}

void HeaderUI::OnHide() {
    NewGuideWeakUI::HideUI();
}

void HeaderUI::SetUI(int headerId, const Callback<>& back) {
    m_OnClickBack = back;
    SetResUI(headerId);
}

void HeaderUI::SetResUI(int headerId) {
    // Header 0 uses this blank row, so each ResAdd gets currency 0 and hides itself.
    const UIHeaderCfg none{};
    const UIHeaderCfg* row = headerId == 0 ? &none : ConfigService::Instance().UIHeaderCfgList.GetOne(headerId);
    // An id without a row leaves the currencies as they were.
    if (!row) return;
    m_ResArr[0]->SetUI(row->Currency1, Link{row->FormId1}, Link{row->AddFormId1});
    m_ResArr[1]->SetUI(row->Currency2, Link{row->FormId2}, Link{row->AddFormId2});
    m_ResArr[2]->SetUI(row->Currency3, Link{row->FormId3}, Link{row->AddFormId3});
}

void HeaderUI::SetHelpBtn(int helpId) {
    m_HelpInfoBtn->helpInfoID = helpId;
    m_HelpInfoBtn->node->SetActive(helpId != 0);
}

// Forms are called as their help is.
void HeaderUI::SetTitle(int helpId) {
    const auto* help = ConfigService::Instance().HelpCfgList.GetOne(helpId);
    // Without a row of help the button just reads "返回".
    m_BackBtn->SetLabel(help ? help->Tittle : "返回");
}

void HeaderUI::SetState(HeaderState state) {
    m_Res->SetActive(state != HeaderState::BackOnly);
    m_BackBtn->Show(state != HeaderState::Main);
}

void HeaderUI::OnUpdateCurrency() {
    for (size_t i = 0; i < m_ResArr.Size(); ++i)
        m_ResArr[i]->ShowCount();
}

void HeaderUI::OnClickBackBtn() {
    ToolKit::PlayUISound(kBackSound);
    // Hiding comes before the callback. The callback may open a form that shows this same bar
    // again, and hiding afterwards would take it away from that form.
    Show(false);
    // A copy is called because SetUI may replace m_OnClickBack while the callback still runs.
    const Callback<> back = m_OnClickBack;  // leads to a form with a way back of its own
    back();
}

void HeaderUI::WeakGuideCommonHeaderUI(const GEvent& event) {
    constexpr int kArrowBelow = 4;
    DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg(event.data.Get<std::string>(), m_BackBtn.Get(), kArrowBelow,
                                                         UINodesManager::kAbovePops);
}

}  // namespace CUI::View
