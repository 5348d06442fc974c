// An envelope in the list of the mail box.
#pragma once

#include "core/event_manager.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/social/mail_model.h"
#include "ui/controls/custom_toggle.h"

namespace CUI::View {

// What a mail says: its own texts, or those of its template.
struct MailTexts {
    explicit MailTexts(const Velmark::MailInfo& mail);
    std::string sender;
    std::string title;
    std::string content;
};

class MailItem final : public CustomToggle {
public:
    void InitData(const MailModel::Mail& info);
    const MailModel::Mail& GetData() const { return curInfo; }
    void SetSelect(bool isSelected);  // which reads it

private:
    Widget<TextBase> m_Title{this, "txtTitle"};
    Widget<TextBase> m_Time{this, "txtTime"};
    Widget<Image> m_Read{this, "read"};
    Widget<Node> m_Gift{this, "gift"};
    Widget<Node> m_Selected{this, "selected"};

    void OnCreate() override;
    void OnDestroy() override;

    void GetOneItemBackHandler(const GEvent& event);
    void UpdateOneMailHandler(const GEvent& event);
    void ShowMarks();

    MailModel::Mail curInfo;
};

}  // namespace CUI::View
