/*
 * Shows attributes in a form that animates itself away. The static OpenUI fills it and calls
 * Leave, whose longer animation ends in OnEnd, which closes the form and runs the callback. A form
 * that is still there is ended first, so its callback runs before the new one opens.
 */
#include "ui/widgets/properties_grow_ui.h"

#include "engine/ui/group.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(PropertiesGrowUI, BasePop)

namespace CUI::View {

constexpr float kLeaveSeconds = 0.5f;

static std::string TitleOf(AttrChangeFlag flag) {
    switch (flag) {
        case AttrChangeFlag::RoleLvup:
            return "升级成功";
        case AttrChangeFlag::Dress:
            return "穿戴成功";
        case AttrChangeFlag::Intensify:
            return "强化成功";
        // Other changes open the form with an empty title.
        default:
            return "";
    }
}

void PropertiesGrowUI::OpenUI(AttrChangeFlag flag, const std::vector<RoleAttr>& attrs, const Callback<>& callback) {
    OpenUI(TitleOf(flag), attrs, callback);
}

void PropertiesGrowUI::OpenUI(const std::string& title, const std::vector<RoleAttr>& attrs,
                              const Callback<>& callback) {
    if (attrs.empty()) return;
    if (auto* last = dynamic_cast<PropertiesGrowUI*>(UIManager::Instance().GetUIIfExist("PropertiesGrowUI")))
        last->OnEnd();
    auto* form = UIManager::Instance().OpenUI<PropertiesGrowUI>();
    if (!form) return;
    form->m_Callback = callback;
    form->m_Title->SetText(title);
    form->m_AttrsList->Create(attrs);
    form->Leave();
}

static Sequence RiseAndFade(Node* part, float y, float delay) {
    return Sequence()
        .Wait(delay)
        .Append(FadeTo(part->GetOrAdd<Group>(), 0, kLeaveSeconds))
        .Join(MoveYTo(part, y, kLeaveSeconds));
}

void PropertiesGrowUI::Leave() {
    RiseAndFade(m_Title->node, 200, 0.5f);
    // The title is gone after 0.5 + 0.5 = 1 s, the list after 0.7 + 0.5 = 1.2 s. The end hangs on
    // the list because it leaves last.
    RiseAndFade(m_AttrsList->node, 144, 0.7f).Call(Bind<&PropertiesGrowUI::OnEnd>(this));
}

void PropertiesGrowUI::OnEnd() {
    // Moved to a local first, as the form may not outlive its release. The emptied member also
    // keeps a second OnEnd from running the callback again.
    const Callback<> ended = std::exchange(m_Callback, {});
    ReleaseSelf();
    ended();
}

}  // namespace CUI::View
