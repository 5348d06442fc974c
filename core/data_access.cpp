/*
 * Makes the models and keeps them in two places: the static pointers of DataAccess, through which
 * features reach them, and a list that fixes the order of the calls they share. Make fills both,
 * and Init runs it for each model. InitData and Clear walk the list from the front when a player
 * begins or leaves, while the models themselves stay. End deletes them from the back at shutdown
 * and sets the pointers to null.
 */
#include "core/data_access.h"

#include <algorithm>

#include "engine/loop/app.h"
#include "game/account/login_model.h"
#include "game/account/player_info_model.h"
#include "game/account/system_open_manager.h"
#include "game/bar/lu_mao_model.h"
#include "game/bar/mini_game_model.h"
#include "game/bar/play_bar_model.h"
#include "game/battle/fight_model.h"
#include "game/cards/other_formation_model.h"
#include "game/cards/roles_model.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/fans/fans_manager_model.h"
#include "game/grade/grade_model.h"
#include "game/guild/guild_model.h"
#include "game/items/backpack_model.h"
#include "game/mainscreen/on_hook_model.h"
#include "game/partners/partner_model.h"
#include "game/phone/my_phone_model.h"
#include "game/shop/activity_model.h"
#include "game/shop/rank_model.h"
#include "game/shop/recruit_cards_model.h"
#include "game/shop/shop_model.h"
#include "game/social/chat_model.h"
#include "game/social/friend_model.h"
#include "game/social/mail_model.h"
#include "game/stages/gigs/icon_instance_model.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "game/stages/sweep/play_sweep_model.h"
#include "game/stages/tower/play_climb_model.h"
#include "game/star_video/star_video_model.h"
#include "game/story/plot_manager.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "res/live2d/live2d_rt_mgr.h"
#include "res/spine/skin_model.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_pop_event_model.h"
#include "ui/reddot/red_tip_manager.h"

namespace {

// The base pointer serves the shared calls. The callback still knows the concrete type and the
// field, so the model is deleted as what it is, whatever destructor BaseModel has.
struct MadeModel {
    BaseModel* model;
    eng::Callback<> end;
};
std::vector<MadeModel> s_Models;  // in the order in which they begin and clear

template <class Model>
void Make(Model*& field) {
    auto* model = new Model;
    // Handlers are added as each model is made, so the order of the Make calls is also the order
    // of registration. The field is still null at this point: a model can't find itself through
    // DataAccess here, only those made before it.
    model->InitAddTocHandler();
    field = model;
    // Holding a reference to the field is sound because the fields are static. The exchange sets
    // it to null before the destructor runs, so nobody reaches a half-destroyed model through it.
    s_Models.push_back({model, [&field] { delete std::exchange(field, nullptr); }});
}

MadeModel& EntryOf(const BaseModel* model) {
    // The model must be in the list, as the result of the search is used without a test.
    return *std::ranges::find(s_Models, model, &MadeModel::model);
}

void End() {
    // Backwards, so that a model being deleted can still use those made before it.
    for (auto at = s_Models.rbegin(); at != s_Models.rend(); ++at)
        at->end();
    s_Models.clear();
}

}  // namespace

void DataAccess::Init() {
    eng::App::OnShutdown(&End);
    LinkNavigation::Instance().Init();
    Make(systemOpenModel);
    Make(uiPopEventModel);
    Make(fightModel);
    Make(loginModel);
    Make(playerInfoModel);
    Make(backpackModel);
    Make(rolesModel);
    Make(otherFormationModel);
    Make(rankModel);
    Make(mailModel);
    Make(friendModel);
    Make(onHookModel);
    Make(chatModel);
    Make(guildModel);
    Make(shopModel);
    Make(luamaoModel);
    Make(playBarModel);
    Make(fansManagerModel);
    Make(partnerModel);
    Make(starVideoModel);
    Make(skinModel);
    Make(gradeModel);
    Make(myPhoneModel);
    Make(newGuideLinesModel);
    Make(playSweepModel);
    Make(activityModel);
    Make(recruitCardsModel);
    Make(expInstanceModel);
    Make(iconInstanceModel);
    Make(playClimbModel);
    Make(miniGameModel);
    Make(allianceBattleModel);
    // Swaps only the list entries, 15th and 16th, and not the pointers. Beginning, clearing and
    // deleting follow the new order, while the handlers keep the order in which they were added
    // above.
    std::swap(EntryOf(shopModel), EntryOf(luamaoModel));  // the shop asks for its goods after the cat
}

std::vector<BaseModel*> DataAccess::Models() {
    // A copy, so a caller's loop doesn't depend on the list staying unchanged meanwhile.
    std::vector<BaseModel*> models;
    models.reserve(s_Models.size());
    for (const MadeModel& made : s_Models)
        models.push_back(made.model);
    return models;
}

void DataAccess::InitData() {
    for (BaseModel* model : Models())
        model->InitData();
    // Runs after the models, so the plots find them with the new player's data begun.
    PlotManager::Instance().Init();
}

void DataAccess::Clear() {
    for (BaseModel* model : Models())
        model->Clear();
    Live2dRTMgr::MgrClear();
    PlotManager::Instance().Release();
    RedTipManager::Instance().Clear();
}
