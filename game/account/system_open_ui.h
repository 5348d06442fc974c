#pragma once

#include "engine/text/text.h"
#include "ui/framework/base_event_pop.h"

namespace CUI::View {

// Tells that a system has opened, and points at the widget that leads to it. No touches count meanwhile.
class SystemOpenUI final : public BaseEventPop {
public:
    static void OpenUI(int cid);  // a row of SystemOpenCfg

    void ReleaseSelf() override;

private:
    Widget<Text> m_BannerText{this, "BannerText"};
    Widget<Node> m_EffectNode{this, "EffectNode"};
    Widget<Node> m_Banner{this, "Banner"};

    void InitUI() override;
    void OnDestroy() override;

    void OpenSystem(int cid);
    void PlayBanner(const std::string& name);
    void PlayUnlockEffect(int type, const Node& entry);
    void LockInput(bool locked);

    bool m_LocksInput = false;
};

}  // namespace CUI::View
