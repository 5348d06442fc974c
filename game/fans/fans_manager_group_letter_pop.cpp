/*
 * Fills the pop-up with the subject, body and author of one letter, choosing each by the player's
 * sex and decoding it; the row is not kept.
 */
#include "game/fans/fans_manager_group_letter_pop.h"

#include "game/fans/fans_texts.h"

ENG_CLASS(FansManagerGroupLetterPop, BasePop)

namespace CUI::View {

void FansManagerGroupLetterPop::SetCfg(const Velmark::Core::Model::FansClassLetterCfg& cfg) {
    m_Subject->SetText(DecodedText(OfPlayersSex(cfg.LetterTitle1, cfg.LetterTitle2)));
    m_Letter->SetText(DecodedText(OfPlayersSex(cfg.Letter1, cfg.Letter2)));
    m_Author->SetText(DecodedText(OfPlayersSex(cfg.LetterAuthor1, cfg.LetterAuthor2)));
}

}  // namespace CUI::View
