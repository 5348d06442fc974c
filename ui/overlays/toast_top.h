#pragma once

#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "ui/framework/names.h"

namespace CUI::View {

// A short message that rises, stays and fades.
class ToastItem final : public Component {
public:
    bool IsDuration = false;  // it shows a message

    void ShowInfo(const std::string& desc, float duration);

    void OnCreate() override { m_Rest = node->LocalPosition(); }

private:
    Widget<TextBase> m_Text{this, "Text"};

    void FitText();
    void ToAlpha();
    void ResetUI();

    Vec3 m_Rest;
    Tween m_Rise;
};

// All toasts. When each of its items shows one, further ones are dropped.
class ToastTop final : public Component {
public:
    void ShowInfo(const std::string& desc, float duration);
    static void Place();  // above alerts, and below what they and new things say

    void OnCreate() override { s_Instance = this; }

private:
    Widget<Node> m_Items{this, "Items"};
    WidgetList<ToastItem> m_ItemList{this, "Item"};
    static inline Ref<ToastTop> s_Instance;
};

}  // namespace CUI::View
