#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/framework/names.h"

namespace CUI::View {

// What something costs: a currency and an amount.
class MoneyConsume final : public Component {
public:
    void SetUI(int cid, int count);
    void RefreshCount(int count);

private:
    Widget<Image> m_Icon{this, "Icon", kOptional};
    Widget<TextBase> m_CostNum{this, "CostNum", kOptional};
};

}  // namespace CUI::View
