// The red dot on its node, mostly "Redpoint" of a button or a tab. Templates say what it tells of: `tipType=GuildBtn`.
// Items of a list say it with Show each time they are bound.
#pragma once

#include "engine/scene/component.h"
#include "ui/reddot/tip_type.h"

class UI_RedTip : public eng::Component {
public:
    TipType tipType = TipType::None;
    int32_t key = 0;
    bool AutoInit = true;  // begins by itself; its node has to be active for that
    bool IsActive = false;

    void Show(TipType type, int32_t id = 0);  // tells of that from now on
    void Init();
    void Reset();
    void FlushState();

    virtual void SetActiveTip(bool value);  // shows or hides the node

protected:
    void OnStart() override;
};
