#include "minigames/weather_frogs/weather_frogs.h"

#include "engine/drawing/drawable.h"
#include "engine/reflection/register.h"
#include "interface/cursor_manager.h"
#include "kits/acting.h"

#include <algorithm>
#include <utility>

namespace MG::MgDemining {

// ---- a piece

// Over the interface nobody can drop it, and it would only be in the way.
Routine Piece::HideOverInterface() {
    struct Pictures {
        explicit Pictures(SceneObject& piece) {
            for (auto* picture : piece.GetAllInChildren<Drawable>()) pictures.emplace_back(picture);
        }
        ~Pictures() { SetSeen(true); }
        Pictures(const Pictures&) = delete;
        Pictures& operator=(const Pictures&) = delete;
        void SetSeen(bool isSeen) const {
            for (const auto& picture : pictures)
                if (picture) picture->SetEnabled(isSeen);
        }
        std::vector<Ref<Drawable>> pictures;
    };
    const Pictures pictures(Object());
    while (BaseDragNDrop::IsDragging(*this)) {
        pictures.SetSeen(!CursorManager::Instance || !CursorManager::Instance->IsOverInterface);
        co_await NextFrame();
    }
}

// ---- a listener

bool Listener::UpdateValues(int sum, float seconds) {
    if (_float) {
        const float height = _step * static_cast<float>(sum - _targetValue);
        _rising.Kill();
        _rising = Tween::MoveLocalY(_float, height, seconds).Ease(Ease::BackOut).TiedTo(Object());
    }
    const bool wasCorrect = std::exchange(_isCorrect, sum == _targetValue);
    if (wasCorrect == _isCorrect) return false;
    if (_isCorrect) Appear(Object());
    if (auto* animator = Object().Get<Animator>()) {
        animator->ResetTrigger(_isCorrect ? "deactivate" : "activate");
        animator->SetTrigger(_isCorrect ? "activate" : "deactivate");
    }
    return true;
}

// ---- the state

void MgDemining::Init() {
    for (const auto& listener : _listeners) {
        for (const auto& holder : listener->Holders()) {
            if (IndexOf(_holders, holder.Get()) != -1) continue;
            _holders.push_back(holder);
            auto* piece = holder->Object().GetInChildren<Piece>();
            _startPosition.push_back(piece ? piece->Value() : 0);
            const auto isPiece = [](const SceneObject& object) { return object.Get<Piece>() != nullptr; };
            _covers.emplace_back(piece ? CoverOf(piece->Object(), isPiece) : nullptr);
            if (!piece) continue;
            piece->SetDragLayer(_dragLayer);
            _pieces.emplace_back(piece);
        }
    }
    Base::Init();
}

bool MgDemining::IsValid(const State& state) const {
    return std::ranges::is_permutation(state.StageMap, _startPosition);
}

void MgDemining::UpdateState(const State& state) {
    _lifted = 0;
    Base::UpdateState(state);
    Check(0);
}

void MgDemining::Put(int piece, int slot) {
    const int value = _pieces[piece]->Value();
    std::ranges::replace(_state.StageMap, value, 0);
    _state.StageMap[slot] = value;
}

int MgDemining::GetSumm(const Listener& listener) const {
    int sum = 0;
    for (const auto& holder : listener.Holders()) {
        const int value = _state.StageMap[IndexOf(_holders, holder.Get())];
        if (value != _lifted) sum += value;
    }
    return sum;
}

bool MgDemining::CheckWin() {
    return std::ranges::all_of(_listeners,
                               [this](const auto& listener) { return GetSumm(*listener) == listener->TargetValue(); });
}

// Several may change at once; each sound comes once all the same.
void MgDemining::Check(float seconds) {
    bool isOneRight = false, isOneWrong = false;
    for (const auto& listener : _listeners)
        if (listener->UpdateValues(GetSumm(*listener), seconds))
            (listener->IsCorrectValue() ? isOneRight : isOneWrong) = true;
    if (isOneRight) PlayIfSet(_onEnableListener);
    if (isOneWrong) PlayIfSet(_onDisableListener);
}

// ---- play

void MgDemining::OnTaken(Piece& piece) {
    piece.PlayStart();
    piece.StartRoutine(piece.HideOverInterface());
    _lifted = piece.Value();
    Check(RISE_TIME);
}

void MgDemining::OnDropped(Piece& piece) {
    piece.PlayDrop();
    piece.Lift();  // until it has come to its holder
    _lifted = 0;
}

void MgDemining::Show(Piece& piece, int slot) {
    piece.RestIn(_holders[slot]->Object());
    if (_covers[slot]) LieBelow(piece.Object(), *_covers[slot]);
    PutOn(piece.Object(), PlaceIn(piece, slot));
}

Routine MgDemining::Settle(Piece& piece, int slot) {
    co_await SendTo(piece.Object(), PlaceIn(piece, slot), FLIGHT_TIME);
    Show(piece, slot);
    Check(RISE_TIME);
    if (CheckWin()) co_await Seconds(RISE_TIME * 2);
}

}  // namespace MG::MgDemining

REGISTER_COMPONENT(MG::MgDemining::Piece);
REGISTER_COMPONENT(MG::MgDemining::Holder);
REGISTER_COMPONENT(MG::MgDemining::Listener);
REGISTER_COMPONENT(MG::MgDemining::MgDemining);
