/*
 * Updates the bar over a fighter and the short-lived words beside it. Hit points move the main
 * fill at once, while a second fill trails behind after a loss. Buff icons are rebuilt from the
 * full list at each update. Buff names and feedback go through ShowFor, which keeps one pending
 * hide for each node.
 */
#include "game/battle/hud/head_bar.h"

#include "config/config_service.h"
#include "game/battle/hud/flow_target.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(HeadBar, eng::Component)

using Velmark::Core::XProto::ConfigService;

namespace {

constexpr eng::Color kBuffColor{1, 0.9529412f, 0.6039216f, 1};
constexpr eng::Color kDebuffColor{0.9607843f, 0.70980394f, 1, 1};
// Ids up to and including this one are drawn in the buff colour, higher ones in the debuff colour.
constexpr int kLastGoodBuff = 320000;

constexpr float kBuffNameSeconds = 2;
constexpr float kFeedbackSeconds = 1;
constexpr float kTrailSeconds = 0.35f;

// Counted from the last time that it was shown.
void ShowFor(float seconds, eng::Node* shown, eng::CallId& hide) {
    // The earlier hide must be cancelled, or it would cut the new showing short: shown for 2
    // seconds at 0 and again at 1.5, the node goes at 3.5, not at 2.
    eng::Cancel(hide);
    shown->SetActive(true);
    hide = eng::After(seconds, {shown, [shown] { shown->SetActive(false); }});
}

}  // namespace

void HeadBar::AddTargetPosition(eng::Node* target) {
    auto* follower = node->GetOrAdd<FlowTarget>();
    follower->target = target;
    // Moves the bar now instead of waiting for the follower's next late update.
    follower->OnLate();
}

void HeadBar::UpdateHpValue(int hp, int maxHp) {
    const float share = maxHp < 1 ? 0 : static_cast<float>(hp) / static_cast<float>(maxHp);
    // An empty text marks the first update, so it must be read before the new value is written.
    const bool isFirst = m_BloodValueText->GetText().empty();
    m_BloodValue->SetFillAmount(share);
    m_BloodValueText->SetText(std::to_string(hp));
    m_Trail.Kill();
    // On the first value and on a gain the trail jumps to the share. From 80 to 50 of 100 it stays
    // at 0.8 for 0.35 seconds, then slides to 0.5 in another 0.35.
    if (isFirst || share >= m_BloodTrail->FillAmount()) return m_BloodTrail->SetFillAmount(share);
    m_Trail = eng::FillTo(m_BloodTrail, share, kTrailSeconds).SetDelay(kTrailSeconds);
}

void HeadBar::UpdateBuffIcon(const std::vector<Velmark::WarBuffStatus>& buffs) {
    // Clears old icons first, since the new list may be shorter; this also hides the background,
    // which is then shown again.
    RemoveBuffIcon();
    ShowBuffBg(true);
    for (size_t i = 0; i < std::min(buffs.size(), m_BuffIcons.Size()); ++i) {
        const auto* row = ConfigService::Instance().BuffCfgList.GetOne(buffs[i].buff_id());
        if (!row) return;
        SpriteTool::SetFightIcon1(row->BuffIcon, m_BuffIcons[i]);
        m_BuffIcons[i]->node->SetActive(true);
        m_BuffRonds[i]->SetText(std::to_string(buffs[i].round()));
    }
}

void HeadBar::RemoveBuffIcon() {
    ShowBuffBg(false);
    for (size_t i = 0; i < m_BuffIcons.Size(); ++i) {
        m_BuffIcons[i]->node->SetActive(false);
        m_BuffRonds[i]->SetText("");
    }
}

void HeadBar::ShowBuffName(const std::vector<int>& buffIds) {
    for (size_t i = 0; i < std::min(buffIds.size(), m_HideNames.size()); ++i) {
        const auto* row = ConfigService::Instance().BuffCfgList.GetOne(buffIds[i]);
        // An unknown buff leaves its slot as it is, and the later ones keep their own places.
        if (!row) continue;
        ShowFor(kBuffNameSeconds, m_BuffNameGo[i], m_HideNames[i]);
        SpriteTool::SetFightIcon1(row->BuffBg, m_BuffNameBg[i]);
        m_BuffNameTxt[i]->SetText(row->Name);
        m_BuffNameTxt[i]->SetColor(row->BuffID <= kLastGoodBuff ? kBuffColor : kDebuffColor);
    }
}

void HeadBar::ShowFeedback(bool isPositive, const std::string& valueStr) {
    ShowFor(kFeedbackSeconds, m_FeedbackGo.Get(), m_HideFeedback);
    m_FeedbackName->SetColor(isPositive ? kBuffColor : kDebuffColor);
    m_FeedbackName->SetText(valueStr);
}
