#include "ui/framework/base_pop.h"

namespace CUI::View {

// No message carries past challenges, so it shows only what its template says.
class GradeChallengeRecordPop final : public BasePop {};

}  // namespace CUI::View

ENG_CLASS(GradeChallengeRecordPop, BasePop)
