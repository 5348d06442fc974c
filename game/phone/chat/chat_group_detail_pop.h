#pragma once

#include "engine/ui/image.h"
#include "game/phone/chat/chat_contact_data.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

class ChatGroupMemberItem final : public Component, public IPoolItem<int> {
    Widget<Image> m_Icon{this, "Icon"};
    Widget<TextBase> m_NameLabel{this, "NameLabel"};

    void BindData(const int& roleId) override;
};

// The first members of a group. The badges of leader and administrator stand over the first two places.
class ChatGroupDetailPop final : public BasePop {
public:
    static void OpenUI(const ChatContactData& group);

private:
    Widget<TextBase> m_Title{this, "Title"};
    Widget<ListPool> m_ItemsGrids{this, "ItemsGrids"};
    Widget<Node> m_More{this, "More"};
    Widget<Node> m_Host{this, "Host"};
    Widget<Node> m_Admin{this, "Admin"};

    void SetUI(const ChatContactData& group);
};

}  // namespace CUI::View
