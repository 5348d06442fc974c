// The captions and sounds of a CG. Its timeline sets the id, calls PrepareFrame in each frame, and starts the sounds.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"

class PlotCGDialog final : public eng::Component {
public:
    int CaptionId = 0;     // "Id" for templates and clips
    std::vector<int> Ids;  // of the captions
    std::vector<std::string> Contents;
    std::vector<std::string> Auidos;  // voices
    std::vector<uint32_t> BGM;

    void PrepareFrame();
    void PlayBGM(int index);
    void PlayAudio(int index);

private:
    eng::Widget<eng::TextBase> TextComp{this, "TextComp", eng::kOptional};

    void PlayDialog();
    std::string GetContent(int id) const;

    int LastId = 0;
};
