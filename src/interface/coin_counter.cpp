/*
 * Keeps a text in step with the number of coins while enabled; it also reads the count on
 * enabling, since changes made meanwhile didn't reach it.
 */
#include "interface/coin_counter.h"

#include "core/player_currency_controller.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"

void CoinCounter::OnEnabled() {
    PlayerCurrencyController::OnValueChanged.Add(this, &CoinCounter::Show);
    Show(PlayerCurrencyController::Count());
}

void CoinCounter::OnDisabled() { PlayerCurrencyController::OnValueChanged.Remove(this, &CoinCounter::Show); }

void CoinCounter::Show(int count) { Object().Need<Text>().SetText(std::to_string(count)); }

REGISTER_COMPONENT(CoinCounter);
