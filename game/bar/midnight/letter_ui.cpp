/*
 * Runs the page of one collectible. UpdateData stores the config row, from which the three toggles
 * get their letter ids. Choosing a toggle shows its letter if the model says it has come;
 * otherwise a toast appears and the choice goes back to the letter read last.
 */
#include "game/bar/midnight/letter_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/bar/play_bar_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

using Velmark::Core::XProto::ConfigService;

ENG_CLASS(LetterUI, eng::Component)

namespace CUI::View {

void LetterUI::OnCreate() {
    replyLetterToggleGroup->E_OnNotifyToggleOn = Bind<&LetterUI::OnReplyLetterSelect>(this);
    letterCloseBtn->onClickCustom = Bind<&LetterUI::OnLetterClose>(this);
}

void LetterUI::UpdateData(const Velmark::Core::Model::PlayBarTreasureCfg& row) {
    curTreasureCfg = &row;
    SetLetterInfo(row.LetterID1);
}

// Toggles count from 0: 1 gives LetterID2, while 3, or a page without a row, gives -1.
int32_t LetterUI::GetLetterID(int toggleId) const {
    if (!curTreasureCfg) return -1;
    const int32_t letters[] = {curTreasureCfg->LetterID1, curTreasureCfg->LetterID2, curTreasureCfg->LetterID3};
    return toggleId >= 0 && toggleId < std::ssize(letters) ? letters[toggleId] : -1;
}

void LetterUI::SetLetterInfo(int32_t letterId) {
    if (!curTreasureCfg) return;
    leftDescTxt->SetText(curTreasureCfg->Desc);
    SpriteTool::SetPlaybarIcon(curTreasureCfg->Icon, iconImg.Get());
    NoLetterGo->SetActive(false);
    const bool hasCome = DataAccess::playBarModel->IsHasLetter(letterId);
    // A letter that has not come and one without a config row both end as null, so name and text
    // are blanked alike.
    const auto* letter = hasCome ? ConfigService::Instance().PlayBarLetterCfgList.GetOne(letterId) : nullptr;
    leftNameTxt->SetText(letter ? curTreasureCfg->Inscription : "");
    rightDescTxt->SetText(letter ? letter->Content : "");
    ShowLockImg();
}

void LetterUI::ShowLockImg() {
    for (size_t i = 0; i < locknodes.Size(); ++i)
        locknodes[i]->SetActive(!DataAccess::playBarModel->IsHasLetter(GetLetterID(static_cast<int>(i))));
}

void LetterUI::OnReplyLetterSelect(CustomToggle* toggle) {
    const PlayBarModel& model = *DataAccess::playBarModel;
    if (const int32_t letterId = GetLetterID(toggle->ToggleId()); model.IsHasLetter(letterId)) {
        // Remembered only for letters that have come, so the fallback below has a readable one to
        // return to.
        lastToggleID = toggle->ToggleId();
        return SetLetterInfo(letterId);
    }
    MsgCenter::ShowToast("在未知的将来,或许能收到TA的回信");
    // Should this notify again, the letter is there, so the handler takes the first branch and
    // does not come back here.
    if (model.IsHasLetter(GetLetterID(lastToggleID))) return replyLetterToggleGroup->SetToggleOn(lastToggleID);
    replyLetterToggleGroup->SetAllTogglesOff();
}

// Toggles leave their group while they are hidden, so they are switched off before.
void LetterUI::OnLetterClose() {
    replyLetterToggleGroup->SetAllTogglesOff();
    node->SetActive(false);
}

}  // namespace CUI::View
