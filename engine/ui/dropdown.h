#pragma once

#include <string>
#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/selectable.h"

namespace eng {

// Shows one of several texts and opens the list of all. Below it lie the text "Caption" and the hidden node "List", in
// which the node "Item" is copied for each option; a node "Mark" in it shows only on the chosen one.
class Dropdown : public Selectable, public PointerClickHandler, public SubmitHandler {
public:
    const std::vector<std::string>& Options() const { return m_Options; }
    void SetOptions(std::vector<std::string> options);
    void AddOptions(const std::vector<std::string>& options);
    void AddOptionsFirst(const std::vector<std::string>& options);

    int Chosen() const { return m_Chosen; }
    void Choose(int index);  // stays within the options
    Event<int> onChange;

    // Stands there until the next choice.
    void SetCaption(std::string text);

    // The list lies above everything and closes on a tap beside it.
    void Open();
    void Close();
    bool IsOpen() const { return static_cast<bool>(m_Screen); }

    void OnCreate() override;
    void OnDisable() override;
    void OnPointerClick(PointerEvent&) override { Open(); }
    void OnSubmit() override { Open(); }

private:
    template <class T>
    friend struct ClassMembers;

    void ShowChosen();
    void FillList(Node* list);

    Widget<TextBase> m_Caption{this, "Caption", kOptional};
    Widget<Node> m_List{this, "List"};
    Widget<Node> m_Item{this, "Item"};
    std::vector<std::string> m_Options;
    int m_Chosen = 0;
    Ref<Node> m_Screen;  // holds the open list, and catches the taps beside it
};

}  // namespace eng
