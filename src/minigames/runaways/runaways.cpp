#include "minigames/runaways/runaways.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/pictures.h"

namespace MG::Teamsthings {

// ---- the state

void MmgTeamsthingsStage::Init() {
    Cycling::Init();
    std::vector<Ref<PointerEventsHandler>> heard;
    for (const auto& object : _objectsToMove) heard.emplace_back(object->Get<PointerEventsHandler>());
    Hear(heard, [this](int object) { OnObjectClick(*_objectsToMove[object]); });
}

State MmgTeamsthingsStage::GetDefaultState() {
    State state{.Slots = InOrder(_objectsToMove.size())};
    state.Slots.insert(state.Slots.begin(), -1);
    return state;
}

State MmgTeamsthingsStage::GetSolvedState() const {
    State state{.Slots = {-1}};
    for (const auto& object : _winState) state.Slots.push_back(IndexOf(_objectsToMove, object.Get()));
    return state;
}

bool MmgTeamsthingsStage::IsValid(const State& state) const {
    std::vector<int> objects = state.Slots;
    return std::erase(objects, -1) == 1 && IsArrangement(objects);
}

bool MmgTeamsthingsStage::IsRight(int object) const {
    const int slot = PlaceOf(object);
    return slot > 0 && _winState[slot - 1] == _objectsToMove[object];
}

// ---- looks

Place MmgTeamsthingsStage::Spot(int slot, const SceneObject& object) const {
    if (slot > 0) return Cycling::Spot(slot - 1, object);
    return {PlaceOn(*_centerPosition, object).position, OwnAngle(object)};
}

// Those far behind are smaller.
Vec3 MmgTeamsthingsStage::SizeOn(int slot) const {
    const float depth = Spot(slot, *_centerPosition).position.y - _centerPosition->LocalPosition().y;
    const float size = 1 - depth * 0.0007f;
    return {depth > 0 ? -size : size, size, 1};
}

void MmgTeamsthingsStage::Lay(int object, int slot) {
    Cycling::Lay(object, slot);
    if (!_figures.empty()) Appear(_figures[object])->SetLocalScale(SizeOn(slot));
}

void MmgTeamsthingsStage::Light(int object, bool isRight, float seconds) {
    if (isRight && seconds > 0) PlayIfSet(_highlightAudio);
    const auto& parts = _objectsToMove[object]->Children();
    if (!parts.empty()) FadeLight(parts.front()->Get<Tintable>(), isRight, seconds);
}

Routine MmgTeamsthingsStage::Travel(const std::vector<Move>& moves) {
    _moveSounds.Play(_moveAudios);
    if (!_figures.empty())
        for (const auto& [object, slot] : moves) Tween::Scale(_figures[object], SizeOn(slot), 0.25f).TiedTo(Object());
    return Cycling::Travel(moves);
}

// ---- play

void MmgTeamsthingsStage::OnObjectClick(SceneObject& object) {
    const int from = PlaceOf(IndexOf(_objectsToMove, &object)), to = GetAdjacentEmptySlotIndex(from);
    if (to != -1) Cycle({from, to});
}

// The centre touches every place of the ring, and that is closed.
int MmgTeamsthingsStage::GetAdjacentEmptySlotIndex(int slot) const {
    const int free = IndexOf(_state.Slots, -1), count = static_cast<int>(_objectsToMove.size());
    if (slot == 0 || free == 0) return free;
    const int apart = std::abs(slot - free);
    return apart == 1 || apart == count - 1 ? free : -1;
}

}  // namespace MG::Teamsthings

REGISTER_COMPONENT(MG::Teamsthings::MmgTeamsthingsStage);
