/*
 * Lets the player pick one card and hands its id to a callback. OpenUI gathers the ids of the
 * cards that qualify, creates an item for each and leaves the callback in the form. A tap on an
 * item leads to Choose, which hides the form and then calls back.
 */
#include "game/cards/role_choose_ui.h"

#include "core/data_access.h"
#include "game/cards/awaken_page.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(RoleChooseItem, eng::Component)
ENG_CLASS(RoleChooseUI, BasePop)

namespace CUI::View {

void RoleChooseItem::SetUI(const RoleBase& card, const Callback<>& choose) {
    SpriteTool::SetRoleQualityFrame(card.Quality(), m_IconBg.Get());
    SpriteTool::SetRoleHeadIcon(card.Icon(), m_Icon.Get());
    m_Name->SetText(card.Name());
    m_Pow->SetText(std::to_string(card.Pow));
    m_Level->SetText(Format("等级 {0}", card.Level()));
    m_Breakth->SetText(RolesModel::GetBreakLabel(card.BreakLevel(), RolesModel::kColoredLabel));
    AwakenPage::ShowStars(card.AwakenLevel(), m_Stars.Get(), AwakenPage::kMaxStars);
    m_ChooseBtn->onClickCustom = choose;
}

void RoleChooseUI::OpenUI(const Callback<uint64_t>& callback) {
    std::vector<uint64_t> uuids;
    for (const auto& card : DataAccess::rolesModel->AllRolesInfos()) {
        const bool hasGrown = card->Level() > 1 || card->AwakenLevel() > 0 || card->BreakLevel() > 0;
        // The player's own card and those in the formation are left out even when they have grown.
        if (hasGrown && !card->IsPlayer() && !card->IsInFormation) uuids.push_back(card->Uuid);
    }
    if (uuids.empty()) return MsgCenter::ShowToast("当前无可重塑的角色");
    auto* form = UIManager::Instance().OpenUI<RoleChooseUI>();
    if (!form) return;
    form->m_Callback = callback;
    // The list keeps ids instead of pointers to cards, and ShowCard looks a card up when its item
    // is filled. An id that no longer has a card leaves its item as it is.
    form->m_ItemsGrids->Create(static_cast<int>(uuids.size()), [form, uuids](int index) {
        const auto place = static_cast<size_t>(index);
        form->ShowCard(form->m_ItemsGrids->Items[place].Get(), uuids[place]);
    });
}

void RoleChooseUI::ShowCard(Node* item, uint64_t uuid) {
    if (const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByUid(uuid))
        item->Get<RoleChooseItem>()->SetUI(*card, {this, [this, uuid] { Choose(uuid); }});
}

void RoleChooseUI::Choose(uint64_t uuid) {
    Show(false);
    // The member is emptied before the call, so a callback that opens this form again can store a
    // new one without having it wiped afterwards.
    std::exchange(m_Callback, {})(uuid);
}

}  // namespace CUI::View
