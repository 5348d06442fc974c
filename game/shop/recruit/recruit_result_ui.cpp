/*
 * Reveals what a draw gave, one thing after another, and then offers ten more draws or the way
 * out. SetInfo lays out all things hidden; the reveal begins with the event RecruitShowCardsEnd if
 * there were cards to present, and otherwise as soon as the last thing has been made. A single
 * timer carries the rest: ShowItem for each thing, then AwaitCalm, then ResetTimer, which lifts
 * UILock and shows the buttons. Leaving sends RecruitBackUI to the screen below, as does a refused
 * draw; a draw that goes out does not.
 */
#include "game/shop/recruit/recruit_result_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/tool_kit.h"
#include "game/cards/role_display_pop.h"
#include "game/shop/recruit/recruit_pool.h"
#include "game/shop/recruit_cards_model.h"
#include "proto/game_message.pb.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(RecruitItem, eng::Component)
ENG_CLASS(RecruitResultUI, BasePop)

namespace CUI::View {

// Reveal swings for this long, and ShowItem waits as long after the last print.
constexpr float kSwingSeconds = 0.6f;  // until a print hangs still

// The card that was drawn, also when it came as its debris; none for anything else.
static const Velmark::Core::Model::CardCfg* DrawnCard(const Velmark::ItemBaseInfo& thing) {
    const auto& cards = ConfigService::Instance().CardCfgList;
    if (thing.type() == static_cast<int>(ThingType::Rolecard)) return cards.GetOne(thing.cid());
    // The flag is needed because debris can also be drawn as such; only converted debris is traced
    // back, through TransItem, to its card.
    if (!thing.is_translate()) return nullptr;
    return cards.Find([&](const auto& card) { return card.TransItem == thing.cid(); });
}

void RecruitItem::InitData(const Velmark::ItemBaseInfo& thing) {
    const auto item = std::make_shared<ItemInfoBase>(thing.cid(), thing.num(), thing.type());
    // DrawnCard also finds a card that came as itself, but only a converted one needs the other
    // name and the tip.
    const auto* converted = thing.is_translate() ? DrawnCard(thing) : nullptr;
    m_Item->Bind(item);
    m_Name->SetText(converted ? converted->Name : item->Name);
    m_Tips->node->SetActive(converted != nullptr);
    if (converted) m_Tips->SetText(Format("自动换成碎片x{0}", converted->TransNum));
    m_Print->SetActive(false);
    m_Halo->SetActive(false);
}

void RecruitItem::Reveal() {
    constexpr int kFirstQualityWithHalo = 4;
    constexpr float kTurns[] = {3, -2, 1, -3, 2, -2, 3, -1, 2, -3};
    constexpr float kDrop = 30, kDropSeconds = 0.2f, kSwing = 5;
    // The tilt follows from the place on the line, so it looks random but is the same each time:
    // place 0 gets 3, place 1 gets -2, and place 10 starts over with 3.
    const float turn = kTurns[static_cast<size_t>(node->Index()) % std::size(kTurns)];
    m_Halo->SetActive(m_Item->ItemInfo && m_Item->ItemInfo->Quality >= kFirstQualityWithHalo);
    KillTweens(m_Print.Get());
    m_Print->SetActive(true);
    m_Print->SetAnchoredPosition({0, kDrop});
    m_Print->SetLocalAngles({0, 0, turn});
    MoveAnchoredY(m_Print, 0, kDropSeconds);
    // The swing goes to the side of the tilt: 3 swings by 5, -2 by -5.
    PunchRotation(m_Print, {0, 0, turn < 0 ? -kSwing : kSwing}, kSwingSeconds, 4);
}

void RecruitResultUI::AddListeners() {
    Listen(EventConstants::RecruitShowCardsEnd, Bind<&RecruitResultUI::BeginShowItem>(this));
}

void RecruitResultUI::InitUI() {
    BasePop::InitUI();
    m_RecruitTenBtn->onClickCustom = Bind<&RecruitResultUI::OnRecruitTenBtn>(this);
    m_LeaveBtn->onClickCustom = Bind<&RecruitResultUI::OnClickCloseBtn>(this);
}

void RecruitResultUI::OnHide() {
    BasePop::OnHide();
    // The window is used again, so a reveal cut short must not leave its timer or UILock behind
    // for the next result.
    ResetTimer();
}

void RecruitResultUI::SetInfo(const Velmark::SC_ROLE_RECRUIT& result, CustomButtonGroup* drawBtns) {
    ResetTimer();
    m_RecruitTenBtn->SetGroup(drawBtns);
    bool showsCards = false;
    for (const Velmark::ItemBaseInfo& thing : result.items()) {
        const auto* card = DrawnCard(thing);
        if (!card) continue;
        RoleDisplayPop::OpenUI(card->CardID);
        showsCards = true;
    }
    m_ItemGridsPool->Clear();
    // The things are copied into the lambda, since the result belongs to the caller and an item
    // may be made after this call.
    m_ItemGridsPool->Create(result.items_size(), [this, showsCards, things = result.items()](int index) {
        m_ItemGridsPool->GetItemComponent<RecruitItem>(index)->InitData(things[index]);
        // The last item is the signal that the list is complete. With cards on show the event
        // starts the reveal instead, so it does not run behind them.
        if (index == things.size() - 1 && !showsCards) BeginShowItem();
    });
    ShowBaseInfo(result);
    // Hidden until the reveal is over. An empty result has no reveal that could bring the buttons
    // back, so they are shown at once.
    m_Buttons->SetActive(result.items().empty());
}

void RecruitResultUI::ShowBaseInfo(const Velmark::SC_ROLE_RECRUIT& result) {
    const bool isLucky = result.extra_count() > 0;
    m_MarkImg->SetActive(isLucky);
    m_Tips->SetText(isLucky
                        ? Format("人品爆发{0}次，获得{1}份培训手册，喜提：", result.extra_count(), result.item().num())
                        : Format("获得{0}份培训手册，喜提：", result.item().num()));
    // Kept for OnRecruitTenBtn, which draws from the same pool again.
    m_RecruitType = result.type();
    const auto* row = ConfigService::Instance().RecruitBaseCfgList.GetOne(m_RecruitType);
    if (!row) return;
    m_Coin->SetSprite(SpriteTool::GetItemMiniIcon(row->ConsumeItem));
    // Always the price of ten, also after a single draw, because the button draws ten.
    m_Consume->SetText(std::to_string(row->ConsumeNum * 10));
    const auto* pool = DataAccess::recruitCardsModel->InfoOf(m_RecruitType);
    if (!pool) return;
    // A limit of 0 means none: 3 draws show as "3", with a limit of 50 as "3/50".
    const std::string limit = row->LimitTimes > 0 ? Format("/{0}", row->LimitTimes) : "";
    m_Count->SetText(Format("今日次数：{0}{1}", pool->today_drew_times(), limit));
}

void RecruitResultUI::BeginShowItem() {
    constexpr int kMillisecondsEach = 500;
    if (!IsVisible() || m_ItemGridsPool->mNum == 0) return;
    // Has to come before the next two lines, as it lifts the lock and shows the buttons.
    ResetTimer();
    UILock = true;
    m_Buttons->SetActive(false);
    SoundManager::Instance().StopSESound();
    SoundManager::Instance().PlaySESound(SoundEventIds::S_GACHA_1_7);
    m_Index = 0;
    m_Timer.Start(0, kMillisecondsEach, Bind<&RecruitResultUI::ShowItem>(this));
}

void RecruitResultUI::ShowItem() {
    constexpr auto kSwingMs = static_cast<uint32_t>(kSwingSeconds * 1000);
    if (auto* item = m_ItemGridsPool->GetItemComponent<RecruitItem>(m_Index)) item->Reveal();
    // Starting the same timer anew ends the ticks of 500 ms. For ten things the last print falls
    // at 4.5 s, the calm begins at 5.1 s and the buttons come at 6.1 s.
    if (++m_Index >= m_ItemGridsPool->mNum) m_Timer.Start(kSwingMs, 0, Bind<&RecruitResultUI::AwaitCalm>(this));
}

// Who taps to hurry the cards on must not pay for ten more with the last tap.
void RecruitResultUI::AwaitCalm() {
    constexpr uint32_t kCalmMs = 1000;
    m_HangStill = true;
    // Each call starts the second afresh.
    m_Timer.Start(kCalmMs, 0, Bind<&RecruitResultUI::ResetTimer>(this));
}

void RecruitResultUI::OnClickMask(CustomButton* btn) {
    // A tap 0.9 s into the calm puts the buttons off to 1.9 s. Outside the calm the tap is left to
    // BasePop.
    m_HangStill ? AwaitCalm() : BasePop::OnClickMask(btn);
}

void RecruitResultUI::ResetTimer() {
    m_Timer.Stop();
    m_HangStill = false;
    UILock = false;
    m_Buttons->SetActive(true);
}

// It is only hidden: the next result uses it again.
void RecruitResultUI::OnRecruitTenBtn() {
    const auto* row = ConfigService::Instance().RecruitBaseCfgList.GetOne(m_RecruitType);
    if (UILock || !row) return;
    Show(false);
    if (DataAccess::recruitCardsModel->IsAtDailyLimit(m_RecruitType)) {
        MsgCenter::ShowToast("今日次数已达上限");
    } else if (RecruitPool::IsEnoughRecruit(*row, 10)) {
        // No RecruitBackUI here: the screen below keeps its empty effect view until the new result
        // arrives or a reconnect frees it.
        return DataAccess::recruitCardsModel->CS_ROLE_RECRUIT(m_RecruitType, 1, 1);
    }
    EventManager::Send(EventConstants::RecruitBackUI);
}

void RecruitResultUI::OnClickCloseBtn(CustomButton* btn) {
    // While the reveal runs the window cannot be closed, so RecruitBackUI is not sent in the
    // middle of it.
    if (UILock || Destroyed()) return;
    BasePop::OnClickCloseBtn(btn);
    EventManager::Send(EventConstants::RecruitBackUI);
}

}  // namespace CUI::View
