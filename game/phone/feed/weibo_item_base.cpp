/*
 * Holds what feed entries share: a tappable picture, and a base that writes name, icon, sign and
 * text. Derived entries look up a row and pass it to SetRoleBaseInfo, or call the single setters,
 * and use ShowQuote for quoted posts.
 */
#include "game/phone/feed/weibo_item_base.h"

#include "engine/base/format.h"
#include "game/phone/large_size_pic_ui.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_ext.h"

ENG_CLASS(WeiboPic, ScrollRectButton)
ENG_CLASS(WeiboItemBase, UIBaseBehaviour)

namespace CUI::View {

void WeiboPic::ShowAll(ListPool* list, const std::vector<int>& iconIds) {
    list->SetItem(UIConst::WeiboPic);
    list->Create(iconIds);
    list->node->SetActive(!iconIds.empty());
}

void WeiboPic::OnCreate() {
    ScrollRectButton::OnCreate();
    // Reads the id at the tap, so a reused picture opens what it was last bound to.
    onClickCustom = Callback<>(this, [this] { LargeSizePicUI::OpenUI(m_Cid); });
}

void WeiboPic::BindData(const int& cid) {
    // With 0 the former picture and id stay, so a caller that may have no picture has to hide the
    // node itself.
    if (cid == 0) return;
    m_Cid = cid;
    SpriteTool::SetSpriteByCfg(cid, node->Get<Image>());
}

std::string WeiboItemBase::NameOf(int roleId) {
    const auto* role = MyPhoneModel::GetWeiboRoleInfoCfg(roleId);
    return role ? role->Name : "";
}

void WeiboItemBase::ShowQuote(TextBase* text, const std::string& name, const std::string& content) {
    // The color covers the name and its colon; the content keeps the color of the text.
    UiExt::SetTxt(text, Format("<color=#6F596F>@{0}:</color>{1}", name, content));
}

void WeiboItemBase::SetRoleBaseInfo(const Velmark::Core::Model::WeiboRoleInfoCfg* role) {
    if (!role) return;
    SetName(role->Name);
    SetIcon(role->Icon);
    ShowV(role->IsV == 1);
}

void WeiboItemBase::SetName(const std::string& name) {
    UiExt::SetTxt(m_Name.Get(), name);
}

void WeiboItemBase::SetIcon(int iconId) {
    SpriteTool::SetSpriteByCfg(iconId, m_Icon.Get());
}

void WeiboItemBase::SetContent(const std::string& content) {
    UiExt::SetTxt(m_Content.Get(), content);
}

}  // namespace CUI::View
