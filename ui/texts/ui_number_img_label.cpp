/*
 * Raises negative values to 0, so -3 counts as 0, and keeps the number even without a RichText to
 * show it.
 */
#include "ui/texts/ui_number_img_label.h"

#include "ui/framework/ui_ext.h"

ENG_CLASS(UI_NumberImgLabel, eng::Component, FIELD(defaultNumber))

void UI_NumberImgLabel::SetValue(int value) {
    m_Number = std::max(value, 0);
    if (auto* text = node->Get<eng::RichText>()) UiExt::SetSpriteNum(text, m_Number);
}
