// The line of a step: typed into its box, spoken, and left for as long as it takes to read.
#pragma once

#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/framework/names.h"
#include "ui/texts/word_print_effect.h"

namespace Velmark::Core::Model {
struct PlotDialogCfg;
}

namespace CUI::View {

enum class DialogType { Normal, Aside, Black };  // somebody speaks; it is told; it stands alone on a dark screen

class DialogView final : public Component {
public:
    static constexpr int kKeep = 0, kHide = -1;  // in place of a line: what becomes of the box

    void PlayDialog(int dialogId, const Callback<>& callback);
    void Show(bool isShow) { node->SetActive(isShow); }
    void Skip() { m_curDialog.Skip(); }
    void Clear();

private:
    using Line = Velmark::Core::Model::PlotDialogCfg;

    Widget<Node> m_dialogNode{this, "dialogNode"};
    Widget<TextBase> m_dialogTxt{this, "dialogTxt"};
    Widget<Node> m_rolenameNode{this, "rolenameBg"};
    Widget<TextBase> m_rolenameTxt{this, "rolenameTxt"};
    Widget<Node> m_Next{this, "Next"};
    Widget<Node> m_blackdialogNode{this, "blackdialogNode"};
    Widget<TextBase> m_blackdialogTxt{this, "blackdialogTxt"};

    void OnCreate() override;

    void SetType(DialogType type);
    void Speak(const Line& line);
    void OnTyped(const Line& line, const Callback<>& callback);
    void OnKeywordCall(const std::string& keyword);

    WordPrintEffect m_curDialog;
    Timer m_Timer;  // of the time to read
};

}  // namespace CUI::View
