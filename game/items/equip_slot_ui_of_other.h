/*
 * Declares the component for one equipment slot of another player's card. SetData hands it the
 * position, the slot's record and the list of pieces together, and the private setters take icon,
 * level and quality separately. FindPiece is given only a uuid, so the pieces to choose from must
 * already be held by then.
 */
#pragma once

#include "engine/scene/widget.h"
#include "engine/ui/image.h"
#include "game/cards/roles_model.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// A slot of another player's card. A tap shows the piece in it.
class EquipSlotUIOfOther final : public Component {
public:
    using Pieces = std::vector<std::shared_ptr<ItemEquipInfo>>;  // all that this player wears

    void SetData(const Velmark::RolePosInfo& rolePosInfo, const Velmark::EquipPosInfo& equipPosInfo,
                 const Pieces& itemEquipInfos);

    int CalcuEpSuit(const ItemEquipInfo& info, const RolesModel::EquipSlots& equipPosInfos) const;

private:
    Widget<Image> m_LevelTagImg{this, "levelTagImg"};
    Widget<TextBase> m_LevelText{this, "levelText"};
    Widget<Image> m_Icon{this, "icon"};
    Widget<CustomButton> m_TotalButton{this, "totalButton"};

    std::shared_ptr<ItemEquipInfo> FindPiece(uint64_t uuid) const;
    void SetEquip(int cid);  // 0 for none
    void SetLevel(int level, bool isempty);
    void SetLabelByQuality(bool isempty);
    void OnClickButton();

    int m_EpPos = 0;
    Pieces m_ItemEquipInfos;
    std::shared_ptr<ItemEquipInfo> m_CurItemEquipInfo;
    // SetData gets plain references, while this field and the next share ownership, so they need a
    // copy or an existing owner.
    std::shared_ptr<const Velmark::EquipPosInfo> m_EquipPosInfo;
    std::shared_ptr<const Velmark::RolePosInfo> m_RolePosInfo;
};

}  // namespace CUI::View
