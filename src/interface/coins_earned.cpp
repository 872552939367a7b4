#include "interface/coins_earned.h"

#include "engine/animation/tween.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "interface/obel_get_money_manager.h"

void CoinsEarned::OnCreated() { ObelGetMoneyManager::OnPaid.Add(this, &CoinsEarned::Show); }

// Played again, and worse: that is told by the purse alone.
void CoinsEarned::Show(int coins) {
    if (coins <= 0) return;
    _label->GetInChildren<Text>(Search::WithInactive)->SetText("+" + std::to_string(coins));
    _showing.Stop();
    _showing = StartRoutine(ComeAndGo());
}

// Also while the game stands still, or it would lie over the map as long as that is open.
Routine CoinsEarned::ComeAndGo() {
    constexpr float FadeSeconds = 0.4f, ReadingSeconds = 2.5f;
    auto* const group = _label->Get<CanvasGroup>();
    Tween::KillAllOf(group);
    _label->SetActive(true);
    co_await Tween::Fade(group, 1, FadeSeconds).Unscaled();
    co_await RealSeconds(ReadingSeconds);
    co_await Tween::Fade(group, 0, FadeSeconds).Unscaled();
    _label->SetActive(false);
}

REGISTER_COMPONENT(CoinsEarned);
