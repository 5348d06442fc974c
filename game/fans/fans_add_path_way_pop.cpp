/*
 * One handler serves all the buttons. InitUI numbers them by their place in the list, and
 * OpenPathWay takes that number to choose a link, closes the pop-up and goes there.
 */
#include "game/fans/fans_add_path_way_pop.h"

#include <array>

#include "config/links.h"
#include "ui/framework/link_navigation.h"

ENG_CLASS(FansAddPathWayPop, BasePop)

namespace CUI::View {

void FansAddPathWayPop::InitUI() {
    BasePop::InitUI();
    for (size_t i = 0; i < m_PathBtns.Size(); ++i) {
        m_PathBtns[i]->btnIndex = static_cast<int>(i);
        m_PathBtns[i]->onClickCustom = Bind<&FansAddPathWayPop::OpenPathWay>(this);
    }
}

void FansAddPathWayPop::OpenPathWay(CustomButton* button) {
    // A button's index is its place here, so the order has to match the buttons, and there can't
    // be more buttons than links.
    constexpr std::array kLinks{Link::Phone, Link::FanClub, Link::FansGoodCauses, Link::Story};
    const auto way = static_cast<size_t>(button->btnIndex);
    OnClickCloseBtn(button);
    LinkNavigation::UILink(kLinks[way]);
}

}  // namespace CUI::View
