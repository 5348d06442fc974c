/*
 * Small helpers that the gig forms share: they open the pop-up before an interview, find the cards
 * at work, and show a rate or a reward icon.
 */
#include "game/stages/gigs/gig_widgets.h"

#include <algorithm>
#include <array>
#include <charconv>

#include "core/data_access.h"
#include "core/log.h"
#include "game/battle/forms/fight_before_pop.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "game/stages/gigs/icon_instance_model.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

namespace CUI::View {

void OpenGigInterview(int placeId, int stageId) {
    auto* pop = UIManager::Instance().OpenUI<FightBeforePop>();
    if (!pop) return;
    pop->SetPanelInfo(FightMode::IconInstance, stageId, 0,
                      [placeId] { DataAccess::iconInstanceModel->CsPlaceChallange(placeId); });
}

// The order is that of the model's cards, not of worker_ids, and an id without a card in the model
// is left out.
std::vector<const RoleBase*> GigWorkers(const Velmark::PlaceInfo& place) {
    std::vector<const RoleBase*> workers;
    for (const auto& card : DataAccess::rolesModel->AllRolesInfos()) {
        if (std::ranges::count(place.worker_ids(), card->Uuid) > 0) workers.push_back(card.get());
    }
    return workers;
}

// The general format drops trailing zeros, and seven digits hide the float's error: 1.3f is about
// 1.29999995 and still reads "1.3". to_chars writes no terminator, so end.ptr bounds the string.
std::string GigRateText(float rate) {
    constexpr int kDigits = 7;
    std::array<char, 24> text{};
    const auto end = std::to_chars(text.data(), text.data() + text.size(), rate, std::chars_format::general, kDigits);
    return {text.data(), end.ptr};
}

void ShowGigRewardIcon(int itemId, Image* image) {
    const auto* item = ConfigService::Instance().ItemsCfgList.GetOne(itemId);
    if (!item) return Log::Error("ItemsCfg has no row {0}", itemId);
    SpriteTool::SetSpriteByCfg(item->Icon, image);
}

}  // namespace CUI::View
