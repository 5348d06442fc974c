/*
 * Shows the pinboard in two tabs: the player's bonds with the partners, and the bonds between
 * partners. InitUI collects the template's photos and labels once; OnDisplay resets them, and
 * ShowCardItemUI brings up those of the partners in the model. Pair labels and popularity are
 * filled in when their events arrive, again from the model. A click on a photo opens that
 * partner's page.
 */
#include "game/partners/partner_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/anim/tween.h"
#include "game/account/player_role_info.h"
#include "game/partners/partner_popularity_pop.h"
#include "game/partners/partner_role_ui.h"
#include "game/partners/partner_tables.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(PartnerUIItem, ScrollRectButton)
ENG_CLASS(PartnerUI, BaseFullScreen)

namespace CUI::View {

// Accepts the id anywhere in the node's name, so 1001 finds both "Partner1001" and "Bond1001" in
// their lists. This needs ids that are not part of one another, as 100 would match these names
// too. Null if no name fits.
template <class T>
static T* FirstNamedWith(const std::vector<T*>& parts, int partnerId) {
    for (T* part : parts) {
        if (part->node->name.find(std::to_string(partnerId)) != std::string::npos) return part;
    }
    return nullptr;
}

void PartnerUIItem::SetData(const PartnerModel::Partner& info) {
    const int level = info->bondage_level();
    // Must be stored before UpdateRedPoint, which reads the partner's id from it.
    partnerInfo = info;
    txtName->SetText(PartnerTables::NameOf(info->cid()));
    txtXinLevel->SetText(PartnerTables::IsTopLevel(level) ? "满" : std::to_string(level));
    imgProgress->SetFillAmount(1);
    UpdateRedPoint();
}

void PartnerUIItem::UpdateRedPoint() {
    // The widget is optional, so a photo's template may come without this node.
    if (commisionPoint) commisionPoint->SetActive(DataAccess::partnerModel->HasCommissionFor(partnerInfo->cid()));
}

void PartnerUI::AddListeners() {
    Listen(PartnerModel::E_OnPartnersChange, Bind<&PartnerUI::OnPartnersChange>(this));
    Listen(EventConstants::PartnerGetRelationship, Bind<&PartnerUI::GetRelationshipHandler>(this));
    Listen(EventConstants::PartnerGetPopularityInfo, Bind<&PartnerUI::GetPopularityInfoHandler>(this));
}

void PartnerUI::InitUI() {
    m_TabNav->E_OnNotifyToggleOn = Bind<&PartnerUI::OnTabSelected>(this);
    PopularityBtn->onClickCustom = Bind<&PartnerUI::OnPopularityBtn>(this);
    SpriteTool::SetRoleHeadIcon(PlayerRoleInfo::Sex == 1 ? "nanzhu" : "nvzhu", imgRole.Get());
    // Inactive nodes are included, because a photo hidden in the template would otherwise never be
    // found and shown.
    partnerUIItem = node->Below<PartnerUIItem>(/*withInactive*/ true);
    for (PartnerUIItem* item : partnerUIItem)
        item->onClickCustom = Bind<&PartnerUI::PartnerUIItemClickHandler>(this);
    textMeArr = textMe->Below<TextBase>(/*withInactive*/ true);
    textOtherArr = textOther->Below<TextBase>(/*withInactive*/ true);
    // Draws the numbers that the model holds already, without waiting for the event.
    GetPopularityInfoHandler();
}

void PartnerUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    for (const auto* labels : {&textMeArr, &textOtherArr}) {
        for (TextBase* label : *labels)
            label->SetText("?");
    }
    // Hiding all photos first makes ShowCardItemUI take each one as new, so they settle on the
    // board again at each display.
    for (PartnerUIItem* item : partnerUIItem)
        item->Show(false);
    ShowCardItemUI();
    m_TabNav->SetToggleOn(kMyBonds);
}

void PartnerUI::AskServer() {
    DataAccess::partnerModel->CS_GET_PARTNER_RELATIONSHIP();
}

// Somebody new also brings pairs.
void PartnerUI::OnPartnersChange() {
    ShowCardItemUI();
    // The photos are brought up to date even while the screen is hidden, but the server is asked
    // only when the answer can be seen.
    if (IsVisible()) AskServer();
}

void PartnerUI::SetTabOn(int tabId) {
    // Tab ids count from 1 here and from 0 in the enum: kTheirBonds is 1, so a tabId of 2 selects
    // it. Other ids leave the tab as it is.
    if (tabId == kTheirBonds + 1) m_TabNav->SetToggleOn(kTheirBonds);
}

// New photos settle on their pins one after the other.
void PartnerUI::ShowCardItemUI() {
    constexpr float kLifted = 1.12f, kSettleSeconds = 0.2f, kApart = 0.04f;
    // Grows only with new photos: three of them start at 0, 0.04 and 0.08 seconds, and photos
    // already on the board cause no gap.
    float delay = 0;
    for (const int id : DataAccess::partnerModel->partnerIdList) {
        const auto partner = DataAccess::partnerModel->FindPartner(id);
        if (PartnerUIItem* item = FirstNamedWith(partnerUIItem, id)) {
            // Has to be read before Show(true), after which an old photo could not be told from a
            // new one.
            const bool isNew = !item->node->ActiveSelf();
            item->Show(true);
            item->SetData(partner);
            if (isNew) {
                item->node->SetLocalScale({kLifted, kLifted, 1});
                ScaleTo(item->node, 1.f, kSettleSeconds).SetDelay(delay).SetEase(Ease::BackOut);
                delay += kApart;
            }
        }
        // Labels of partners whom the player lacks are not touched and keep their "?".
        if (TextBase* label = FirstNamedWith(textMeArr, id)) {
            label->node->SetActive(true);
            label->SetText(PartnerTables::BondNameOf(*partner));
        }
    }
}

TextBase* PartnerUI::GetTextBy2Id(int cid1, int cid2) const {
    for (TextBase* label : textOtherArr) {
        // The added underscore closes the second id: "1001_1002_" fits the label "1001_1002" but
        // not "1001_10021". Both orders are tried, as the server's pair may be the reverse of the
        // label's.
        const std::string name = label->node->name + '_';
        if (name.starts_with(Format("{0}_{1}_", cid1, cid2)) || name.starts_with(Format("{0}_{1}_", cid2, cid1)))
            return label;
    }
    return nullptr;
}

void PartnerUI::GetRelationshipHandler() {
    for (const auto& pair : DataAccess::partnerModel->partnerRelationshipList) {
        const int level = pair->bondage_level();
        TextBase* label = GetTextBy2Id(pair->partner_a_id(), pair->partner_b_id());
        if (!label) {
            Log::Error("给的数据没有找到对应的文本域 {0} {1}", pair->partner_a_id(), pair->partner_b_id());
        } else if (PartnerTables::IsTopLevel(level)) {
            label->SetText("满级 生死之交");
        } else if (level != 0) {
            label->SetText(Format("{0}级 {1}", level, PartnerTables::LevelName(level)));
        }
    }
}

void PartnerUI::GetPopularityInfoHandler() {
    txtPopNum->SetText(Format("{0}/{1}", DataAccess::partnerModel->popularity, DataAccess::partnerModel->GetAllNext()));
    m_Level->SetLevel();
}

// Serves both tabs: whatever is not kMyBonds counts as the other one. The photos stay in both, but
// their hearts show only beside the player's own bonds.
void PartnerUI::OnTabSelected(CustomToggle* toggle) {
    const bool isMine = toggle->ToggleId() == kMyBonds;
    textMe->SetActive(isMine);
    textOther->SetActive(!isMine);
    imgRole->node->SetActive(isMine);
    for (PartnerUIItem* item : partnerUIItem)
        item->SetXinVis(isMine);
    SpriteTool::SetTexture(isMine ? "PartnerBg1" : "PartnerBg2", rawImgLine.Get());
}

void PartnerUI::OnPopularityBtn() {
    UIManager::Instance().OpenUI<PartnerPopularityPop>();
}

void PartnerUI::PartnerUIItemClickHandler(CustomButton* button) {
    const PartnerModel::Partner partner = button->node->Get<PartnerUIItem>()->GetData();
    // A photo that was never given a partner has nothing to open.
    if (!partner) return;
    if (auto* page = UIManager::Instance().OpenUI<PartnerRoleUI>()) page->SetData(partner->cid());
}

}  // namespace CUI::View
