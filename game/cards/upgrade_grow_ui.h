#pragma once

#include "engine/ui/image.h"
#include "ui/framework/base_event_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The player has a new level: what it has brought.
class UpgradeGrowUI final : public BaseEventPop {
public:
    static void OpenQueued(const GEvent& event);  // PopEventType::PLAYER_LEVELUP
    void SetUI(int curlevel, int bfLv, bool isPlayer);

    void ReleaseSelf() override;

private:
    Widget<Node> m_EffectNode{this, "EffectNode"};
    Widget<Image> m_Title{this, "Title"};
    Widget<RichText> m_Lv{this, "Lv"};
    Widget<ListPool> m_AttrList{this, "AttrList"};
    Widget<Node> m_TapHint{this, "TapHint"};  // while a tap counts

    bool m_isPlayer = false;
};

}  // namespace CUI::View
