/*
 * Shows help pages behind tabs and loads each page's picture when it is first needed. The group
 * reports the chosen tab to OnSelect, which is bound in InitUI before OnDisplay picks the first
 * tab.
 */
#include "game/stages/tower/play_climb_help_intro_pop.h"

#include "core/core_plugins.h"
#include "core/game_set.h"
#include "engine/base/format.h"
#include "res/async_image_download.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlayClimbHelpIntroPop, BasePop)

namespace CUI::View {

void PlayClimbHelpIntroPop::InitUI() {
    BasePop::InitUI();
    m_ToggleGroup->E_OnNotifyToggleOn = Bind<&PlayClimbHelpIntroPop::OnSelect>(this);
}

void PlayClimbHelpIntroPop::OnDisplay() {
    BasePop::OnDisplay();
    m_ToggleGroup->SetToggleOn(0);
}

void PlayClimbHelpIntroPop::OnSelect(CustomToggle* tab) {
    // The tab's id is used as an index, so the ids must start at 0 and have a picture each.
    const auto page = static_cast<size_t>(tab->ToggleId());
    for (size_t i = 0; i < m_ContentList.Size(); ++i)
        m_ContentList[i]->SetActive(i == page);
    AsyncImageDownload* downloads = CorePlugins::Instance().asyncImageDownload.Get();
    // A picture that has already arrived is not loaded again. The page itself is switched before
    // this, so it shows even without a picture.
    if (m_ImageList[page]->GetSprite() || !downloads || GameSet::HotConfigPath.empty()) return;

    MsgCenter::ShowLoadingTips(0);
    // File names count from 1: page 0 loads PlayClimbHelpIntro1.jpg. Both callbacks take the
    // loading tip down, whichever of them runs.
    downloads->SetAsyncImage(GameSet::HotConfigPath + Format("ArtUI/ui/PlayClimb/PlayClimbHelpIntro{0}.jpg", page + 1),
                             m_ImageList[page], &MsgCenter::HideLoadingTips, &MsgCenter::HideLoadingTips);
}

}  // namespace CUI::View
