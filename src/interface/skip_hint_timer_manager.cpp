#include "interface/skip_hint_timer_manager.h"

#include "core/saving/saver_adapter.h"
#include "engine/base/clock.h"

#include <algorithm>

namespace {

constexpr float SavedStep = 5;  // percent

}  // namespace

void SkipHintTimerManager::InitAndSubscribe() {
    s_hint.percent = SaverAdapter::CommonPlayerGetFloat(s_hint.key, 100);
    s_skip.percent = SaverAdapter::CommonPlayerGetFloat(s_skip.key, 0);
}

void SkipHintTimerManager::Save(const Charge& charge) {
    SaverAdapter::CommonPlayerSetFloat(charge.key, charge.percent);
    SaverAdapter::Save();
}

void SkipHintTimerManager::PlayPressedButtonClip(bool isSkip) {
    Charge& charge = isSkip ? s_skip : s_hint;
    charge.percent = 0;
    Save(charge);
}

void SkipHintTimerManager::RenewSkipPercent() { PlayPressedButtonClip(true); }

// As long as the way to play says.
Routine SkipHintTimerManager::Gather(Charge& charge) {
    for (float saved = charge.percent; charge.percent < 100;) {
        co_await NextFrame();
        const int seconds = std::max(1, Settings::Instance->IntGamemodeOptions[charge.seconds]);
        charge.percent = std::min(100.0f, charge.percent + 100 * Clock::Get().Delta() / static_cast<float>(seconds));
        if (charge.percent < 100 && charge.percent < saved + SavedStep) continue;
        saved = charge.percent;
        Save(charge);
    }
}
