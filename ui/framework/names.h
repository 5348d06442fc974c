// The namespaces of the interface: forms live in CUI::View, controls in CUI::UI. Both see the engine without eng::, and
// everybody else sees both.
#pragma once

namespace eng {}

namespace CUI {
using namespace eng;
namespace UI {}
namespace View {
using namespace UI;
}
}  // namespace CUI

using namespace CUI::View;
using namespace CUI::UI;
