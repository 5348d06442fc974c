// What the forms of the gigs have in common.
#pragma once

#include <string>
#include <vector>

#include "proto/messages_fwd.h"

class RoleBase;
namespace eng {
class Image;
}

namespace CUI::View {

void OpenGigInterview(int placeId, int stageId);  // by the pop-up before the battle

std::vector<const RoleBase*> GigWorkers(const Velmark::PlaceInfo& place);  // the best card first
std::string GigRateText(float rate);                                       // "1.3", "2"
void ShowGigRewardIcon(int itemId, eng::Image* image);

}  // namespace CUI::View
