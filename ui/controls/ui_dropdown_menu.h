// One of several entries, each with a name and a description. The chosen one is shown; a tap unfolds the others.
//
//     for (const auto& mode : modes) m_Modes->Add({mode.id, mode.name, mode.desc});
//     m_Modes->SetSelectItemCallback(Bind<&GuildUI::ChooseMode>(this));  // void ChooseMode(const UIDropdownMenuData&)
//     m_Modes->Begin();
//
// Its template is UIDropdownMenu.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/button.h"
#include "ui/controls/custom_button.h"

namespace CUI::UI {

struct UIDropdownMenuData {
    int Index = 0;  // the owner's
    std::string Name;
    std::string Data;  // the description
};

class UIDropdownMenuItem final : public Button {
public:
    UIDropdownMenuData Data;

    void SetData(const UIDropdownMenuData& data);
    void SetSelectState(bool isSelected);

private:
    Widget<TextBase> m_TxtInfo{this, "txtInfo"};
    Widget<TextBase> m_TxtDesc{this, "txtDesc", kOptional};
    Widget<Node> m_IconSelect{this, "iconSelect", kOptional};
};

class UIDropdownMenu final : public Component {
public:
    using DropdownMenuItemClickCallback = Callback<const UIDropdownMenuData&>;

    bool isDefaultSelectFrist = false;           // Begin chooses the first entry
    bool isRepeatSelectExecuteCallback = false;  // the chosen one can be chosen again

    void SetSelectItemCallback(DropdownMenuItemClickCallback callback) { m_SelectItemCallback = std::move(callback); }
    void Add(const UIDropdownMenuData& data);
    void Begin();  // when all entries are there
    void Clear();  // for other entries and another Begin

    void OnClickIndex(int index, bool isCallback);

private:
    Widget<TextBase> m_TxtFold{this, "txtFold"};
    Widget<TextBase> m_TxtDesc{this, "txtFoldDesc", kOptional};
    Widget<CustomButton> m_DropdownBtn{this, "DropdownLabel"};
    Widget<CustomButton> m_Mask{this, "Mask"};
    Widget<Node> m_ScrollVertList{this, "ScrollVertList"};
    Widget<Node> m_Parent{this, "parent"};
    Widget<UIDropdownMenuItem> m_ItemTemplate{this, "itemTemplate"};

    void OnClickItem(UIDropdownMenuItem* item, bool isCallback);
    void Flip() { Unfold(!m_IsShow); }
    void Fold() { Unfold(false); }
    void Unfold(bool isShow);

    DropdownMenuItemClickCallback m_SelectItemCallback;
    Ref<UIDropdownMenuItem> m_SelectItem;
    std::vector<Ref<UIDropdownMenuItem>> m_ItemShows;
    bool m_IsInitialize = false;
    bool m_IsShow = false;
};

}  // namespace CUI::UI
