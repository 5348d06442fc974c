/*
 * Lets the player drag cards between the places of the formation and sends the result after a
 * drag. OnDisplay copies the stored formation into m_SormatData and creates an item for each
 * position that has a place. OnChangeEnd clears the place left behind and sends the item in the
 * way there; Save then writes the places of the items into the copy and sends it.
 */
#include "game/cards/change_formation_ui.h"

#include <algorithm>

#include "core/data_access.h"
#include "engine/loop/calls.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(ChangeFormationItem, Drag2DHandler)
ENG_CLASS(ChangeFormationUI, BaseFullScreen)

namespace CUI::View {

constexpr float kSaveFormationSeconds = 0.001f;

void ChangeFormationItem::BindData(const FormationData& data) {
    Data = data;
    node->SetActive(data.RoleData != nullptr);
    if (!data.RoleData) return;
    const RoleBase& card = *data.RoleData;
    SpriteTool::SetRoleQualityIcon(card.Quality(), m_Quality.Get());
    m_RoleName->SetText(card.Name());
    SpriteTool::SetRoleProfession(card.Profession(), 1, m_Profession.Get());
    SpriteTool::SetSpriteByCfg(card.CfgInfo->HalfPic, m_RolePic.Get());
}

void ChangeFormationUI::InitUI() {
    // The order of the slots matters: index 0 is place 1, counted on as in FormationData.
    PosList.assign(m_PosSlots->Children().begin(), m_PosSlots->Children().end());
}

void ChangeFormationUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    m_SormatData = std::make_shared<Velmark::RoleEmbattleInfo>();
    // Copied, so that dragging doesn't alter the formation kept by the model.
    if (const auto& stored = DataAccess::rolesModel->FormationInfo) *m_SormatData = *stored;
    const std::vector<FormationData> placed = FormationData::OfPlayer();
    ShowActingOrder(placed);
    m_RoleList->Create(placed, Bind<&ChangeFormationUI::Place>(this));
}

// The next opening begins with what the server has accepted.
void ChangeFormationUI::OnHide() {
    BaseFullScreen::OnHide();
    ReleaseSelf();
}

void ChangeFormationUI::ShowActingOrder(const std::vector<FormationData>& placed) {
    std::vector<const RoleBase*> cards;
    for (const FormationData& data : placed) {
        // Empty positions are left out, so the count shown below is that of real cards.
        if (data.RoleData) cards.push_back(data.RoleData);
    }
    std::ranges::stable_sort(cards, [](const auto* a, const auto* b) { return RoleBase::CompareSpeed(*a, *b) < 0; });
    m_SortList->Create(cards);
    m_CurMembers->SetText(Format("出场人数 {0}/{1}", cards.size(), RolesModel::MAX_POS));
}

void ChangeFormationUI::Place(Node* item) {
    auto* card = item->Get<ChangeFormationItem>();
    // Places count from 1, the indexes of dragging from 0.
    card->Init(PosList, card->Data.FormatPos - 1);
    card->OnDragEnd = Bind<&ChangeFormationUI::OnChangeEnd>(this);
}

void ChangeFormationUI::OnChangeEnd(int index, Drag2DHandler* dragged) {
    // Say position 2 goes from place 1 to place 4, where position 3 stands. Place 1 is zeroed, the
    // other item gets index 0, and Save writes 3 into place 1 and 2 into place 4. With no item at
    // the target, nothing writes place 1 again and its 0 stays.
    FormationData::SetFormPosByRolePos(dragged->StartIndex + 1, 0, *m_SormatData);  // nobody may take it
    for (const Ref<Node>& item : m_RoleList->Items) {
        auto* other = item->Get<ChangeFormationItem>();
        if (other == dragged || other->CurIndex() != index) continue;
        other->SetCurIndex(dragged->StartIndex);
        other->MoveTo(dragged->StartPos);
        break;
    }
    // Save reads FormatPos from the items, so it is put off until this handler has finished the
    // swap.
    After(kSaveFormationSeconds, Bind<&ChangeFormationUI::Save>(this));
}

void ChangeFormationUI::Save() {
    for (const Ref<Node>& item : m_RoleList->Items) {
        const FormationData& data = item->Get<ChangeFormationItem>()->Data;
        FormationData::SetFormPosByRolePos(data.FormatPos, data.RolePos, *m_SormatData);
    }
    DataAccess::rolesModel->SendFormationInfoReq(*m_SormatData);
}

}  // namespace CUI::View
