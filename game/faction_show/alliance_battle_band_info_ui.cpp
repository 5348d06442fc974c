/*
 * Shows the player's band with its name, members and contest date, and offers renaming and label
 * picking. The screen asks the server for the band and redraws on E_OnUpdateBattleBandInfo, the
 * same event that refreshes the label popup. Both changes are possible only in the After part of
 * the contest, which is checked on the press and not when the buttons are drawn.
 */
#include "game/faction_show/alliance_battle_band_info_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/text/markup.h"
#include "game/faction_show/act_tags_select_ui.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/alliance_battle_ui.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/text_modify_ui.h"

ENG_CLASS(AllianceBattleBandInfoUI, BaseFullScreen)

namespace CUI::View {

// Tells the player when it isn't.
static bool IsTimeOfBand() {
    constexpr int kTooLateText = 303040;
    if (DataAccess::allianceBattleModel->CurPart == ContestPart::After) return true;
    MsgCenter::ShowToast(kTooLateText);
    return false;
}

void AllianceBattleBandInfoUI::OpenUI() {
    UIManager::Instance().OpenUI<AllianceBattleBandInfoUI>();
}

void AllianceBattleBandInfoUI::AddListeners() {
    Listen(EventConstants::E_OnUpdateBattleBandInfo, Bind<&AllianceBattleBandInfoUI::Refresh>(this));
}

void AllianceBattleBandInfoUI::InitUI() {
    m_TNameModifyBtn->onClickCustom = Bind<&AllianceBattleBandInfoUI::Rename>(this);
    m_LabelModifyBtn->onClickCustom = Bind<&AllianceBattleBandInfoUI::PickLabels>(this);
    m_ReviewBtn->onClickCustom = Callback<>(&AllianceBattleUI::OpenUI);
}

void AllianceBattleBandInfoUI::AskServer() {
    DataAccess::allianceBattleModel->SendBandinfoReq();
}

void AllianceBattleBandInfoUI::Refresh() {
    const auto& contest = *DataAccess::allianceBattleModel;
    // Without a band an empty message stands in, so the member slots are filled by the same call
    // and nothing reads through null.
    const auto& band = contest.MyBandInfo ? *contest.MyBandInfo : Velmark::BandInfo::default_instance();
    m_DateTxt->SetText(contest.GetPeriod(ContestPart::After, ContestPart::After));
    // The name is free text, so its markup is escaped to appear as typed.
    m_TeamName->SetText(contest.MyBandInfo ? RichEscape(band.band_name()) : "本届还没有组合");
    BandMemberSlot::ShowBand(m_Members, band);
    const auto* own = contest.GetMyMemberInfo();
    // Only a member has labels to change, and only the leader sees the rename button.
    m_LabelModifyBtn->Show(own != nullptr);
    m_TNameModifyBtn->Show(own && own->position() == kBandLeader);
}

void AllianceBattleBandInfoUI::Rename() {
    const auto band = DataAccess::allianceBattleModel->MyBandInfo;
    // The wrong time brings a toast, while a missing band just ends the call.
    if (!IsTimeOfBand() || !band) return;
    auto* input = UIManager::Instance().OpenUI<TextModifyUI>("TextInputUI");
    if (!input) return;
    // The editor gets the name unescaped, as it is to be edited. The callback captures nothing and
    // fetches the model when it runs, so it doesn't depend on this screen still being there.
    input->BindData("修改组合名", band->band_name(),
                    [](const std::string& name) { DataAccess::allianceBattleModel->SendBandRenameReq(name); });
}

void AllianceBattleBandInfoUI::PickLabels() {
    if (IsTimeOfBand()) ActTagsSelectUI::OpenUI();
}

}  // namespace CUI::View
