#pragma once

#include <memory>
#include <vector>

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"
#include "ui/controls/custom_button.h"

class ItemEquipInfo;
class RoleBase;

// A card of another player, with what belongs to it. No model knows of it.
struct OtherCard {
    std::shared_ptr<const RoleBase> role;  // without skills and attributes
    std::shared_ptr<const Velmark::RolePosInfo> position;
    std::vector<std::shared_ptr<ItemEquipInfo>> equips;
    std::string playerName;
    int32_t power = 0;
};

namespace CUI::View {

inline constexpr const char* kOthersAtlas = "ui_others_Atlas";

class OtherCardsRoleItem final : public Component {
public:
    void SetData(const OtherCard& card);

private:
    Widget<Image> m_CardBg{this, "cardBG"};
    Widget<Image> m_RolePic{this, "rolePic"};
    Widget<TextBase> m_RoleName{this, "roleNameText"};
    Widget<TextBase> m_Level{this, "levelText"};
    Widget<Image> m_LevelBg{this, "levelBG"};
    Widget<CustomButton> m_TotalButton{this, "totalButton"};

    void OpenDetail();

    OtherCard m_Card;
};

}  // namespace CUI::View
