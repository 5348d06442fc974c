// The picker of both chat screens. Emoticons go into the input as codes such as "<%12>", a sticker is sent at once, and
// an earlier phrase takes the place of the input's text.
#pragma once

#include "engine/ui/input_field.h"
#include "game/social/chat/face_pages.h"

namespace CUI::View {

class FaceContentUI final : public Component {
public:
    void SetInputField(InputField* input) { inputField = input; }

    static int JudgeFaceNum(std::string_view text);  // codes that begin in it, closed or not
    static bool CheckFaces(std::string_view text);   // whether it may be sent; if not, a toast has said why

private:
    Widget<CustomToggleGroup> m_TabNav{this, "FaceTabs"};
    Widget<FaceLittleUI> m_Emoticons{this, "faceLittleUI"};
    Widget<FaceBigUI> m_Stickers{this, "faceBigUI"};
    Widget<FaceTalkUI> m_Phrases{this, "faceTalkUI"};

    void OnStart() override;

    static bool IsChatUI();
    static bool IsFriendUI();
    void OnTabSelected(CustomToggle* tab);
    void Face1BtnClickHandler(CustomButton* button);
    void Face2BtnClickHandler(const std::string& sticker);
    void Face3BtnClickHandler(const std::string& phrase);

    int LastToggleId = 0;
    Ref<InputField> inputField;
};

}  // namespace CUI::View
