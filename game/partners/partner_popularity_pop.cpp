/*
 * Shows the level of popularity, the points against those for the next level, and what each
 * attribute gains now and later. Each display reads the model and the config again through
 * SetInfo, which fills popularityList before the items are drawn from it.
 */
#include "game/partners/partner_popularity_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/log.h"
#include "game/partners/partner_model.h"
#include "game/partners/partner_tables.h"

ENG_CLASS(PartnerPopularityItem, eng::Component)
ENG_CLASS(PartnerPopularityPop, BasePop)

namespace CUI::View {

void PartnerPopularityItem::SetData(int index, const PopularityInfo& info) {
    nameTxt->SetText(info.Name);
    addTxt->SetText(Format("+{0}", info.Add));
    // Without a further bonus the text is empty instead of showing +0.
    addNextTxt->SetText(info.AddNext ? Format("(下一级额外+{0})", info.AddNext) : "");
    // One background is shown by turns: rows 0 and 2 have Bg1, row 1 has Bg2.
    Bg1->SetActive(index % 2 == 0);
    Bg2->SetActive(index % 2 == 1);
}

void PartnerPopularityPop::OnDisplay() {
    BasePop::OnDisplay();
    SetInfo();
}

void PartnerPopularityPop::SetInfo() {
    m_Level->SetLevel();
    AllTxt->SetText(std::to_string(DataAccess::partnerModel->popularity));
    AllNextTxt->SetText(Format("/{0}", DataAccess::partnerModel->GetAllNext()));
    SetPopularityCfg();
    ItemListPool->Create(static_cast<int>(popularityList.size()), [this](int index) {
        auto* item = ItemListPool->GetItemComponent<PartnerPopularityItem>(index);
        item->SetData(index, popularityList[static_cast<size_t>(index)]);
    });
}

// Until the server has told of the partners, the level is 0.
void PartnerPopularityPop::SetPopularityCfg() {
    const int level = DataAccess::partnerModel->popularityLevel;
    const auto* row = ConfigService::Instance().PartnerPopularityList.GetOne(level);
    // Leaves popularityList as it was; on the first display that is an empty list.
    if (!row) return Log::HarmlessError("人缘指数无此等级{0}", level);
    const RoleAttrList now = PartnerTables::BonusOf(*row), next = PartnerTables::NextBonusOf(*row);
    popularityList.clear();
    // Attributes without a bonus get a row too.
    for (int type = 0; type < RoleAttrList::kCount; ++type)
        popularityList.push_back({RoleAttr::GetAttrName(type), now.GetVal(type), next.GetVal(type)});
}

}  // namespace CUI::View
