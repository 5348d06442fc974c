// The advisors, of whom each finalist invites one.
#pragma once

#include <string>

#include "config/rows/faction_show.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// Bound to a pointer to a configuration row, which is read during BindData only; the item keeps
// values, not the pointer.
class TutorsChooseItem final : public Component, public IPoolItem<const Velmark::Core::Model::FactionShowAdvisorCfg*> {
    Widget<Node> m_InviteMark{this, "InviteMark"};
    Widget<Text> m_RoleName{this, "roleName"};
    Widget<Text> m_RoleLabel{this, "roleLabel"};
    Widget<Text> m_EffectDesc{this, "effectDesc"};
    Widget<Image> m_RolePic{this, "rolePic"};
    Widget<CustomButton> m_InviteBtn{this, "InviteBtn"};

    void BindData(const Velmark::Core::Model::FactionShowAdvisorCfg* const& row) override;

    void Invite();

    int m_TutorId = 0;
    std::string m_tutorName;
};

class TutorsChooseUI final : public BasePop {
public:
    // Gives the confirm callback of an item a way to the page. It has to be tested before use, as
    // there may be no page at that time.
    static inline Ref<TutorsChooseUI> Instance;

    static void OpenUI();
    // Opens the base's close handler to the items; the button is null because no click on the page
    // is behind it.
    void Close() { OnClickCloseBtn(nullptr); }

private:
    Widget<ListPool> m_TutorsList{this, "TutorsList"};
    Widget<Text> m_Tips{this, "Tips"};

    void InitUI() override;
    // Refills the list each time, whereas the tips are set once in InitUI.
    void OnDisplay() override;
};

}  // namespace CUI::View
