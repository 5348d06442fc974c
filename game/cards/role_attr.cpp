/*
 * Looks up attribute names and does the arithmetic of attribute lists. A list keeps its entries in
 * the order of their type numbers from 0, so an index doubles as the type, and sums and
 * differences run place by place through GetVal and SetVal.
 */
#include "game/cards/role_attr.h"

#include "config/config_service.h"

std::string RoleAttr::GetAttrName(int type) {
    const auto* row = Velmark::Core::XProto::ConfigService::Instance().FightAttrCfgList.GetOne(type + 1);
    return row ? row->Name : "";
}

RoleAttrList::RoleAttrList(const std::array<int, kCount>& values) {
    for (size_t type = 0; type < values.size(); ++type)
        Attrs[type] = {static_cast<RoleAttrType>(type), values[type]};
}

std::vector<RoleAttr> RoleAttrList::GetNonNegativeList() const {
    std::vector<RoleAttr> attrs(Attrs.begin(), Attrs.end());
    // Just the zeros go: a negative value, which a difference may give, stays in the list.
    std::erase_if(attrs, [](const RoleAttr& attr) { return attr.AttrValue == 0; });
    return attrs;
}

int RoleAttrList::GetVal(int type) const {
    return type >= 0 && type < kCount ? Attrs[static_cast<size_t>(type)].AttrValue : 0;
}

void RoleAttrList::SetVal(int type, int value) {
    if (type >= 0 && type < kCount) Attrs[static_cast<size_t>(type)].AttrValue = value;
}

RoleAttrList RoleAttrList::operator+(const RoleAttrList& other) const {
    RoleAttrList sum;
    // The sum is made in 64 bits, so the addition itself can't overflow.
    for (int type = 0; type < kCount; ++type)
        sum.SetVal(type, static_cast<int>(int64_t{GetVal(type)} + other.GetVal(type)));
    return sum;
}

RoleAttrList RoleAttrList::operator-(const RoleAttrList& other) const {
    RoleAttrList difference;
    for (int type = 0; type < kCount; ++type)
        difference.SetVal(type, static_cast<int>(int64_t{GetVal(type)} - other.GetVal(type)));
    return difference;
}
