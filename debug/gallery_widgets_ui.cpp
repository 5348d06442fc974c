/*
 * Wires a full screen of text effects and input controls, each of which answers on the screen
 * itself with no server involved. InitUI connects the handlers and sets starting values once;
 * OnDisplay then restarts the talk, the remaining time and the motto at every display. Talk relies
 * on InitUI having tied the print effect to its text.
 */
#include "debug/gallery_widgets_ui.h"

#include "engine/base/format.h"
#include "ui/controls/ui_gray.h"
#include "ui/framework/ui_stack_mgr.h"
#include "ui/texts/analytic_link_href.h"

ENG_CLASS(GalleryWidgetsUI, BaseFullScreen)

namespace CUI::View {

void GalleryWidgetsUI::InitUI() {
    m_Back->onClickCustom = [] { UIStackMgr::Instance().PopUIPrevious(UIType::FullScreen); };
    m_TalkBtn->onClickCustom = Bind<&GalleryWidgetsUI::Talk>(this);
    m_ExpBtn->onClickCustom = Bind<&GalleryWidgetsUI::GainLevel>(this);
    m_InputNum->OnValueChangeAct = Bind<&GalleryWidgetsUI::ShowPrice>(this);
    m_InputNum->InitUI(5, 99);
    m_Search->Init(false, Bind<&GalleryWidgetsUI::Search>(this));
    m_Exp->SetValue(m_ExpValue, 100, 0);
    m_Links->OnHrefClick.Add([](const std::string& value) { AnalyticLinkHref::Analytic(value); });
    // Steps by two, so entries 0, 2, 4 and so on turn grey and their neighbours stay as they were
    // for comparison.
    for (size_t i = 0; i < m_Locked.Size(); i += 2)
        UIGray::SetUIGray(m_Locked[i]);
    m_Print.BindTxt(m_Talk.Get());
    AddModes();
}

void GalleryWidgetsUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    Talk();
    ShowRest();
    m_Motto->Play();
}

void GalleryWidgetsUI::Talk() {
    m_Print.Play("晚上好，林小满！灯一亮，台下就安静了。今晚先唱哪一首？");
}

void GalleryWidgetsUI::GainLevel() {
    // The remainder keeps the value within 0 to 99: from 64 the first press gives 134, hence 34,
    // and the next 104, hence 4.
    m_ExpValue = (m_ExpValue + 70) % 100;
    Start(m_Exp->PlayProgress(m_ExpValue, 100, true, {}));
}

void GalleryWidgetsUI::ShowRest() {
    m_Rest->SetText(m_CountDown.GetTime());
}

void GalleryWidgetsUI::ShowPrice(int count) {
    m_Price->SetText(Format("一共 <color=#D46C7F>{0}</color> 钻石", count * 20));
}

void GalleryWidgetsUI::Search(bool isOn, const std::string& text) {
    // No lookup takes place: an active search reports its text as not found, an inactive one
    // brings the hint back.
    m_Found->SetText(isOn ? "没有找到“" + text + "”" : "输入名字，再点搜索");
}

void GalleryWidgetsUI::AddModes() {
    int index = 0;
    for (const char* name : {"自由加入", "需要审批", "只接受邀请", "暂不招人"})
        m_Modes->Add({index++, name, ""});
    // Comes after the loop, so that all four modes, with ids 0 to 3, are in the menu by then.
    m_Modes->Begin();
}

}  // namespace CUI::View
