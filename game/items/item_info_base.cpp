/*
 * Fills in what a thing looks like from its id, count and type. Reset has LookOf find the row in
 * the table that suits the type, copies the result over the ItemLook part and takes a found row as
 * success. A failure leaves an empty look and an error line, so callers have to check
 * IsInitSuccess.
 */
#include "game/items/item_info_base.h"

#include "config/config_service.h"
#include "core/log.h"
#include "game/items/items_tool.h"

namespace {

std::string NameOf(ThingType type) {
    static constexpr const char* kNames[] = {"Unknown", "Item",     "Equip",    "Debris",
                                             "Gen",     "Rolecard", "Currency", "Avworks"};
    const auto number = static_cast<size_t>(type);
    // The number is the index, so 3 gives "Debris"; 8, or a negative number, which turns huge as
    // size_t, is printed as digits.
    return number < std::size(kNames) ? kNames[number] : std::to_string(static_cast<int>(type));
}

// Nothing when there is no such row. Items bring their type.
ItemLook LookOf(int cid, ThingType& type) {
    const auto& tables = Velmark::Core::XProto::ConfigService::Instance();
    switch (type) {
        case ThingType::Item:
        case ThingType::Debris:
        case ThingType::Currency:
            if (const auto* row = tables.ItemsCfgList.GetOne(cid)) {
                // One table serves all three types and its row decides, so a request for Item can
                // come back as Currency. Without a row, the type stays as asked.
                type = static_cast<ThingType>(row->Type);
                return {row,         row->Name,  row->Quality,  row->Icon,    row->Des,
                        row->Source, row->Price, row->SoldCoin, row->SubType, row->UseType};
            }
            break;
        case ThingType::Equip:
            // SubType and UseType are left out here and stay 0.
            if (const auto* row = tables.EquipsCfgList.GetOne(cid))
                return {row, row->Name, row->Quality, row->Icon, row->Desc, row->Source, row->Price, row->SoldCoin};
            break;
        case ThingType::Rolecard:
            if (const auto* row = tables.CardCfgList.GetOne(cid))
                return {row, row->ItemName, row->Quality, row->Icon, row->ItemDesc};
            break;
        case ThingType::Avworks:
            if (const auto* row = tables.AVWorksBaseCfgList.GetOne(cid))
                return {row, row->ItemName, row->Quality, row->ItemIcon, row->ItemDesc};
            break;
        default:
            break;
    }
    return {};
}

}  // namespace

void ItemInfoBase::Reset(int cid, int count, ThingType type) {
    ID = cid;
    SetCount(count);
    Type = type;
    // Type goes in by reference and may be changed, so it must be set before this. The assignment
    // replaces the whole ItemLook, leaving nothing of an earlier row.
    static_cast<ItemLook&>(*this) = LookOf(cid, Type);
    IsInitSuccess = CfgInfo != nullptr;
    if (!IsInitSuccess) Log::Error("物品配置初始化失败:{0}-----{1}", ID, NameOf(Type));
}

std::string ItemInfoBase::QualityName() const {
    return eng::Format("<color={0}>{1}</color>", ItemsTool::GetQualityColor(Quality), Name);
}
