// Stops a story for an answer of the player, by rows of PlotInteractiveCfg.
#pragma once

#include "game/story/interaction.h"

namespace CUI::View {

class InteractManager final : public Component {
public:
    void Play(int id, const Callback<>& endAct);  // also calls back when it can't be played
    void Release();                               // without calling back

private:
    static std::string GetResNameById(int type);
    Interaction* GetFromPool(const std::string& name);

    Ref<Interaction> m_CurInter;
};

}  // namespace CUI::View
