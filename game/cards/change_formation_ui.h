#pragma once

#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/cards/formation_data.h"
#include "ui/framework/base_full_screen.h"
#include "ui/lists/drag2d_handler.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The card of a position. That of an empty one is hidden, but has its place and gives it up like any other.
class ChangeFormationItem final : public Drag2DHandler, public IPoolItem<FormationData> {
public:
    FormationData Data;

    void BindData(const FormationData& data) override;

private:
    Widget<TextBase> m_RoleName{this, "RoleName"};
    Widget<Image> m_Profession{this, "Profession"};
    Widget<Image> m_RolePic{this, "RolePic"};
    Widget<Image> m_Quality{this, "Quality"};

    void OnPosIndexChange() override { Data.FormatPos = CurIndex() + 1; }
};

// Cards are dragged from place to place; each move is sent at once.
class ChangeFormationUI final : public BaseFullScreen {
    Widget<TextBase> m_CurMembers{this, "CurMembers"};
    Widget<ListPool> m_SortList{this, "SortList"};
    Widget<ListPool> m_RoleList{this, "RoleList"};
    Widget<Node> m_PosSlots{this, "PosSlots"};

    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void ShowActingOrder(const std::vector<FormationData>& placed);
    void Place(Node* item);
    void OnChangeEnd(int index, Drag2DHandler* dragged);
    void Save();

    std::vector<Ref<Node>> PosList;
    std::shared_ptr<Velmark::RoleEmbattleInfo> m_SormatData;  // what is sent
};

}  // namespace CUI::View
