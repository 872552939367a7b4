#include "interface/skip_hint_timer_manager.h"

#include "core/saving/saver_adapter.h"
#include "core/settings.h"
#include "engine/base/clock.h"

#include <algorithm>

namespace {

const std::string HintKey = "_hintPercent";
constexpr float SavedStep = 5;  // percent

}  // namespace

void SkipHintTimerManager::InitAndSubscribe() { s_hintPercent = SaverAdapter::CommonPlayerGetFloat(HintKey, 100); }

void SkipHintTimerManager::SaveHintPercent() {
    SaverAdapter::CommonPlayerSetFloat(HintKey, s_hintPercent);
    SaverAdapter::Save();
}

void SkipHintTimerManager::PlayPressedButtonClip(bool isSkip) {
    if (isSkip) return;
    s_hintPercent = 0;
    SaveHintPercent();
}

// As long as the way to play says, of time in the game.
Routine SkipHintTimerManager::HintTimer() {
    for (float saved = s_hintPercent; s_hintPercent < 100;) {
        co_await NextFrame();
        const int seconds = std::max(1, Settings::Instance->IntGamemodeOptions[INTOPTIONS::HINTTIME]);
        s_hintPercent = std::min(100.0f, s_hintPercent + 100 * Clock::Get().Delta() / static_cast<float>(seconds));
        if (s_hintPercent < 100 && s_hintPercent < saved + SavedStep) continue;
        saved = s_hintPercent;
        SaveHintPercent();
    }
}
