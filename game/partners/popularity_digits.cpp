/*
 * Draws the popularity level held by the partner model as digit sprites.
 */
#include "game/partners/popularity_digits.h"

#include <algorithm>

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/partners/partner_model.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(PopularityDigits, eng::Component)

namespace CUI::View {

void PopularityDigits::SetLevel() {
    // Two pictures reach 99 at most, so 120 shows as 99; 7 hides the first picture and puts
    // PartnerNum7 in the second.
    const int level = std::clamp(DataAccess::partnerModel->popularityLevel, 0, 99);
    imgNum1->node->SetActive(level >= 10);
    SpriteTool::SetPartner3Icon(Format("PartnerNum{0}", level / 10), imgNum1.Get());
    SpriteTool::SetPartner3Icon(Format("PartnerNum{0}", level % 10), imgNum2.Get());
}

}  // namespace CUI::View
