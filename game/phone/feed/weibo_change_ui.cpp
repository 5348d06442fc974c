/*
 * Announces follow changes in a pop that opens itself again on closing. Follows come first and
 * unfollows after them; the chain ends when OpenUI finds both of the model's lists empty.
 */
#include "game/phone/feed/weibo_change_ui.h"

#include "core/data_access.h"
#include "game/phone/my_phone_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(WeiboChangeUI, BasePop)

namespace CUI::View {

void WeiboChangeUI::OpenUI() {
    const MyPhoneModel& model = *DataAccess::myPhoneModel;
    if (model.PlayerNewFollows.empty() && model.PlayerNewUnFollows.empty()) return;
    Instance = UIManager::Instance().OpenUI<WeiboChangeUI>();
    if (!Instance) return;
    Instance->OnCloseCallback = Callback<>(&WeiboChangeUI::OpenUI);
    Instance->Announce();
}

void WeiboChangeUI::Announce() {
    MyPhoneModel& model = *DataAccess::myPhoneModel;
    const bool isOfFollows = !model.PlayerNewFollows.empty();
    // A copy, so the ids hold for the list and the request whatever happens to the model's own
    // list meanwhile.
    const std::vector<int> ids = isOfFollows ? model.PlayerNewFollows : model.PlayerNewUnFollows;
    m_ItemPool->Create(MyPhoneModel::GetWeiboRoles(ids));
    isOfFollows ? model.SendNewFollowReq(ids) : model.SendNewUnFollowReq(ids);
    SpriteTool::SetPhoneCommon(isOfFollows ? "FollowTitle1" : "FollowTitle2", m_IconTitle.Get());
}

}  // namespace CUI::View
