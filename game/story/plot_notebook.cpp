/*
 * Fades a page in, prints its text letter by letter, signs it and waits for a tap to fade out and
 * call back. The methods hand over to one another through the callbacks of the tween and the print
 * effect, while m_IsPlaying tells a tap whether its turn has come.
 */
#include "game/story/plot_notebook.h"

#include "config/config_service.h"
#include "game/account/player_role_info.h"

ENG_CLASS(PlotNotebook, UIBaseBehaviour)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {

void PlotNotebook::OnCreate() {
    constexpr int kLettersPerSecond = 12;
    UIBaseBehaviour::OnCreate();
    m_AlphaCG = node->GetOrAdd<Group>();
    m_AlphaCG->alpha = 0;
    m_CurWordEffect.BindTxt(m_Content.Get());
    m_CurWordEffect.charsPerSecond = kLettersPerSecond;
    m_MaskBtn->onClickCustom = Bind<&PlotNotebook::OnClickMask>(this);
}

void PlotNotebook::Play(int plotid, int stepid, Callback<> callback) {
    const auto* page = ConfigService::Instance().PlotNotebooksCfgList.Find(
        [=](const auto& row) { return row.PlotId == plotid && row.StepId == stepid; });
    if (!page) return callback();
    m_IsPlaying = true;
    node->SetActive(true);
    OnNoteBookEnd = std::move(callback);
    TweenAlpha(1,
               {this, [this, page] { m_CurWordEffect.Play(page->Content, Bind<&PlotNotebook::OnContentEnd>(this)); }});
}

void PlotNotebook::TweenAlpha(float target, Callback<> callback) {
    constexpr float kSeconds = 1;
    m_curTween.Kill();
    m_curTween = FadeTo(m_AlphaCG, target, kSeconds).OnDone(std::move(callback));
}

void PlotNotebook::OnContentEnd() {
    m_Sign->SetText(PlayerRoleInfo::Name);
    m_IsPlaying = false;
}

void PlotNotebook::OnClickMask() {
    // The tap that starts the fade also raises the flag, so a second one can't start it again.
    if (!std::exchange(m_IsPlaying, true)) TweenAlpha(0, Bind<&PlotNotebook::EndCall>(this));
}

void PlotNotebook::EndCall() {
    ResetData();
    // Emptied before it is called, so a callback that plays another page keeps the one it sets.
    std::exchange(OnNoteBookEnd, {})();
}

void PlotNotebook::ResetData() {
    // m_AlphaCG is set only in OnCreate, and the stage may be cleared before that.
    if (!Created()) return;
    m_curTween.Kill();
    m_CurWordEffect.Clear();
    m_AlphaCG->alpha = 0;
    m_Sign->SetText("");
    node->SetActive(false);
}

}  // namespace CUI::View
