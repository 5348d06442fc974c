/*
 * Each tap on the send button turns one page, to 1, 2 and 3, and the fourth tap ends the call.
 */
#include "game/story/sf_wechat.h"

ENG_CLASS(SFWechat, Interaction)

namespace CUI::View {

void SFWechat::OnCreate() {
    Interaction::OnCreate();
    m_SendBtn->onClickCustom = Bind<&SFWechat::OnClickBtn>(this);
}

void SFWechat::OnClickBtn() {
    constexpr int kLastPage = 3;
    count == kLastPage ? EndCall() : snap->TurnTo(++count);
}

}  // namespace CUI::View
