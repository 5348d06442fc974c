#pragma once

#include <string>

#include "config/rows/cards.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/framework/names.h"

// The head of a player, with as much beside it as the template has.
class PlayerRoleHead final : public eng::Component {
public:
    void SetIconByID(int32_t id);  // a row of HeadIconCfg
    void SetIconByCardCfg(const Velmark::Core::Model::CardCfg& cardCfg);
    void SetPlayerNpcHead(int32_t sex);  // the one that a player of that sex has in stories
    void SetName(const std::string& name);
    void SetLevel(int32_t level);
    void SetSex(int32_t sex);
    void UpdateHeadOnlineState(bool online);

private:
    eng::Widget<eng::Image> m_HeadIcon{this, "headIcon", eng::kOptional};
    eng::Widget<eng::Image> m_SexIcon{this, "SexIcon", eng::kOptional};
    eng::Widget<eng::TextBase> m_RoleName{this, "roleName", eng::kOptional};
    eng::Widget<eng::TextBase> m_TxtLevel{this, "txtLevel", eng::kOptional};
};
