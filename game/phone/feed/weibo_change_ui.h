#pragma once

#include "engine/ui/image.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Tells once whom the player has come to follow, and after that whom no longer.
class WeiboChangeUI final : public BasePop {
public:
    static inline Ref<WeiboChangeUI> Instance;

    static void OpenUI();  // if there is such news

private:
    Widget<Image> m_IconTitle{this, "IconTitle"};
    Widget<ListPool> m_ItemPool{this, "ItemsGrids"};

    void Announce();
};

}  // namespace CUI::View
