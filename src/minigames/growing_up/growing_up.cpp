#include "minigames/growing_up/growing_up.h"

#include "core/own_size.h"
#include "engine/base/random.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

namespace MG::Bridgecrossing {

constexpr float LightTime = 0.4f;

void MgBridgecrossingStone::SwitchAdd(bool isOn, float seconds) { FadeLight(_correctPositionAdd, isOn, seconds); }

// ---- the state

void MgBridgecrossingStage::Init() {
    Cycling::Init();
    Hear(_stones, [this](int stone) { Swap(stone); });
}

// Nor is it one that a single stone solves, unless there are too few of them for that.
State MgBridgecrossingStage::GetDefaultState() {
    constexpr int Tries = 500;
    const std::vector<int> stones = InOrder(_stones.size());
    std::vector<int> places = stones;
    if (stones.size() < 2) return {.StonesPositions = places};
    const auto isAtHome = [&](int stone) { return places[stone] == stone; };
    const auto isEnough = [&](int stone) { return IsSolvedBy(stone, places); };
    for (int tries = 0;
         std::ranges::any_of(stones, isAtHome) || (tries < Tries && std::ranges::any_of(stones, isEnough)); ++tries)
        Random::Get().Shuffle(places);
    return {.StonesPositions = places};
}

// By somebody who presses it again and again, without looking at the others.
bool MgBridgecrossingStage::IsSolvedBy(int stone, std::vector<int> places) const {
    const std::vector<int> solved = InOrder(places.size());
    for (std::size_t presses = 0; presses < places.size() * places.size(); ++presses) {
        const List<int>& pair = _swapIndexes[places[stone]].SwapIndexes;
        std::iter_swap(std::ranges::find(places, pair[0]), std::ranges::find(places, pair[1]));
        if (places == solved) return true;
    }
    return false;
}

void MgBridgecrossingStage::Lay(int stone, int place) {
    _stones[stone]->Object().SetLocalScale(OwnSize(_stones[stone]->Object()));
    Cycling::Lay(stone, place);
}

// ---- play

void MgBridgecrossingStage::Swap(int stone) {
    if (!IsActiveStage()) return;
    PlayIfSet(_onClickAudio);
    Cycle(_swapIndexes[PlaceOf(stone)].SwapIndexes);
}

// Each on its own side, one above the other.
Routine MgBridgecrossingStage::Travel(const std::vector<Move>& moves) {
    const auto apart = static_cast<float>(std::abs(moves[0].place - moves[1].place));
    const float seconds = _swapDuration + _swapStepDuration * apart;
    Vec3 bend(_xDelta * apart, _yDelta * apart);
    float growth = _scaleDelta / 2;
    Tween last;
    for (const auto& [piece, place] : moves) {
        SceneObject& stone = _stones[piece]->Object();
        const auto [to, angle] = Spot(place, stone);
        const Vec3 middle = (stone.LocalPosition() + to) * 0.5f;
        stone.SetAsLastSibling();
        Sequence()
            .Append(Tween::Scale(stone, OwnSize(stone) * (1 + growth), seconds / 2))
            .Append(Tween::Scale(stone, OwnSize(stone), seconds / 2))
            .TiedTo(Object());
        Tween::TurnLocal(stone, angle, seconds).TiedTo(Object());  // places may lie under parents that are turned
        last = Tween::FollowLocal(stone, {.points = {middle + bend, to}, .subdivisions = 5}, seconds).TiedTo(Object());
        bend = bend * -1;
        growth = _scaleDelta;
    }
    co_await last;
}

// Once all have come home, they begin to shine.
Routine MgBridgecrossingStage::Journey(State state) {
    Tween last;
    for (int i = 0; i < static_cast<int>(_stones.size()); ++i) {
        SceneObject& stone = _stones[i]->Object();
        Light(i, false, 0.2f);
        last = SendTo(stone, Spot(state.StonesPositions[i], stone), _swapDuration);
    }
    co_await last;
    if (state.StonesPositions != InOrder(_stones.size())) co_return;
    for (int i = 0; i < static_cast<int>(_stones.size()); ++i) Light(i, true, LightTime);
    co_await Seconds(LightTime);
}

}  // namespace MG::Bridgecrossing

REGISTER_COMPONENT(MG::Bridgecrossing::MgBridgecrossingStone);
REGISTER_COMPONENT(MG::Bridgecrossing::MgBridgecrossingStage);
