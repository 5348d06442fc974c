/*
 * Keeps one child of a node chosen, and passes each choice on to the pages and to onChoose.
 */
#include "engine/demo/tabs.h"

#include "engine/text/text.h"
#include "engine/ui/button.h"

ENG_CLASS(eng::demo::Tabs, eng::Component, FIELD(chosen), FIELD(pages), FIELD(onChoose), METHOD(Choose))

namespace eng::demo {

constexpr Color kOn{1, 1, 1, 1};
constexpr Color kOff = Color::FromBytes(0xB4, 0x90, 0xB4);

void Tabs::OnCreate() {
    for (int i = 0; i < node->ChildCount(); ++i) {
        if (auto* tab = node->Child(i)->Get<Button>()) tab->onClick.Add(Callback<>(this, [this, i] { Choose(i); }));
    }
    // Puts all tabs and pages in step at the start, and so raises onChoose once.
    Choose(chosen);
}

void Tabs::Choose(int index) {
    chosen = index;
    for (int i = 0; i < node->ChildCount(); ++i) {
        // Each child needs nodes On and Label, even one without a Button.
        const Node* tab = node->Child(i);
        tab->Find("On")->SetActive(i == index);
        tab->Find("Label")->Get<Text>()->SetColor(i == index ? kOn : kOff);
        if (pages && pages->Child(i)) pages->Child(i)->SetActive(i == index);
    }
    onChoose(index);
}

}  // namespace eng::demo
