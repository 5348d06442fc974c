/*
 * Counts the unread mails again after each change to the list or to a single mail. The number is
 * taken from the model every time, so the events need to carry nothing for it.
 */
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/social/mail_model.h"
#include "ui/framework/base_event_listener.h"

namespace CUI::View {

// A badge with the number of unread mails. It hides itself while there are none.
class MailUnreadCount final : public BaseEventListener {
    Widget<TextBase> m_UnreadCount{this, "unreadCount"};

    void AddListeners() override {
        Listen(EventConstants::MailModel_GetMailList, Bind<&MailUnreadCount::Enable>(this));
        Listen(EventConstants::MailModel_UpdateOneMail, Bind<&MailUnreadCount::Enable>(this));
        // Counts at once, as the list may have come before this began to listen.
        Enable();
    }

    void Enable() {
        // A model that doesn't exist yet counts as 0 and so hides the badge.
        const int count = DataAccess::mailModel ? DataAccess::mailModel->GetUnReadMailNum() : 0;
        m_UnreadCount->SetText(std::to_string(count));
        node->SetActive(count != 0);
    }
};

}  // namespace CUI::View

ENG_CLASS(MailUnreadCount, BaseEventListener)
