/*
 * Builds the owned things from server records and the configuration tables. The base class holds a
 * copy of the record and answers id, amount and binding from it; the prop and equipment classes
 * add their own fields and replace the copy on an update. Equipment also works out its attributes
 * and power from its row, with the same helper that serves pieces known only by their id.
 */
#include "game/items/bag_items.h"

#include "config/config_service.h"
#include "game/cards/roles_model.h"
#include "game/items/items_tool.h"
#include "proto/game_message.pb.h"

// Copies the record, so a thing doesn't depend on how long the message lives.
static std::shared_ptr<const Velmark::ItemBaseInfo> Keep(const Velmark::ItemBaseInfo& info) {
    return std::make_shared<Velmark::ItemBaseInfo>(info);
}

BagItemBase::BagItemBase(const Velmark::ItemBaseInfo& info)
    : ItemInfoBase(info.cid(), info.num(), info.type()), Info(Keep(info)) {}

uint64_t BagItemBase::Uid() const {
    return Info ? Info->uuid() : 0;
}
int BagItemBase::Count() const {
    return Info ? Info->num() : 0;
}
// Status 0 is the bound one. A released thing counts as unbound.
bool BagItemBase::IsBind() const {
    return Info && Info->bind_status() == 0;
}

// Quality 4 comes before quality 3; at equal quality, id 105 comes before 102. Two pieces with the
// same id tie even if their uids differ.
int BagItemBase::CompareTo(const BagItemBase& other) const {
    if (Quality != other.Quality) return Quality > other.Quality ? -1 : 1;
    return ID == other.ID ? 0 : ID > other.ID ? -1 : 1;
}

ItemPropInfo::ItemPropInfo(const Velmark::PropInfo& info) : BagItemBase(info.base()), UsedTimes(info.use_times()) {}

// Only the record and the use count are replaced. ID and Type stay from construction, so the new
// record must be of the same thing.
void ItemPropInfo::UpdateData(const Velmark::PropInfo& info) {
    Info = Keep(info.base());
    UsedTimes = info.use_times();
}

// Items show even at amount 0, a currency only with a subtype and some amount, debris not at all.
bool ItemPropInfo::IsShow() const {
    return Type == ThingType::Item || (Type == ThingType::Currency && SubType != 0 && Count() != 0);
}

bool ItemPropInfo::ShowRedpoint() const {
    if (Type == ThingType::Item) return IsPackage();
    return Type == ThingType::Debris && ItemsTool::IsCanCompose(ID, Count());
}

ItemEquipInfo::ItemEquipInfo(const Velmark::EquipInfo& info) : BagItemBase(info.base()), HostPos(info.role_pos()) {
    Init();
}

void ItemEquipInfo::UpdateData(const Velmark::EquipInfo& info) {
    Info = Keep(info.base());
    HostPos = info.role_pos();
    Init();
}

static void ReadBaseAttrs(const Velmark::Core::Model::EquipsCfg& row, std::array<RoleAttr, 2>& attrs, int& power) {
    attrs = {RoleAttr::FromCfg(row.InitAttrType1, row.InitAttrValue1),
             RoleAttr::FromCfg(row.InitAttrType2, row.InitAttrValue2)};
    // Every call in the loop gets the same power variable, and UpdateData comes through here
    // again, so it must not start from the earlier total.
    power = 0;
    for (const RoleAttr& attr : attrs)
        RolesModel::TryCalculAttrPow(static_cast<int>(attr.AttrType), attr.AttrValue, power);
}

void ItemEquipInfo::Init() {
    if (const auto* row = Row()) ReadBaseAttrs(*row, BaseAttr, Pow);
}

const Velmark::Core::Model::EquipsCfg* ItemEquipInfo::Row() const {
    return Velmark::Core::XProto::ConfigService::Instance().EquipsCfgList.GetOne(ID);
}

int ItemEquipInfo::EquipPos() const {
    return Row() ? Row()->Part : 0;
}
int ItemEquipInfo::SuitID() const {
    return Row() ? Row()->SuitID : 0;
}
int ItemEquipInfo::SubSuitID() const {
    return Row() ? Row()->SubSuitID : 0;
}

// A piece never adds to itself, so callers count it separately. The rule isn't symmetric: in one
// suit with different sub-suits, quality 5 adds to a piece of quality 4, but not the other way
// round.
bool ItemEquipInfo::AddsToSuitOf(const ItemEquipInfo& other) const {
    if (Uid() == other.Uid()) return false;
    return SubSuitID() == other.SubSuitID() || (SuitID() == other.SuitID() && Quality >= other.Quality);
}

EquipInfoBase::EquipInfoBase(const ItemInfoBase& thing) : ItemInfoBase(thing.ID, thing.Count(), thing.Type) {
    const auto* row = ConfigService::Instance().EquipsCfgList.GetOne(ID);
    // Without a row the suit ids and power keep their zeros.
    if (!row) return;
    ReadBaseAttrs(*row, BaseAttr, Pow);
    SuitID = row->SuitID;
    SubSuitID = row->SubSuitID;
}
