/*
 * Lets a timeline drive captions and sounds: PrepareFrame sets the text only in a frame where
 * CaptionId has changed, and the sounds are started by their index in the lists.
 */
#include "game/story/plot_cg_dialog.h"

#include "res/sound/sound_manager.h"

ENG_CLASS(PlotCGDialog, eng::Component, FIELD_AS(Id, CaptionId), FIELD(Ids), FIELD(Contents), FIELD(Auidos), FIELD(BGM),
          METHOD(PrepareFrame), METHOD(PlayBGM), METHOD(PlayAudio))

void PlotCGDialog::PrepareFrame() {
    if (std::exchange(LastId, CaptionId) != CaptionId) PlayDialog();
}

void PlotCGDialog::PlayDialog() {
    if (TextComp) TextComp->SetText(GetContent(CaptionId));
}

std::string PlotCGDialog::GetContent(int id) const {
    // The shorter list sets the bound, since Ids and Contents are filled separately. An unknown id
    // gives an empty caption.
    for (size_t i = 0; i < std::min(Ids.size(), Contents.size()); ++i) {
        if (Ids[i] == id) return Contents[i];
    }
    return "";
}

void PlotCGDialog::PlayBGM(int index) {
    // A negative index becomes a huge size_t, so the one comparison below rejects -1 as well.
    const auto place = static_cast<size_t>(index);
    if (place < BGM.size() && BGM[place]) SoundManager::Instance().PlayPlotBGMSound(BGM[place]);
}

void PlotCGDialog::PlayAudio(int index) {
    const auto place = static_cast<size_t>(index);
    if (place < Auidos.size() && !Auidos[place].empty()) SoundManager::Instance().PlayPlotSound(Auidos[place]);
}
