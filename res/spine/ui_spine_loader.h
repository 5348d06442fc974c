// Shows an animated figure on a form. It stands on the node where the figure is to be:
//
//     m_Singer->BeginLoad("ui_loadingnvzhu", {this, [this] { m_Singer->SetScalePos(0.18f, {}); }});
#pragma once

#include <string>

#include "engine/figures/skeleton.h"

class UISpineLoader final : public eng::Component {
public:
    eng::Ref<eng::SkeletonGraphic> spineGraphic;
    eng::Ref<eng::Node> spineGo;
    std::string curSpineName;

    // Shows its animation "idle". The callback runs when it is there, and never when there is no such figure.
    void BeginLoad(const std::string& spineName, const eng::Callback<>& done = {});
    void Clear();  // a load that is under way ends, too

    // For cells that are used again: the figure comes from UISpineCache when it is there, and goes back to it.
    void TakeOrLoad(const std::string& spineName, const eng::Callback<>& done = {});
    void GiveBack();

    void SetScalePos(float scale, eng::Vec3 pos);
    void SetAnimation(const std::string& name);
    void SetRaycastTarget(bool on);
    void ChangeAllSkin(const std::string& newSkinName);

private:
    void Place(eng::Node* figure);
    void RemoveFigure();

    eng::Callback<> m_DoneFn;
    int m_Wanted = 0;  // counts the wishes; only the last one is still wanted
};
