/*
 * Lists the sources of an item: the page makes one entry per id, and each entry shows its config
 * row and can lead the player there.
 */
#include "game/items/source_page.h"

#include "config/config_service.h"
#include "core/log.h"
#include "ui/framework/link_navigation.h"

ENG_CLASS(SourcePathItem, UIBaseBehaviour)
ENG_CLASS(SourcePage, UIBaseBehaviour)

namespace CUI::View {

void SourcePathItem::RefreshUI(int channelId, Callback<> onclick) {
    const auto* row = ConfigService::Instance().ItemSourceCfgList.GetOne(channelId);
    // An unknown id leaves the entry with what it had before.
    if (!row) return Log::Error("未找到途径配置:{0}", channelId);
    m_Link = Link{row->GotoID};
    m_OnClick = std::move(onclick);
    m_GotoBtn->Show(row->GotoBtn == 1);
    m_GotoBtn->onClickCustom = Bind<&SourcePathItem::OnClickGoto>(this);
    m_Name->SetText(row->Name);
    m_Condition->SetText(row->Desc);
}

void SourcePathItem::OnClickGoto() {
    LinkNavigation::UILink(m_Link);
    m_OnClick();
}

void SourcePage::RefreshUI(const std::vector<int>& sourceIds, const Callback<>& onclick) {
    // The capture copies sourceIds and onclick although they are references, so the pool may fill
    // entries after this call has returned.
    m_SourcePathPool->Create(static_cast<int>(sourceIds.size()), [=, this](int index) {
        auto* item = m_SourcePathPool->GetItemComponent<SourcePathItem>(index);
        item->RefreshUI(sourceIds[static_cast<size_t>(index)], onclick);
    });
}

}  // namespace CUI::View
