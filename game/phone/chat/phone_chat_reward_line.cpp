/*
 * Fills in the gift row of a topic and runs its claim cycle. SetUI keeps the callback and the
 * topic id and arms the button through Offer. A tap leads to Claim, which disarms the button, runs
 * the callback and sends the request, and a refusal event leads back to Offer.
 */
#include "game/phone/chat/phone_chat_reward_line.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/items/items_tool.h"
#include "game/phone/my_phone_model.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_ext.h"

ENG_CLASS(PhoneChatRewardLine, UIBaseBehaviour)

namespace CUI::View {

void PhoneChatRewardLine::AddListeners() {
    Listen(MyPhoneModel::E_OnRewardRefused, Bind<&PhoneChatRewardLine::Offer>(this));
}

void PhoneChatRewardLine::SetUI(const Velmark::Core::Model::PhoneTopicCfg& topic, Callback<> onClaim,
                                ChatSignType sign) {
    m_OnClaim = std::move(onClaim);
    m_TopicId = topic.Id;
    Offer();

    ItemInfoList items;
    ItemsTool::FillDropItems(topic.RewardID, items);
    if (!items.empty()) {
        m_ItemName->SetText(items.front()->Name);
        m_Item->Bind(items.front(), /*istips=*/false);
    }

    const auto* giver = MyPhoneModel::GetChatRoleInfoCfg(topic.Giver);
    // Without a giver the row stays claimable, as the item and the button are already set.
    if (!giver) return;
    SpriteTool::SetSpriteByCfg(giver->Icon, m_Icon.Get());
    UiExt::SetTxt(m_Name.Get(), giver->Name);
    UiExt::SetTxt(m_SourceLabel.Get(), Format("来自{0}的心意", giver->Name));
    const ChatSignType rank = PhoneMsgItem::SignOf(MyPhoneModel::GetChatRoleInfoCfg(topic.ChatNPCID), giver->Id);
    // The passed sign only fills in when the lookup gives None.
    PhoneMsgItem::ShowSign(m_Sign.Get(), rank == ChatSignType::None ? sign : rank);
}

void PhoneChatRewardLine::Offer() {
    m_PickLabel->SetText("点击领取");
    m_Content->onClickCustom = Bind<&PhoneChatRewardLine::Claim>(this);
}

void PhoneChatRewardLine::Claim() {
    m_PickLabel->SetText("已领取");
    m_Content->onClickCustom = nullptr;
    // Empties the member before the call, so the action runs once per SetUI even if the gift is
    // claimed again after a refusal.
    std::exchange(m_OnClaim, {})();
    DataAccess::myPhoneModel->SendRewardReq(m_TopicId);
}

}  // namespace CUI::View
