// What asks the player within a story. It is made for one question, and answers by pushing a story.
#pragma once

#include "ui/framework/ui_base_behaviour.h"

namespace Velmark::Core::Model {
struct PlotInteractiveCfg;
}

namespace CUI::View {

class Interaction : public UIBaseBehaviour {
public:
    using Row = Velmark::Core::Model::PlotInteractiveCfg;
    enum Type { kAgainstTime = 1, kChoice, kCall, kChat };

    bool IsPlaying = false;

    virtual void Play(const Row& row, Callback<> endCall);
    virtual void Release();

protected:
    std::vector<int> Stories() const;  // none when one of them is no number
    std::vector<std::string> Labels() const;

    void Push(int plotId);  // and ends
    void EndCall();

    const Row* m_Data = nullptr;

private:
    Callback<> m_endCall;
};

}  // namespace CUI::View
