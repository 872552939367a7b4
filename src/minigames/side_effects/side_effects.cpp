#include "minigames/side_effects/side_effects.h"

#include "engine/reflection/register.h"

#include <functional>

// ---- the state

void MgAntidotepreparationPotionStage::Init() {
    for (const auto* list : {&_rightOrder, &_others})
        for (const auto& remedy : *list) {
            _places.push_back(remedy->Object().LocalPosition());
            remedy->OnMouseClick.Add(this, &MgAntidotepreparationPotionStage::OnRemedyClick);
        }
}

// They are taken without a gap.
bool MgAntidotepreparationPotionStage::IsValid(const State& state) const {
    return std::ranges::is_sorted(state.Events, std::greater());
}

void MgAntidotepreparationPotionStage::UpdateState(const State&) {
    std::size_t place = 0;
    for (const auto* list : {&_rightOrder, &_others})
        for (const auto& remedy : *list) {
            const bool isTaken = list == &_rightOrder && _state.Events[place];
            remedy->Object().SetLocalPosition(_places[place++]);
            remedy->Object().SetLocalScale({1, 1, 1});
            remedy->Object().SetActive(!isTaken);
        }
    ShowLook(Done());
}

void MgAntidotepreparationPotionStage::ShowLook(int look) const {
    for (int i = 0; i < static_cast<int>(_looks.size()); ++i) _looks[i]->SetActive(i == look);
}

// ---- play

Routine MgAntidotepreparationPotionStage::GiveTo(SceneObject& remedy) {
    PlayIfSet(_takeSound);
    remedy.SetAsLastSibling();
    co_await Tween::Jump(remedy, _patient->Position(), 90, 1, 0.5f).TiedTo(Object());
    co_await Tween::Scale(remedy, 0, 0.15f).TiedTo(Object());
    remedy.SetActive(false);
}

Routine MgAntidotepreparationPotionStage::DoNext(const Component& remedy) {
    _state.Events[Done()] = true;
    RaiseStateUpdateEvent();
    co_await GiveTo(remedy.Object());
    PlayIfSet(_cureSound);
    ShowLook(Done());
    co_await Tween::PunchScale(_patient, {0.12f, 0.12f, 0}, 0.5f).TiedTo(Object());
    if (CheckWin()) co_await Seconds(1.5f);
}

Routine MgAntidotepreparationPotionStage::Miss(const Component& remedy) {
    co_await GiveTo(remedy.Object());
    PlayIfSet(_loseSound);
    co_await Tween::PunchAngle(_patient, 16, 0.8f).TiedTo(Object());
    OnStageFailed();
}

REGISTER_COMPONENT(MgAntidotepreparationPotionStage);
