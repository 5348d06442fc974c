#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"

class ItemInfoBase;
enum class Link;

namespace CUI::View {

// A form that the header bar opens for a currency is told which.
struct IResExtend {
    virtual void SetResUI(const std::shared_ptr<ItemInfoBase>& item) = 0;

protected:
    ~IResExtend() = default;
};

// A currency in the header bar: what the player has of it. It leads to one form, its plus to another. Either
// button may be missing.
class ResAdd final : public Component {
public:
    // A row of ItemsCfg; without one, 0, it is hidden. Either link may lead nowhere.
    void SetUI(int currency, Link link, Link addLink);
    void ShowCount();

    void OnCreate() override;

private:
    Widget<Image> m_Icon{this, "resIcon"};
    Widget<TextBase> m_ResCount{this, "resCount"};
    Widget<CustomButton> m_AddBtn{this, "addBtn", kOptional};

    void Goto(Link link) const;

    int m_Currency = 0;
    Link m_Link{};
    Link m_AddLink{};
};

}  // namespace CUI::View
