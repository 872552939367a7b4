#include "interface/obel_get_money_manager.h"

#include "core/player_currency_controller.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/clock.h"
#include "engine/reflection/register.h"

#include <algorithm>

namespace {

std::string CoinsKey(const std::string& name) { return name + "_receivedcoins"; }
std::string MissKey(const std::string& hoName) { return hoName + "_missclickcount"; }
std::string PlayTimeKey(const std::string& mgName) { return mgName + "_timeCounterObel"; }

constexpr float Skipped = -1;  // in place of a time

void Forget(const std::string& key) {
    if (SaverAdapter::HasKey(key)) SaverAdapter::DeleteKey(key);
}

int CoinsForMisses(int misses) { return misses == 0 ? 3 : misses <= 4 ? 2 : misses <= 10 ? 1 : 0; }
int CoinsForTime(double seconds) { return seconds > 900 ? 1 : seconds > 600 ? 2 : 3; }

}  // namespace

int ObelGetMoneyManager::ReceivedCoins(const std::string& name) {
    return SaverAdapter::CommonPlayerGetInt(CoinsKey(name));
}

// All of it goes into one save, so that nothing is paid twice. What is spent can't be taken back; it stays received.
void ObelGetMoneyManager::Pay(const std::string& name, int coins) {
    const int former = ReceivedCoins(name), purse = PlayerCurrencyController::Count();
    const int change = std::max(coins - former, -purse);
    SaverAdapter::CommonPlayerSetInt(CoinsKey(name), former + change);
    PlayerCurrencyController::SetCount(purse + change);
    OnPaid(change);
}

// ---- searches

void ObelGetMoneyManager::IncreaseHOMissClickCount(const std::string& hoName) {
    SaverAdapter::SetInt(MissKey(hoName), SaverAdapter::GetInt(MissKey(hoName)) + 1);
    SaverAdapter::Save();
}

void ObelGetMoneyManager::CheckHOMissClickCount(const std::string& hoName) {
    const int misses = SaverAdapter::GetInt(MissKey(hoName));
    Forget(MissKey(hoName));
    Pay(hoName, CoinsForMisses(misses));
}

// ---- mini-games

void ObelGetMoneyManager::StartTrackMgTime(const std::string& mgName) {
    const float played = SaverAdapter::GetFloat(PlayTimeKey(mgName));
    s_clocked.reset();
    if (played != Skipped) s_clocked = {mgName, Clock::Get().Now() - played};
}

std::optional<ObelGetMoneyManager::Clocked> ObelGetMoneyManager::Stop() { return std::exchange(s_clocked, {}); }

void ObelGetMoneyManager::PauseTrackMgTime() {
    const auto clocked = Stop();
    if (!clocked) return;
    SaverAdapter::SetFloat(PlayTimeKey(clocked->mgName), static_cast<float>(Clock::Get().Now() - clocked->begin));
    SaverAdapter::Save();
}

void ObelGetMoneyManager::StopAndCheckTrackMgTime() {
    const auto clocked = Stop();
    if (!clocked) return;
    Forget(PlayTimeKey(clocked->mgName));
    Pay(clocked->mgName, CoinsForTime(Clock::Get().Now() - clocked->begin));
}

// That is remembered, or whoever leaves during the skip would be paid on coming back.
void ObelGetMoneyManager::BreakTrackMgTime() {
    const auto clocked = Stop();
    if (!clocked) return;
    SaverAdapter::SetFloat(PlayTimeKey(clocked->mgName), Skipped);
    SaverAdapter::Save();
}

REGISTER_COMPONENT(ObelGetMoneyManager);
