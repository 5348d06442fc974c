/*
 * Shows a value as a filled bar with a label, set at once, in halving steps or by a tween.
 * SetValue and PlayProgressTween first end a tween still running. PlayProgress closes with
 * SetValue, so it writes the label only when the bar has arrived.
 */
#include "ui/controls/custom_progress.h"

#include <cmath>

#include "core/log.h"
#include "engine/base/format.h"

ENG_CLASS(CustomProgress, UIBaseBehaviour)

namespace CUI::UI {
namespace {

constexpr float kStep = 0.02f;  // seconds

float Part(int value, int max) {
    // 30 of 100 gives 0.3 and 130 of 100 gives 1; a maximum of 0 or less gives 0 instead of a
    // division.
    return max > 0 ? Clamp01(static_cast<float>(value) / static_cast<float>(max)) : 0;
}

}  // namespace

void CustomProgress::SetValue(int cur, int max, int labelType) {
    m_ProgressTween.Kill();
    if (max == 0) return;
    const bool isNew = cur != m_CurValue || max != m_MaxValue;
    m_CurValue = cur;
    m_MaxValue = max;
    m_Progress->SetFillAmount(Part(cur, max));
    if (isNew) SetLabel(labelType);
}

void CustomProgress::SetLabel(int labelType) {
    if (labelType == 0) SetLabel(Format("{0}/{1}", m_CurValue, m_MaxValue));
    if (labelType == 1) SetLabel(Format("{0}%", std::lrint(m_Progress->FillAmount() * 100)));
}

void CustomProgress::SetLabel(const std::string& text) {
    m_ProgressLabel->SetText(text);
}

Routine CustomProgress::PlayProgress(int curVal, int maxVal, bool isfill, Callback<> callback) {
    // The bar may vanish during a wait, so this reference is tested again after each one.
    const Ref<Image> bar = m_Progress;
    while (isfill && bar && bar->FillAmount() < 0.99f) {
        // From 0.5 the bar goes to 0.75, 0.875 and on to 0.992, six steps. Halving alone would
        // never reach 1, hence the limit of 0.99.
        bar->SetFillAmount((bar->FillAmount() + 1) / 2);
        co_await Seconds(kStep);
    }
    if (isfill && bar) bar->SetFillAmount(0);
    const float target = Part(curVal, maxVal);
    // This loop only rises. A target below the present fill skips it and is set directly
    // afterwards.
    while (bar && bar->FillAmount() < target - 0.01f) {
        bar->SetFillAmount((bar->FillAmount() + target) / 2);
        co_await Seconds(kStep);
    }
    if (!bar) co_return;
    bar->SetFillAmount(target);
    SetValue(curVal, maxVal, 0);
    callback();
}

void CustomProgress::PlayProgressTween(int finVal, int maxVal, float duration, Callback<> callback) {
    m_ProgressTween.Kill();
    m_CurValue = finVal;
    m_MaxValue = maxVal;
    const auto finish = [callback = std::move(callback)] {
        Log::Info("tween finish");
        callback();
    };
    m_ProgressTween = FillTo(m_Progress, Part(finVal, maxVal), duration).OnDone(finish);
}

}  // namespace CUI::UI
