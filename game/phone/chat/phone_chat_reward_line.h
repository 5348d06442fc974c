#pragma once

#include "game/items/item_toggle.h"
#include "game/phone/chat/phone_chat_line.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// The gift at the end of a topic. A tap claims it; when that is refused, it is offered again.
class PhoneChatRewardLine final : public UIBaseBehaviour {
public:
    void Init(int width) { node->SetWidth(static_cast<float>(width)); }

    // The action runs before the reward is asked for.
    void SetUI(const Velmark::Core::Model::PhoneTopicCfg& topic, Callback<> onClaim, ChatSignType sign);

private:
    Widget<Image> m_Sign{this, "Sign", kOptional};
    Widget<Image> m_Icon{this, "Icon"};
    Widget<TextBase> m_Name{this, "Name"};
    Widget<CustomButton> m_Content{this, "Content"};
    Widget<ItemToggle> m_Item{this, "Item"};
    Widget<TextBase> m_ItemName{this, "ItemName"};
    Widget<TextBase> m_SourceLabel{this, "SourceLabel"};
    Widget<TextBase> m_PickLabel{this, "PickLabel"};

    void AddListeners() override;

    void Offer();
    void Claim();

    Callback<> m_OnClaim;
    int m_TopicId = 0;
};

}  // namespace CUI::View
