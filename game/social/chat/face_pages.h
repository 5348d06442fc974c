// The three pages of the emoticon panel.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"

namespace CUI::View {

// Emoticons. Each button is named by its id.
class FaceLittleUI final : public Component {
public:
    void SetAction(const Callback<CustomButton*>& action);
};

class FaceBigUIItem final : public CustomToggle {
public:
    void SetFace(const std::string& name);
    const std::string& GetFaceName() const { return faceName; }

private:
    Widget<Image> m_BigFace{this, "bigFace"};
    std::string faceName;
};

// Stickers: the cat's, and those of the player's sex.
class FaceBigUI final : public Component {
public:
    void SetAction(Callback<std::string> picked);

private:
    Widget<CustomToggleGroup> m_ItemsSelectGroup{this, "Stickers"};

    void OnItemSelected(CustomToggle* toggle);

    std::vector<std::string> bigFaceNameList;
    Callback<std::string> action;
};

class FaceTalkUIItem final : public CustomToggle {
public:
    void SetTalkInfo(const std::string& info);
    const std::string& GetTalkInfo() const { return talkInfo; }

private:
    Widget<TextBase> m_Text{this, "text"};
    std::string talkInfo;
};

// What the player has said before.
class FaceTalkUI final : public Component {
public:
    void SetAction(Callback<std::string> picked);
    void RefreashUI(const std::vector<std::string>& phrases);

private:
    Widget<CustomToggleGroup> m_ItemsSelectGroup{this, "Phrases"};
    Widget<Node> m_NoPhrases{this, "NoPhrases"};

    void OnItemSelected(CustomToggle* toggle);

    Callback<std::string> action;
};

}  // namespace CUI::View
