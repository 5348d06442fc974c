// What the entries of the feed's lists are made of.
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/phone/my_phone_model.h"
#include "ui/controls/scroll_rect_button.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// A small picture; a tap shows it large.
class WeiboPic final : public ScrollRectButton, public IPoolItem<int> {
public:
    // A list of them takes no room while it is empty.
    static void ShowAll(ListPool* list, const std::vector<int>& iconIds);

    using ScrollRectButton::BindData;
    void BindData(const int& cid) override;

    void OnCreate() override;

private:
    int m_Cid = 0;
};

// Who says what.
class WeiboItemBase : public UIBaseBehaviour {
public:
    // Stands for the player's name until a text is shown, so that the name shows as it was typed.
    static constexpr const char* kPlayer = "%player";

    static std::string NameOf(int roleId);  // empty without a row

protected:
    static void ShowQuote(TextBase* text, const std::string& name, const std::string& content);

    void SetRoleBaseInfo(const Velmark::Core::Model::WeiboRoleInfoCfg* role);
    void SetName(const std::string& name);
    void SetIcon(int iconId);
    void ShowV(bool isShow) { m_VSign->node->SetActive(isShow); }
    void SetContent(const std::string& content);

private:
    Widget<TextBase> m_Name{this, "Name"};
    Widget<Image> m_Icon{this, "Icon"};
    Widget<Image> m_VSign{this, "VSign"};
    Widget<TextBase> m_Content{this, "ContentTxt"};
};

}  // namespace CUI::View
