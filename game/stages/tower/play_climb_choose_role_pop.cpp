/*
 * Lets the player choose who of the formation fights, then sends the challenge. OnDisplay fills
 * the places, SetInfo brings the limit and may switch everyone on, and each toggle change
 * refreshes the count. The toggles are the only record of the choice, so SetInfo needs places that
 * OnDisplay has already filled.
 */
#include "game/stages/tower/play_climb_choose_role_pop.h"

#include <algorithm>

#include "core/data_access.h"
#include "engine/base/format.h"
#include "engine/ui/group.h"
#include "game/account/player_role_info.h"
#include "game/cards/formation_data.h"
#include "game/cards/role_base.h"
#include "game/stages/tower/play_climb_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlayClimbChooseRolePop, BasePop)
ENG_CLASS(PlayClimbChooseRoleItem, eng::Component)

namespace CUI::View {

void PlayClimbChooseRoleItem::SetInfo(const RoleBase* role) {
    const bool isOwn = role && role->Uuid == PlayerRoleInfo::Uid;
    m_Bg->SetActive(!role);
    m_RoleGo->SetActive(role != nullptr);
    // Empty places and the player's own card can't be switched: the first stay off, the second
    // stays on. ChooseAllIfAllFit relies on this to find the cards that are free to choose.
    toggle->SetInteractable(role && !isOwn);
    toggle->Set(isOwn);
    // Called directly as well, so the look is right even when Set leaves the toggle at its old
    // value and reports nothing.
    ShowChosen(isOwn);
    if (!role) return;
    SpriteTool::SetSpriteByCfg(role->CfgInfo->HalfPic, m_RoleImage.Get());
    m_Name->SetText(role->Name());
    SpriteTool::SetRoleQualityIcon(role->Quality(), m_QualityImg.Get());
    SpriteTool::SetRoleProfession(role->Profession(), 1, m_ProfessionImg.Get());
}

void PlayClimbChooseRoleItem::ShowChosen(bool isChosen) {
    m_ChooseIcon->SetActive(isChosen);
    toggle->node->GetOrAdd<Group>()->alpha = isChosen ? 1 : 0.5f;
}

void PlayClimbChooseRolePop::InitUI() {
    BasePop::InitUI();
    m_ConfirmBtn->onClickCustom = Bind<&PlayClimbChooseRolePop::OnConfirmBtn>(this);
    for (size_t i = 0; i < m_Places.Size(); ++i) {
        m_Places[i]->toggle->onValueChanged.Add(Callback<bool>(this, [this, i](bool isOn) {
            m_Places[i]->ShowChosen(isOn);
            UpdateNumText();
        }));
    }
}

void PlayClimbChooseRolePop::OnDisplay() {
    BasePop::OnDisplay();
    const auto formation = FormationData::OfPlayer();
    for (size_t i = 0; i < m_Places.Size(); ++i) {
        // Positions in the formation start at 1 and places at 0, so position 1 goes to place 0. A
        // position that nobody holds gives an empty place.
        const auto found = std::ranges::find(formation, static_cast<int>(i) + 1, &FormationData::FormatPos);
        m_Places[i]->SetInfo(found == formation.end() ? nullptr : found->RoleData);
    }
}

void PlayClimbChooseRolePop::SetInfo(const Callback<>& action, int roleLimit) {
    m_FightAction = action;
    m_RoleLimit = roleLimit;
    ChooseAllIfAllFit();
    UpdateNumText();
}

// Where some have to stay behind the player says who comes along.
void PlayClimbChooseRolePop::ChooseAllIfAllFit() {
    std::vector<CustomToggle*> others;
    for (size_t i = 0; i < m_Places.Size(); ++i) {
        if (m_Places[i]->toggle->IsInteractable()) others.push_back(m_Places[i]->toggle.Get());
    }
    // With a limit of 3, the own card and two others make 3, so all are switched on. With three
    // others it would be 4, and only the own card stays chosen.
    if (m_RoleLimit != 0 && CountChosen() + std::ssize(others) > m_RoleLimit) return;
    for (CustomToggle* toggle : others)
        toggle->Set(true);
}

int PlayClimbChooseRolePop::CountChosen() const {
    int count = 0;
    for (size_t i = 0; i < m_Places.Size(); ++i)
        count += m_Places[i]->toggle->IsOn();
    return count;
}

void PlayClimbChooseRolePop::UpdateNumText() {
    m_ChooseNumText->node->SetActive(m_RoleLimit != 0);
    m_ChooseNumText->SetText(Format("<color=#D46C7F>{0}</color>/{1}", CountChosen(), m_RoleLimit));
}

void PlayClimbChooseRolePop::OnConfirmBtn() {
    const int count = CountChosen();
    // A limit asks for exactly that many: with a limit of 3, both 2 and 4 chosen are refused, each
    // with its own message, and the pop stays open.
    if (m_RoleLimit != 0 && count != m_RoleLimit)
        return MsgCenter::ShowToast(Format(count < m_RoleLimit ? "必须上阵{0}人" : "只能上阵{0}人", m_RoleLimit));
    const auto flag = [this](size_t place) { return m_Places[place]->toggle->IsOn() ? 1 : 0; };
    // The request takes the two front places first and then the three at the back. With only
    // places 0 and 4 chosen it sends 0, 1, 1, 0, 0. Changing the order of the places in the list
    // would send the wrong ones.
    DataAccess::playClimbModel->CS_TOWER_CHALLENGE(flag(3), flag(4), flag(0), flag(1), flag(2));
    m_FightAction();
    OnClickCloseBtn(nullptr);
}

}  // namespace CUI::View
