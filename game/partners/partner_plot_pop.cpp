/*
 * Shows a partner's dates as a list of postcards and plays the chapter of the one that is tapped.
 * PartnerPlotPop makes one item for each date_info; the item keeps only the partner's id and a
 * config row, and looks the record up again on a tap or a change. A first viewing is reported when
 * the chapter calls back, the reply updates the record, and its event puts out the red mark.
 */
#include "game/partners/partner_plot_pop.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/partners/partner_tables.h"
#include "game/story/plot_manager.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PartnerPlotPopItem, UIBaseBehaviour)
ENG_CLASS(PartnerPlotPop, PartnerPagePop)

namespace CUI::View {

// False also when the partner or the date is unknown, so nothing is reported then.
static bool IsDateUnwatched(int partnerId, int dateId) {
    const auto partner = DataAccess::partnerModel->FindPartner(partnerId);
    return partner && std::ranges::any_of(partner->date_info(), [&](const Velmark::PartnerDateInfo& date) {
               return date.date_id() == dateId && date.status() == 0;
           });
}

static std::string DateLockText(const Velmark::Core::Model::PartnerDateCfg& row) {
    return Format("好感度{0}级时解锁{1}", row.OpenPartnerLevel, row.StoryName);
}

void PartnerPlotPopItem::AddListeners() {
    Listen(EventConstants::PartnerDateInfo, Bind<&PartnerPlotPopItem::DateInfoHandler>(this));
}

void PartnerPlotPopItem::OnCreate() {
    UIBaseBehaviour::OnCreate();
    node->Get<CustomButton>()->onClickCustom = Bind<&PartnerPlotPopItem::BtnClickHandler>(this);
}

void PartnerPlotPopItem::BindData(const PartnerModel::Partner& pInfo, const Velmark::PartnerDateInfo& dInfo,
                                  int index) {
    m_PartnerId = pInfo->cid();
    m_Row = ConfigService::Instance().PartnerDateCfgList.GetOne(dInfo.date_id());
    // Taps and date events both test m_Row, so an item without a row does not react to them.
    if (!m_Row) return Log::Error("PartnerDateCfg has no row {0}", dInfo.date_id());
    const bool isOpen = pInfo->bondage_level() >= m_Row->OpenPartnerLevel;
    goLock->SetActive(!isOpen);
    goOpen->SetActive(isOpen);
    imgRed->SetActive(dInfo.status() == 0);
    txtLock->SetText(DateLockText(*m_Row));
    txtTitle->SetText(m_Row->StoryName);
    txtChapter->SetText(Format("第{0}章", ToolKit::GetChineseDigit(index + 1)));
    txtName->SetText(PartnerTables::NameOf(m_Row->PartnerID));
    SpriteTool::SetSprite("ui_partnerwall_Atlas", Format("Date{0}", m_Row->Id), imgPlace.Get());
    if (const auto* card = PartnerTables::CardOf(m_Row->PartnerID))
        SpriteTool::SetSpriteByCfg(card->HalfPic, imgRole.Get());
}

// The first viewing is reported even if the list has gone by its end.
void PartnerPlotPopItem::BtnClickHandler() {
    const auto partner = DataAccess::partnerModel->FindPartner(m_PartnerId);
    if (!m_Row || !partner) return;
    if (partner->bondage_level() < m_Row->OpenPartnerLevel) return MsgCenter::ShowToast(DateLockText(*m_Row));
    // Captures the ids and not this, since the item may be gone when the chapter ends. The status
    // is asked again then, so a date already marked as watched is not reported once more.
    const auto report = [partnerId = m_PartnerId, dateId = m_Row->Id] {
        if (IsDateUnwatched(partnerId, dateId)) DataAccess::partnerModel->CS_PARTNER_DATE(partnerId, dateId);
    };
    PlotManager::Instance().PlayPlotChapter(m_Row->PlotId, report,
                                            /*isShowSkip*/ !IsDateUnwatched(m_PartnerId, m_Row->Id));
}

void PartnerPlotPopItem::DateInfoHandler() {
    // A mark that is on with status 0, or off otherwise, is already right. If it is on and the
    // status has become 1, the two sides differ and the next line turns it off.
    if (!m_Row || imgRed->ActiveSelf() == IsDateUnwatched(m_PartnerId, m_Row->Id)) return;
    imgRed->SetActive(!imgRed->ActiveSelf());
    Log::RedInfo("本Item切换状态成功");
}

void PartnerPlotPop::BindData(const PartnerModel::Partner& info) {
    const auto* row = ConfigService::Instance().PartnerCfgList.GetOne(info->cid());
    // Despite its name, an unset LockDate means a partner without dates. A missing row does not
    // stop the list.
    if (row && !row->LockDate) {
        MsgCenter::ShowToast(Format("{0}没有相约剧情", row->Name));
        return OnClickCloseBtn(nullptr);
    }
    m_Dates->Create(info->date_info_size(), [this, info](int index) {
        // A push can overwrite the record in place after the count was taken, so a list that has
        // become shorter must not be read past its end.
        if (index < info->date_info_size())
            m_Dates->GetItemComponent<PartnerPlotPopItem>(index)->BindData(info, info->date_info(index), index);
    });
}

}  // namespace CUI::View
