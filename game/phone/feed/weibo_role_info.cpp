/*
 * Fills one profile panel, either from the player's live data or from a character's config row,
 * and makes the follow and fan counters clickable only for the player.
 */
#include "game/phone/feed/weibo_role_info.h"

#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/fans/fans_manager_model.h"
#include "game/phone/feed/weibo_follow_pop.h"
#include "game/phone/my_phone_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"

ENG_CLASS(WeiboRoleInfo, UIBaseBehaviour)

namespace CUI::View {

void WeiboRoleInfo::OnCreate() {
    UIBaseBehaviour::OnCreate();
    m_Follow->onClickCustom = Bind<&WeiboRoleInfo::OpenList>(this);
    m_Fans->onClickCustom = Bind<&WeiboRoleInfo::OpenList>(this);
}

// Both counters share this handler; btnIndex tells which list to open.
void WeiboRoleInfo::OpenList(CustomButton* counter) {
    WeiboFollowPop::OpenUI(counter->btnIndex);
}

void WeiboRoleInfo::SetUI() {
    const MyPhoneModel& model = *DataAccess::myPhoneModel;
    UiExt::SetTxt(m_Name.Get(), PlayerRoleInfo::Name);
    SpriteTool::SetRoleHeadIcon(PlayerRoleInfo::Sex == 1 ? "nanzhu" : "nvzhu", m_Icon.Get());
    // Without fan info the label and signature keep their earlier text, while the rest is still
    // filled.
    if (const auto* fans = DataAccess::fansManagerModel->GetPlayerFansInfo()) {
        m_Label->SetText("星澜演艺旗下签约艺人");
        UiExt::SetTxt(m_Signature.Get(), fans->signature());
    }
    SetFollows(model.PlayerFollowNum(), model.PlayerFansNum);
    SetPostNum(model.GetPlayerPostCount());
    m_Follow->SetInteractable(true);
    m_Fans->SetInteractable(true);
}

void WeiboRoleInfo::SetUI(int roleId) {
    // Turned off before the row is looked up, so a missing row can't leave the player's lists open
    // to a tap.
    m_Follow->SetInteractable(false);
    m_Fans->SetInteractable(false);
    const auto* role = MyPhoneModel::GetWeiboRoleInfoCfg(roleId);
    if (!role) return;
    SpriteTool::SetSpriteByCfg(role->Icon, m_Icon.Get());
    UiExt::SetTxt(m_Name.Get(), role->Name);
    UiExt::SetTxt(m_Label.Get(), role->Label);
    UiExt::SetTxt(m_Signature.Get(), role->Signature);
    SetFollows(role->FollowNum, role->FansNum);
    // The follow and fan numbers come from the row, but the number of posts comes from the model.
    SetPostNum(DataAccess::myPhoneModel->GetNpcPostCount(roleId));
}

void WeiboRoleInfo::SetFollows(int follows, int fans) {
    m_Follow->SetLabel(MyPhoneModel::SimpleNumStr(follows));
    m_Fans->SetLabel(MyPhoneModel::SimpleNumStr(fans));
}

}  // namespace CUI::View
