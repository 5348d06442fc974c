// What an input field draws over its text while it is edited: cursor, selection, and a line below what is composed.
#pragma once

#include "engine/text/text.h"

namespace eng {

class InputMarks final : public Graphic {
public:
    static constexpr float kCursorWidth = 2;

    // In the bytes of the text.
    struct Range {
        size_t from = 0, to = 0;
        friend bool operator==(const Range&, const Range&) = default;
    };

    static InputMarks* Create(TextBase* label);

    void Show(size_t cursor, Range composed, Range selected);

    void OnFrame() override;
    void OnDestroy() override;

private:
    void BuildMesh(Mesh& mesh) override;
    void TellKeyboard();

    Ref<TextBase> m_Label;
    size_t m_Cursor = 0;
    Range m_Composed;
    Range m_Selected;
    int64_t m_Since = 0;  // the cursor was last moved
    bool m_Lit = true;
};

}  // namespace eng
